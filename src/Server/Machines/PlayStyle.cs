using Server.Players;

namespace Server.Machines;

/// <summary>One way to play a machine: a bet, and the same choice wherever it is open.</summary>
/// <param name="Choice">Where it is not open, or without one, the first open choice is taken.</param>
public sealed record PlayStyle(string Name, long Bet = Levels.SmallestBet, int? Choice = null)
{
    private const int Raise = 10;

    /// <summary>From a high level's MAX BET to the lowest.</summary>
    private const int Fall = 5_000;

    public static PlayStyle Usual { get; } = new("usual");

    /// <summary>The moments at which a sly player bets ten times as much, such as when a meter is nearly full.</summary>
    public Predicate<MachineState>? RaisesWhen { get; init; }

    /// <summary>The moments at which a player who otherwise presses MAX BET falls back to <see cref="Bet"/>.</summary>
    public Predicate<MachineState>? LowersWhen { get; init; }

    /// <summary>Both kinds of player who change their bet at such a moment.</summary>
    public static PlayStyle[] Changing(Predicate<MachineState> moment, long bet = Levels.SmallestBet) =>
        [new("raising", bet) { RaisesWhen = moment }, new("lowering", bet) { LowersWhen = moment }];

    /// <summary>What such a player asks for next.</summary>
    public Call NextCall(Machine machine, MachineState state)
    {
        var move = state.Due();
        int[] open = machine.Choices(state);
        int? choice = open is [] ? null : Choice is { } liked && open.Contains(liked) ? liked : open[0];
        return new(move, move == Move.Spin ? BetAt(state) : state.Bet, choice);
    }

    private long BetAt(MachineState state)
    {
        if (RaisesWhen?.Invoke(state) == true)
            return Raise * Bet;
        return LowersWhen?.Invoke(state) == false ? Fall * Bet : Bet;
    }
}
