using static Slot.Machines.Herdrush.HerdrushArt;
using static Slot.Machines.Herdrush.HerdrushSoundDefine.AudioClip;

namespace Slot.Machines.Herdrush;

/// <summary>A small map of the course with the runners and, until one has taken it, the jackpot's horseshoe.</summary>
public sealed class RaceProgress : Image
{
    private const float StartX = -410, FinishX = 400;

    private readonly (Buffalo Runner, Image Badge)[] badges;
    private readonly JackpotItem? item;
    private readonly Image? horseshoe;

    public RaceProgress(Buffalo[] runners, Buffalo playerRunner, JackpotItem? item) : base(Race.Progress)
    {
        this.item = item;
        badges = [.. runners.OrderBy(runner => runner == playerRunner).Select(runner => (runner, new Image(Race.Badge(runner.Bib))))];
        badges[^1].Badge.Scale = 1.3f;
        if (item != null)
            Add(horseshoe = new(Race.Item(item.Tier)) { Position = new(XOf(item.X), -6), Scale = 0.55f });
        foreach (var (_, badge) in badges)
            Add(badge);
    }

    protected override void OnLateUpdate()
    {
        foreach (var (runner, badge) in badges)
            badge.X = XOf(runner.X);
        horseshoe?.Active = item!.TakenBy == null;
    }

    private static float XOf(float distance) => float.Lerp(StartX, FinishX, Math.Clamp(distance / RacePlanner.RaceDistance, 0, 1));
}

public sealed class RaceCountdown : Node
{
    private const int From = 3;
    private const float SecondsBefore = 0.4f, GoSeconds = 0.7f;

    private readonly TextSpriteRenderer digit = new(Digits.Count);
    private readonly Image disc, go = new(Race.Go) { Active = false };

    public RaceCountdown() => Children = [disc = new(Race.Countdown) { Active = false, Children = [digit] }, go];

    /// <summary>Plays the countdown. Ends at the start signal.</summary>
    public async Flow Play()
    {
        await GameSeconds(SecondsBefore);
        disc.Active = true;
        for (int count = From; count > 0; count--)
        {
            digit.Text = $"{count}";
            UiSound.Play(RACING_COUNTDOWN);
            Run(digit.PunchScale(0.25f, RealSeconds(0.2f)));
            await GameSeconds(1);
        }
        disc.Active = false;
        UiSound.Play(RACING_START);
        Run(ShowGo());
    }

    private async Flow ShowGo()
    {
        go.Active = true;
        go.Scale = 0.4f;
        await Flow.All(go.ScaleTo(1.2f, RealSeconds(GoSeconds), Ease.OutExpo), go.FadeTo(0, RealSeconds(GoSeconds), Ease.InQuint));
        go.Active = false;
    }
}

/// <summary>The rosette with the place in which the player's runner has finished.</summary>
public sealed class RankBanner : Node
{
    private const float GrowSeconds = 1;

    public RankBanner(int rank)
    {
        Rank = rank;
        Active = false;
        Scale = 0;
        Children = [HerdrushEffects.Halo(size: 720), new Image(Race.Rank(rank))];
    }

    public int Rank { get; }

    public Flow Show()
    {
        Active = true;
        UiSound.Play(RANK);
        return ScaleTo(1, RealSeconds(GrowSeconds), Ease.OutBack);
    }

    public async Flow Hide()
    {
        await ScaleTo(0, RealSeconds(GrowSeconds), Ease.InBack);
        Active = false;
    }
}
