using Server.Players;

namespace Server.Machines;

/// <summary>A style of play for the simulator: a bet, and the choice that the player makes.</summary>
/// <param name="Choice">The choice that the player always makes. If it is null or not possible, the first possible one is taken.</param>
public sealed record PlayStyle(string Name, long Bet = Levels.SmallestBet, int? Choice = null)
{
    private const int RaiseFactor = 10;

    /// <summary>What a <see cref="LowersWhen"/> player usually bets, as a multiple of <see cref="Bet"/>: the MAX BET of a high level.</summary>
    private const int HighBetFactor = 5_000;

    public static PlayStyle Usual { get; } = new("usual");

    /// <summary>Returns whether the player bets ten times as much in this state, for example because a meter is nearly full. Null if never.</summary>
    public Predicate<MachineState>? RaisesWhen { get; init; }

    /// <summary>Returns whether the player bets only <see cref="Bet"/> in this state, not MAX BET. Null if this style never bets MAX BET.</summary>
    public Predicate<MachineState>? LowersWhen { get; init; }

    /// <summary>Returns two styles that change the bet at a given moment: one raises it, and the other lowers it.</summary>
    public static PlayStyle[] Changing(Predicate<MachineState> moment, long bet = Levels.SmallestBet) =>
        [new("raising the bet", bet) { RaisesWhen = moment }, new("lowering the bet", bet) { LowersWhen = moment }];

    /// <summary>Returns the next move of a player with this style.</summary>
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
            return RaiseFactor * Bet;
        return LowersWhen?.Invoke(state) == false ? HighBetFactor * Bet : Bet;
    }
}
