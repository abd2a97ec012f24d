using Server.Machines;

namespace Playtesting;

/// <summary>A paid spin and its steps, up to one that meets a condition, and the state before the spin, such as an almost full meter.</summary>
/// <param name="Before">The machine's state before the spin. Its bet is also the spin's.</param>
/// <param name="Seeds">The seed of the random numbers of each step.</param>
public sealed record StagedRound(MachineState Before, ulong[] Seeds)
{
    private const ulong MaxSteps = 20_000_000;

    /// <summary>
    /// Plays the machine's rules until a step meets the condition, and returns the round that led to it. Without a style, it plays in the machine's
    /// usual way, and without a state, as a new player.
    /// </summary>
    public static StagedRound Find(Machine machine, Predicate<Trial> suits, PlayStyle? style = null, MachineState? from = null)
    {
        style ??= machine.Plays[0];
        var state = (from ?? machine.InitialState) with { Bet = style.Bet };
        var before = state;
        List<ulong> seeds = [];
        for (ulong seed = 1; seed <= MaxSteps; seed++)
        {
            if (state.Due() == Move.Spin)
            {
                before = state;
                seeds.Clear();
            }
            var call = style.NextCall(machine, state);
            var outcome = machine.Step(state, call, new SeededChance(seed));
            seeds.Add(seed);
            if (suits(new(machine, call, outcome)))
                return new(before, [.. seeds]);
            state = outcome.State;
        }
        throw new InvalidOperationException($"{machine.Model.Name}: none of {MaxSteps:N0} steps meets the condition.");
    }

    /// <summary>Returns the names of the features, jackpots and rarer prizes: the parts of the model's figures that not every spin has.</summary>
    public static IEnumerable<string> RareParts(Machine machine) =>
        machine.Model.Figures.Parts.Where(part => part.Value.OneIn > 1).Select(part => part.Key);
}
