using Server.Machines;

namespace Server.Simulation;

/// <summary>A simulated player who always plays the same machine in the same style.</summary>
internal sealed class Gambler(Machine machine, PlayStyle style, ulong seed)
{
    /// <summary>The most steps that a round may take before it counts as an endless loop. No feature lasts nearly as long.</summary>
    private const int MaxStepsInRound = 100_000;

    private readonly SeededChance draw = new(seed);
    private MachineState state = machine.InitialState;

    /// <summary>Plays a round: one paid spin, and all free spins and bonus games that it triggers.</summary>
    /// <returns>What the round has won, as a multiple of its stake.</returns>
    public double PlayRound(Tally? tally = null)
    {
        var call = style.NextCall(machine, state);
        long stake = machine.StakeOf(call);
        long paid = 0, listed = 0;
        for (int steps = 1; ; steps++)
        {
            var outcome = machine.Step(state, call, draw);
            state = outcome.State;
            paid += outcome.Win;
            foreach (var part in outcome.Parts)
            {
                listed += part.Win;
                tally?.AddToPart(part.Part, part.Win, part.Begins ? 1 : 0);
            }
            if (state.Due() == Move.Spin)
                break;
            if (steps == MaxStepsInRound)
                throw new InvalidOperationException($"{machine.Model.Name}: the round does not end; {state.Due()} is still due.");
            call = style.NextCall(machine, state);
        }

        if (paid != listed)
            throw new InvalidOperationException($"{machine.Model.Name}: the round paid {paid}, but its parts add up to {listed}.");
        tally?.AddRound(stake, paid);
        return (double)paid / stake;
    }
}
