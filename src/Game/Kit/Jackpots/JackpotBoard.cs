using Protocol.Models;

namespace Slot.Kit;

/// <summary>Shows what each jackpot pays at the present bet. A machine lays out the parts, with <see cref="TextFor"/>.</summary>
public abstract class JackpotBoard : Node
{
    private readonly Dictionary<string, Display> displays = [];
    private JackpotModel[] tiers = [];
    private LargeNumber totalBet, pool;
    private Flow? counting;

    protected AmountFormat Format { get; init; } = AmountFormat.Mixed(11);

    /// <summary>Real time, for a pool that grows.</summary>
    protected float CountSeconds { get; set; } = 0.5f;

    /// <summary>The amounts also count, up or down, when the bet changes or the pool is paid.</summary>
    protected bool CountsEveryChange { get; init; }

    /// <summary>Once, from the model in the answer to start-game.</summary>
    public void SetTiers(params IEnumerable<JackpotModel> newTiers)
    {
        tiers = [.. newTiers];
        Show(counts: false);
    }

    /// <summary>From now on the amounts go with this machine's bet.</summary>
    public void Follow(BaseGameModeController machine) => machine.FollowTotalBet(this, SetBet);

    /// <summary>For a board that does not follow the bar, such as that of a bonus game at the average bet.</summary>
    public void SetBet(LargeNumber newTotalBet)
    {
        if (newTotalBet == totalBet)
            return; // every spin's answer brings the bets again, which must not cut a count short
        totalBet = newTotalBet;
        Show(CountsEveryChange);
    }

    /// <summary>A pool that has grown is counted up; one that has been paid is gone at once.</summary>
    public void SetPool(LargeNumber newPool, bool counts = true)
    {
        bool hasGrown = newPool > pool;
        pool = newPool;
        Show(counts && (hasGrown || CountsEveryChange));
    }

    public LargeNumber GetWinValue(string tier) => ValueOf(tiers.First(it => it.Name == tier));

    public LargeNumber GetWinValue(int symbolId) => ValueOf(tiers.First(it => it.Symbol == symbolId));

    /// <summary>Null for a symbol that shows no jackpot.</summary>
    public string? TierOf(int symbolId) => Array.Find(tiers, it => it.Symbol == symbolId)?.Name;

    /// <summary>Makes this the text of a tier, and hands it back to be put into the tree.</summary>
    protected TextSpriteRenderer TextFor(string tier, TextSpriteRenderer text)
    {
        displays.Add(tier, new(text));
        return text;
    }

    private LargeNumber ValueOf(JackpotModel tier) => totalBet * tier.Bets + (tier.TakesPool ? pool : 0);

    private void Show(bool counts) => Restart(ref counting, () => Flow.All([.. tiers.Select(tier => Show(tier, counts))]));

    private async Flow Show(JackpotModel tier, bool counts)
    {
        var display = displays[tier.Name];
        if (counts)
            await LargeNumberUtils.TweenVirtualLargeNumber(display.Shown, ValueOf(tier), RealSeconds(CountSeconds), Write, Ease.Linear);
        else
            Write(ValueOf(tier));

        void Write(LargeNumber amount) => display.Text.SetAmount(display.Shown = amount, Format);
    }

    private sealed record Display(TextSpriteRenderer Text)
    {
        public LargeNumber Shown { get; set; }
    }
}
