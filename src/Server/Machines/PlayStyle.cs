using Server.Players;

namespace Server.Machines;

/// <summary>One way to play a machine: always the same bet, and the same choice wherever it is open.</summary>
/// <param name="Choice">Where it is not open, or without one, the first open choice is taken.</param>
public sealed record PlayStyle(string Name, long Bet = Levels.SmallestBet, int? Choice = null)
{
    public static PlayStyle Usual { get; } = new("usual");

    /// <summary>What such a player asks for next.</summary>
    public Call NextCall(Machine machine, MachineState state)
    {
        var move = state.Due();
        int[] open = machine.Choices(state);
        int? choice = open is [] ? null : Choice is { } liked && open.Contains(liked) ? liked : open[0];
        return new(move, move == Move.Spin ? Bet : state.Bet, choice);
    }
}
