using Server.Machines;

namespace Soak;

/// <summary>
/// Plays any machine through the real client and server. Periods of random actions alternate with rests, in which the network works and the player
/// only presses popups: from any state, the game must then come to where the player can spin. The run ends at the first defect.
/// </summary>
public sealed partial class LongPlay : SoakRun
{
    private readonly GameModeConfigData row;

    private Staging staging = null!;

    /// <summary>The player's usual bet. Features are staged at this bet, or at the lowest that has them.</summary>
    private long bet = PlayStyle.Usual.Bet;

    public LongPlay(GameModeConfigData row, int seed) : this(row, new Fixture(seed)) { }

    internal LongPlay(GameModeConfigData row, Fixture fixture) : base(row.bundleLabel, fixture) => this.row = row;

    /// <summary>Called whenever a machine opens. Tests use it to break the machine on purpose.</summary>
    public Action<BaseGameModeController>? Entered { get; init; }

    /// <summary>Whether the player meets no trouble, such as network faults and restarts, which could hide a defect that a test has caused.</summary>
    public bool StaysCalm { get; init; }

    private protected override string Figures => serverLedger.TallyOf(row.id).ToString();

    /// <summary>Enters the machine, plays this many periods, and goes back to the lobby. Each visit stages a new feature, if any is left.</summary>
    internal void Visit(int periods)
    {
        staging = new(game.Sandbox, row.id, chance);
        Rest();
        ChooseBet();
        StageFeatures(atMost: 1);
        for (int period = 0; period < periods && IsClean; period++)
            PlayPeriod();
        staging.Destroy();
        RestInLobby();
    }

    private protected override void Play(int spins)
    {
        Open();
        Rest();
        ChooseBet();
        StageFeatures(atMost: int.MaxValue);
        for (long played = 0; played < spins && IsClean; ReportProgress(played = serverLedger.TallyOf(row.id).Spins, "spins"))
            PlayPeriod();
        RestInLobby();
    }

    private void PlayPeriod()
    {
        if (random.Next(3) == 0)
        {
            var (part, style) = random.Pick(Features);
            PlayThrough(part, style);
        }
        else
        {
            Disorder(watchesAutoPlay: random.Next(3) == 0);
            Rest();
        }
    }

    /// <summary>Lets a player who has played before usually play at the bet that the machine has selected, or at the highest one.</summary>
    private void ChooseBet()
    {
        if (daysPlayed > 0 && Reach("the game to come to rest", () => GameState.IsAtRest) && GameState.Machine is { } machine)
            bet = (long)random.Pick([machine.GetCurBetElement(), machine.Bet.Value.Bets[^1]]).TotalBet;
    }

    private void Open()
    {
        Start(Entered);
        staging = new(game.Sandbox, row.id, chance);
        RestInLobby();
    }

    private void Reopen(long? balance = null)
    {
        playLog.Do(GameState.IsInFeature ? "close the program in a feature" : "close the program", balance);
        CloseProgram();
        if (balance is { } coins)
            serverLedger.SetBalance(coins);
        Open();
    }
}
