using Server.Machines;
using Server.Players;

namespace Server.Simulation;

/// <summary>Sits at one machine and always makes the same bet.</summary>
internal sealed class Gambler(Machine machine, ulong seed)
{
    private const long Bet = Levels.SmallestBet;

    private readonly SeededChance draw = new(seed);
    private MachineState state = machine.Fresh;

    /// <summary>Plays one paid spin and all that it sets off.</summary>
    /// <returns>What that won, in bets.</returns>
    public double PlayRound(Tally? tally = null)
    {
        long won = 0;
        string? part = null;
        var call = new Call(Move.Spin, Bet);
        do
        {
            var outcome = machine.Step(state, call, draw);
            tally?.AddStep(outcome.Part, (double)outcome.Win / Bet, begins: outcome.Part != part);
            (state, part) = (outcome.State, outcome.Part);
            won += outcome.Win;
            call = new(state.Due(), 0);
        }
        while (call.Move != Move.Spin);
        tally?.AddRound((double)won / Bet);
        return (double)won / Bet;
    }
}
