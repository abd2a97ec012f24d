using System.Diagnostics;

namespace Soak;

/// <summary>
/// Plays any machine through the real client and server. Spells of disorder take turns with rests, in which the line is sound
/// and the player only answers popups: from wherever it stands, the game must come to where one can spin. It ends at the first fault.
/// </summary>
public sealed partial class LongPlay : IDisposable
{
    internal const int Width = 1280, Height = 720;

    private const int SpinsBetweenProgress = 500, LinesOfLog = 10;

    private readonly Playtest game = new(Width, Height);
    private readonly PlayLog playLog = new();
    private readonly List<WeakReference> closedStages = [];
    private readonly GameModeConfigData row;
    private readonly int seed;
    private readonly Random random;
    private readonly StagedChance chance;
    private readonly ServerLedger serverLedger;
    private readonly Finger finger;
    private readonly NetworkFaults networkFaults;
    private Staging staging = null!;
    private FrameCheck frameCheck = null!;
    private LeakCheck leakCheck = null!;

    public LongPlay(GameModeConfigData machine, int seed)
    {
        row = machine;
        this.seed = seed;
        random = new(seed);
        chance = new((ulong)seed);
        serverLedger = new(game.Sandbox.Options.DataFolder);
        finger = new(game, playLog, random);
        networkFaults = new(game, playLog, random);

        // Days end and tokens expire at the same moments of every run.
        game.Sandbox.Time.Advance(TimeSpan.FromDays(1) - game.Sandbox.Time.GetUtcNow().TimeOfDay);
    }

    public Action<string>? Progress { get; init; }

    /// <summary>Is called whenever a machine has been made: the place to break it on purpose.</summary>
    public Action<BaseGameModeController>? Entered { get; init; }

    private Headless Headless => game.Headless;

    private bool IsClean => playLog.Findings.Count == 0 && game.Failures.Count == 0;

    public Result Run(int spins)
    {
        long start = Stopwatch.GetTimestamp();
        try
        {
            Play(spins);
        }
        catch (Exception error)
        {
            game.Failures.Add(error);
        }
        foreach (var failure in game.Failures)
            playLog.Find(Fault.Reported, failure.ToString());
        var result = new Result(seed, serverLedger.TallyOf(row.id), playLog, Stopwatch.GetElapsedTime(start), IsClean ? null : Evidence());
        if (result.Report is { } report)
            File.WriteAllText(report, result.ToString());
        return result;
    }

    public void Dispose()
    {
        serverLedger.Dispose();
        game.Dispose();
    }

    private void Play(int spins)
    {
        Start();
        Rest();
        StageEachFeature();
        for (long played = 0, told = 0; played < spins && IsClean; played = serverLedger.TallyOf(row.id).Spins)
        {
            if (played >= told + SpinsBetweenProgress)
                Progress?.Invoke($"{told += SpinsBetweenProgress} spins, {Environment.WorkingSet >> 20} MB");
            Disorder();
            Rest();
        }
        if (Reach("the lobby", () => GameState.IsInLobby, orElse: Leave))
            Rest();
        CountClosedStages();
    }

    private void Start()
    {
        staging = new(game.Sandbox, row.id, chance);
        Headless.Stage.Random = new(random.Next());
        Headless.Stage.Add(frameCheck = new(playLog, serverLedger, game.Sandbox.Line, Entered));
        leakCheck = new(Headless, playLog);
        game.ReachLobby();
        game.TileOf(row.id);
        leakCheck.InLobby();
    }

    private void Reopen(LargeNumber? balance = null)
    {
        playLog.Do(GameState.IsInFeature ? "close the program in a feature" : "close the program", balance);
        closedStages.Add(new(Headless.Stage));
        game.Reopen();
        if (balance is { } coins)
            serverLedger.SetBalance(coins);
        Start();
    }

    /// <summary>Only something static can keep them. The last one may still be named by a call that is ending.</summary>
    private void CountClosedStages()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        if (closedStages.SkipLast(1).Count(stage => stage.IsAlive) is > 0 and var kept)
            playLog.Find(Fault.LeftBehind, $"{kept} of {closedStages.Count} closed games are still in memory");
    }

    private Evidence Evidence()
    {
        string picture = Path.Combine(Path.GetTempPath(), $"soak-{row.bundleLabel}-{seed}-{Environment.ProcessId}.png");
        Headless.SavePicture(picture);
        return new([.. Headless.Lines.TakeLast(LinesOfLog).Select(line => $"  {line.Text}")], GameState.Place, picture);
    }
}
