namespace Soak;

/// <summary>What a long play needs: a game with its server, presses on its screen, a network that can fail, and the checks.</summary>
internal sealed class Fixture : IDisposable
{
    private const int LooksForClosedGames = 20, MillisecondsMorePerLook = 200;

    private static readonly int[] Pasts = [0, 30, 365];

    private readonly List<WeakReference> closedStages = [];

    public Fixture(int seed)
    {
        Seed = seed;
        Random = new(seed);
        Chance = new((ulong)seed);
        ServerLedger = new(Game.Sandbox.Options.DataFolder);
        Finger = new(Game, PlayLog, Random);
        NetworkFaults = new(Game, PlayLog, Random);
        CoveringWindows = new(this);

        // Starts at midnight, so that days end and tokens expire at the same moments of every run.
        Game.Sandbox.Time.Advance(TimeSpan.FromDays(1) - Game.Sandbox.Time.GetUtcNow().TimeOfDay);
    }

    public int Seed { get; }

    /// <summary>For how many days the player has played before. For a third of the seeds each, this is 0, a month, or a year.</summary>
    public int DaysPlayed => Pasts[(uint)Seed % Pasts.Length];

    public Playtest Game { get; } = new(SoakRun.Width, SoakRun.Height);

    public PlayLog PlayLog { get; } = new();

    public Random Random { get; }

    public StagedChance Chance { get; }

    public ServerLedger ServerLedger { get; }

    public Finger Finger { get; }

    public NetworkFaults NetworkFaults { get; }

    public CoveringWindows CoveringWindows { get; }

    public FrameCheck FrameCheck { get; private set; } = null!;

    public LeakCheck LeakCheck { get; private set; } = null!;

    public Accounts Accounts { get; private set; } = null!;

    /// <summary>Adds the random numbers and the checks to a game that has not started. The callback is called whenever a machine opens.</summary>
    public void AddChecks(Action<BaseGameModeController>? entered)
    {
        Game.Sandbox.Options = Game.Sandbox.Options with { Chance = Chance };
        var stage = Game.Headless.Stage;
        stage.Random = new(Random.Next());
        stage.Add(new PunctualPushes(Game.Sandbox));
        stage.Add(Accounts = new(this));
        stage.Add(new PictureCheck(PlayLog, Game.Sandbox));
        LeakCheck = new(Game.Headless, PlayLog);
        stage.Add(FrameCheck = new(PlayLog, ServerLedger, Game.Sandbox, entered + LeakCheck.AddVisit));
    }

    /// <summary>Closes the program, and assembles the game for the next visit without starting it.</summary>
    public void CloseProgram()
    {
        closedStages.Add(new(Game.Headless.Stage));
        Game.Reopen();
    }

    /// <summary>
    /// Reports closed games that are still in memory, which only a static reference can cause. It looks several times, since timers and finalizers
    /// need some real time to release them. The latest one is left out: a call that is ending may still refer to it.
    /// </summary>
    public void CountClosedStages()
    {
        for (int look = 0; look < LooksForClosedGames && CountLeaked() > 0; look++)
        {
            Thread.Sleep(look * MillisecondsMorePerLook);
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        if (CountLeaked() is > 0 and var leaked)
            PlayLog.Report(Defect.LeftBehind, $"{leaked} of {closedStages.Count} closed games are still in memory");

        int CountLeaked() => closedStages.SkipLast(1).Count(stage => stage.IsAlive);
    }

    public void Dispose()
    {
        ServerLedger.Dispose();
        Game.Dispose();
    }
}
