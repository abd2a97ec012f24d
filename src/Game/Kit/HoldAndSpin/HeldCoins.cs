using Slot.Reels;
using SlotMachine.Core.SM;

namespace Slot.Kit;

/// <summary>
/// What happens to a held coin: its picture pulses together with its value (Default) or alone (Reward), its power starts (Process) or has ended
/// (Finish), or its value is added to the total at the end of the game (Final).
/// </summary>
public enum HeldCoinState { Default, Process, Finish, Reward, Final }

/// <summary>A cell whose coin can change its value while it is held.</summary>
public class HeldCoinCell(Writing symbolValue) : SM_SlotSymbol(symbolValue)
{
    public static readonly AmountFormat Format = AmountFormat.Short(1);

    private const float CountSeconds = 0.75f;

    private Flow? counting;

    /// <summary>The value of the coin. While the cell counts up to a new value, this is already the new one.</summary>
    public LargeNumber TargetValue { get; private set; }

    protected override AmountFormat ValueFormat => Format;

    private HeldCoinAnimation? Animation => WinEffects.OfType<HeldCoinAnimation>().FirstOrDefault();

    public override void SetSymbol(SymbolDef symbol, LargeNumber value)
    {
        counting?.Cancel();
        if (HasWinEffects && symbol != Symbol)
            ReleaseWinObject();
        base.SetSymbol(symbol, TargetValue = value);
    }

    public override void SetTextValue(LargeNumber value)
    {
        base.SetTextValue(value);
        Animation?.UpdateValue(value);
    }

    /// <summary>Sets the value of the coin. The cell counts from the value that it shows to the new one.</summary>
    public void SetValue(LargeNumber target)
    {
        TargetValue = target;
        Restart(ref counting, () => Counting.Towards(Value, target, GameSeconds(CountSeconds), value => SetTextValue(Value = value)));
    }

    public override void SpinStopped()
    {
        ShowAllPrivateWinBehavior();
        SetStateWinAnim(HeldCoinState.Default);
    }

    /// <summary>Adds the coin's animation and its hidden particles, if it has none yet. <see cref="PlayWinEffect"/> shows the particles.</summary>
    public override void ShowAllPrivateWinBehavior()
    {
        if (HasWinEffects || Symbol is not HeldCoinSymbol coin)
            return;
        if (coin.Puppet != null)
            AddWinEffect(this.SpawnEffect<HeldCoinAnimation>());
        if (coin.WinFx != null)
            AddWinEffect(this.SpawnEffect<HeldCoinEffect>());
    }

    public virtual void SetStateWinAnim(HeldCoinState state) => Animation?.SetAnimState(state);

    public void PlayWinEffect() => WinEffects.OfType<HeldCoinEffect>().FirstOrDefault()?.PlayEffect();

    protected override bool HidesValueWithSymbol => true;
}

/// <summary>Adds up the coins at the end of a game of respins, and shows the sum. It is hidden until then.</summary>
public class PrizeCounter : Node
{
    private const float AppearSeconds = 0.3f, CountSeconds = 0.75f, FlightSeconds = 0.6f, SecondsBetweenCoins = 0.3f;

    private readonly Writing amount;
    private readonly Func<Node> flyer;
    private readonly string appearSound, addSound;
    private LargeNumber shown;
    private int additions;
    private Flow? counting;

    /// <param name="flyer">Creates the node that flies from each coin to the counter.</param>
    public PrizeCounter(Writing amount, Func<Node> flyer, string appearSound, string addSound)
    {
        this.amount = amount;
        this.flyer = flyer;
        this.appearSound = appearSound;
        this.addSound = addSound;
        Active = false;
    }

    public AmountFormat Format { get; init; }

    /// <summary>Shows the counter, and adds the coins one after the other. At the end, it shows the server's total, whatever the sum is.</summary>
    public async Flow Collect(IEnumerable<HeldCoinCell> coins, LargeNumber finalPrize)
    {
        await ShowPrizeTransform();
        LargeNumber total = 0;
        foreach (var coin in coins)
        {
            total += coin.TargetValue;
            coin.SetStateWinAnim(HeldCoinState.Final);
            Run(FlyFrom(coin));
            await GameSeconds(SecondsBetweenCoins);
            UpdatePrize(total);
        }
        UpdatePrize(finalPrize);
    }

    public void UpdatePrize(LargeNumber target)
    {
        SoundManager.I?.PlayInCacheAudioClip(addSound, pitch: Board.SequencePitch(additions++));
        Restart(ref counting, () => Counting.Towards(shown, target, GameSeconds(CountSeconds), value => amount.SetAmount(shown = value, Format)));
    }

    /// <summary>Called when a node that flew from a coin has arrived.</summary>
    protected virtual void ShowArrival() { }

    private Flow ShowPrizeTransform()
    {
        SoundManager.I?.PlayInCacheAudioClip(appearSound);
        additions = 0;
        amount.SetAmount(shown = 0, Format);
        Scale = 0;
        Active = true;
        return ScaleTo(1, GameSeconds(AppearSeconds), Ease.InQuad);
    }

    private async Flow FlyFrom(Node coin)
    {
        var spark = PoolHelper.Spawn(flyer, Parent);
        spark.WorldPosition = coin.WorldPosition;
        await spark.FlyTo(WorldPosition, GameSeconds(FlightSeconds), Ease.InQuad, arc: 140);
        PoolHelper.Despawn(spark);
        ShowArrival();
    }
}

file static class Counting
{
    public static Flow Towards(LargeNumber from, LargeNumber to, Duration time, Action<LargeNumber> show) =>
        time.Animate(0, 1, share => show((from + (to - from) * share).Whole), Ease.Linear);
}
