using Server.Players;

namespace Server.Machines;

/// <summary>One way to play a machine: a bet, and the same choice wherever it is open.</summary>
/// <param name="Choice">Where it is not open, or without one, the first open choice is taken.</param>
public sealed record PlayStyle(string Name, long Bet = Levels.SmallestBet, int? Choice = null)
{
    private const int Raise = 10;

    public static PlayStyle Usual { get; } = new("usual");

    /// <summary>The moments at which a sly player bets ten times as much, such as when a meter is nearly full.</summary>
    public Predicate<MachineState>? RaisesWhen { get; init; }

    /// <summary>What such a player asks for next.</summary>
    public Call NextCall(Machine machine, MachineState state)
    {
        var move = state.Due();
        int[] open = machine.Choices(state);
        int? choice = open is [] ? null : Choice is { } liked && open.Contains(liked) ? liked : open[0];
        return new(move, move == Move.Spin ? BetAt(state) : state.Bet, choice);
    }

    private long BetAt(MachineState state) => RaisesWhen?.Invoke(state) == true ? Raise * Bet : Bet;
}
