namespace Soak;

/// <summary>
/// Plays any machine through the real client and server. Spells of disorder take turns with rests, in which the line is sound
/// and the player only answers popups: from wherever it stands, the game must come to where one can spin. It ends at the first fault.
/// </summary>
public sealed partial class LongPlay(GameModeConfigData row, int seed) : SoakRun(row.bundleLabel, seed)
{
    private const int SpinsBetweenProgress = 500;

    private Staging staging = null!;

    /// <summary>Is called whenever a machine has been made: the place to break it on purpose.</summary>
    public Action<BaseGameModeController>? Entered { get; init; }

    private protected override string Figures => serverLedger.TallyOf(row.id).ToString();

    private protected override void Play(int spins)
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
    }

    private void Start()
    {
        staging = new(game.Sandbox, row.id, chance);
        Watch(new(playLog, serverLedger, game.Sandbox.Line, Entered));
        game.ReachLobby();
        game.TileOf(row.id);
        leakCheck.InLobby();
    }

    private void Reopen(LargeNumber? balance = null)
    {
        playLog.Do(GameState.IsInFeature ? "close the program in a feature" : "close the program", balance);
        CloseProgram();
        if (balance is { } coins)
            serverLedger.SetBalance(coins);
        Start();
    }
}
