namespace Soak;

/// <summary>
/// A newcomer's whole life with the game: they use the lobby's features, visit one machine after the other, come back after days, and
/// meet what all these do to each other.
/// </summary>
public sealed class EverythingPlay : SoakRun
{
    public const string Name = "all";

    private const int MostSpellsInVisit = 3;

    private readonly Equipment equipment;
    private readonly GameModeConfigData[] machines = [.. Shipped.Machines];
    private int visits;

    public EverythingPlay(int seed) : this(new Equipment(seed)) { }

    private EverythingPlay(Equipment equipment) : base(Name, equipment) => this.equipment = equipment;

    private protected override string Figures => $"""
        steps                {playLog.Steps}
        visits to machines   {visits}
        booked               {serverLedger.Causes}
        """;

    private protected override void Play(int length)
    {
        var lobby = new LobbyPlay(equipment);
        for (lobby.Begin(); playLog.Steps < length && IsClean; TellProgress(playLog.Steps, "steps"))
        {
            lobby.Stay(until: length);
            if (IsClean)
                new LongPlay(NextMachine(), equipment).Visit(spells: random.Next(MostSpellsInVisit));
        }
    }

    /// <summary>All have their turn before one comes again.</summary>
    private GameModeConfigData NextMachine()
    {
        int turn = visits++ % machines.Length;
        if (turn == 0)
            random.Shuffle(machines);
        return machines[turn];
    }
}
