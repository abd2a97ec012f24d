namespace Soak;

/// <summary>Plays the lobby and all machines over several days as one player, to find defects that only this combination shows.</summary>
public sealed class EverythingPlay : SoakRun
{
    public const string Name = "all";

    private const int MaxPeriodsInVisit = 3;

    private readonly Fixture fixture;
    private readonly GameModeConfigData[] machines = [.. Shipped.Machines];
    private int visits;

    public EverythingPlay(int seed) : this(new Fixture(seed)) { }

    private EverythingPlay(Fixture fixture) : base(Name, fixture) => this.fixture = fixture;

    private protected override string Figures => $"""
        steps                {playLog.Steps}
        visits to machines   {visits}
        booked               {serverLedger.Causes}
        """;

    private protected override void Play(int length)
    {
        var lobby = new LobbyPlay(fixture);
        for (lobby.Begin(); playLog.Steps < length && IsClean; ReportProgress(playLog.Steps, "steps"))
        {
            lobby.PlayPeriod(until: length);
            if (IsClean)
                new LongPlay(NextMachine(), fixture).Visit(periods: random.Next(MaxPeriodsInVisit));
        }
    }

    /// <summary>Returns a random machine. All have their turn before one is repeated.</summary>
    private GameModeConfigData NextMachine()
    {
        int turn = visits++ % machines.Length;
        if (turn == 0)
            random.Shuffle(machines);
        return machines[turn];
    }
}
