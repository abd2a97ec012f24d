using Slot.Kit;
using static Slot.Machines.Herdrush.HerdrushSoundDefine.AudioClip;

namespace Slot.Machines.Herdrush;

/// <summary>
/// Shows a planned race in game time. All runners follow one clock, so their order on the screen is always that of the plan. The race slows down just
/// before a jackpot on the track and before the finish.
/// </summary>
public sealed class RaceController : Node
{
    private const float SlowMotion = 0.3f, SlowMotionBefore = 230, PaceChangePerSecond = 3.5f;
    private const float CheerSeconds = 1.4f, SecondsAtRest = 0.8f;
    private const int SignsOrder = 40;

    /// <summary>The height that the map's pictures cover, in canvas pixels. In a taller window, the map is enlarged.</summary>
    private const float MapHeight = 1440;

    private AutoScrollingMap map = null!;
    private RaceCountdown countdown = null!;
    private RaceProgress progress = null!;
    private Emitter fxEndRace = null!;
    private Action<string>? jackpotTouched;
    private Buffalo leader = null!;
    private double cheeredAt;

    public RaceController() => Active = false;

    public ObservableValue<bool> IsShown { get; } = new(false);

    public Buffalo[] Buffalos { get; private set; } = [];

    /// <summary>The player's runner.</summary>
    public Buffalo ControlBuffalo { get; private set; } = null!;

    public JackpotItem? Item { get; private set; }

    public RankBanner Banner { get; private set; } = null!;

    private bool IsDecisive =>
        !leader.CompleteRace && leader.X > RacePlanner.RaceDistance - SlowMotionBefore
        || Item is { Active: true } && leader.X > Item.X - SlowMotionBefore;

    /// <summary>Plans a race with the given result, and puts the runners behind the start line.</summary>
    /// <param name="betIndex">The index of the player's runner.</param>
    /// <param name="controlRank">The place in which the player's runner finishes, counted from 1.</param>
    /// <param name="jackpot">The name of the jackpot that the player has won. Null if there is none.</param>
    /// <param name="triggerCallback">Called with the name of the won jackpot when the player's runner has taken its horseshoe.</param>
    public void DoInitialize(int betIndex, int controlRank, string? jackpot, Action<string> triggerCallback)
    {
        var plan = RacePlanner.Plan(betIndex, controlRank, jackpot, Stage.Random);
        jackpotTouched = jackpot == null ? null : triggerCallback;
        Buffalos = [.. plan.Runners.Select((runner, index) => new Buffalo(index + 1, LaneOf(index), runner, isTheBetting: index == betIndex))];
        ControlBuffalo = leader = Buffalos[betIndex];
        Item = plan.Item == null ? null : new(plan.Item, LaneOf(plan.Item.Runner));

        Add(map = new());
        Array.ForEach(Buffalos, map.Ground.Add);
        if (Item != null)
            map.Ground.Add(Item);
        fxEndRace = HerdrushEffects.Confetti(width: 2000);
        fxEndRace.Anchor = new(0.5f, 1);
        progress = new(Buffalos, ControlBuffalo, Item) { Anchor = new(0.5f, 1), Y = -130 };
        countdown = new() { Position = new(300, -40) };
        Banner = new(controlRank) { Position = new(-440, 60) };
        Add(new Node { Order = SignsOrder, Children = [progress, countdown, Banner, fxEndRace] });

        RacePositionConfig LaneOf(int runner) => RacePositionConfig.Lanes[plan.Lanes[runner]];
    }

    /// <summary>Shows or hides the race. Hiding it also destroys the runners and the track.</summary>
    public void ShowRace(bool isShow)
    {
        Active = IsShown.Value = isShow;
        if (!isShow)
            DestroyChildren();
    }

    /// <summary>Plays the race, from the countdown until the last runner has stopped.</summary>
    public async Flow RunRace()
    {
        await Flow.All([countdown.Play(), .. Buffalos.Select(runner => runner.LineUp())]);
        string? hooves = SoundManager.I?.PlayInCacheAudioClip(RACING_RUN, loop: true);
        using (new Scope(() => SoundManager.I?.Stop(hooves)))
            await Flow.All(Gallop(), WatchItem(), WatchFinish(), ShowBannerAtFinish());
        await GameSeconds(SecondsAtRest);
        fxEndRace.Stop();
        Run(Banner.Hide());
    }

    protected override void OnLateUpdate() => map.Scale = MathF.Max(1, Size.Y / MapHeight);

    private async Flow Gallop()
    {
        Array.ForEach(Buffalos, static runner => runner.StartRun());
        Cheer();
        for (float time = 0, pace = 0; !Array.TrueForAll(Buffalos, static runner => runner.HasStop);)
        {
            await NextFrame;
            float seconds = Stage.GameTime.Delta, change = PaceChangePerSecond * seconds;
            pace = Math.Clamp(IsDecisive ? SlowMotion : 1, pace - change, pace + change);
            time += pace * seconds;
            MoveRunners(time, seconds);
        }
    }

    /// <summary>Moves the runners to a time of the race. The camera stays halfway between the leader and the average of all runners.</summary>
    private void MoveRunners(float time, float frameSeconds)
    {
        var ledBefore = leader;
        float sum = 0;
        foreach (var runner in Buffalos)
        {
            runner.MoveToPosition(time, frameSeconds);
            sum += runner.X;
        }
        foreach (var runner in Buffalos)
            if (runner.X > leader.X)
                leader = runner;
        map.Follow((leader.X + sum / Buffalos.Length) / 2);
        if (leader != ledBefore && leader == ControlBuffalo && !leader.CompleteRace)
            Cheer();
    }

    private async Flow WatchItem()
    {
        if (Item == null)
            return;
        await Item.Touch(Buffalos);
        jackpotTouched?.Invoke(Item.Tier);
    }

    private async Flow WatchFinish()
    {
        await Until(() => leader.CompleteRace);
        Run(progress.FadeTo(0, GameSeconds(0.3f)));
        UiSound.Play(RACING_END);
        fxEndRace.Play();
        map.Cheer(seconds: 5);
        Run(map.ShakePosition(8, GameSeconds(0.4f), vibrato: 24));
    }

    private async Flow ShowBannerAtFinish()
    {
        await Until(() => ControlBuffalo.CompleteRace);
        await Banner.Show();
    }

    private void Cheer()
    {
        if (Stage.GameTime.Now < cheeredAt + CheerSeconds)
            return;
        cheeredAt = Stage.GameTime.Now;
        SoundManager.I?.PlayInCacheAudioClip(CHEER);
        map.Cheer(CheerSeconds);
    }
}
