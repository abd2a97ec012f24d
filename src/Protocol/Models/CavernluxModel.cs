using static Protocol.SlotGroup16.Cavernlux_Constants;

namespace Protocol.Models;

/// <summary>A machine with lines and cascades. The multiplier rises with each win, up to a limit.</summary>
public sealed record CavernluxModel : MachineModel
{
    public const string FreeStrips = "free";

    /// <summary>The multipliers of a paid spin: for the spin itself, its first cascade, and so on. All later steps use the last one.</summary>
    public required int[] Multipliers { get; init; }

    /// <summary>The multipliers of a free spin: for the spin itself, its first cascade, and so on. All later steps use the last one.</summary>
    public required int[] FreeMultipliers { get; init; }

    /// <summary>How many geodes must be on the board at the end of a paid spin, after any cascades, to win free spins.</summary>
    public required int Needed { get; init; }

    /// <summary>How many free spins are won with the needed geodes, with one geode more, and so on. All higher counts win the last number.</summary>
    public required int[] FreeSpins { get; init; }

    /// <param name="step">The step of the spin: 0 is the spin itself, 1 is its first cascade.</param>
    public int MultiplierOf(int step, bool isFree) => AtOrLast(isFree ? FreeMultipliers : Multipliers, step);

    public int SpinsFor(int geodes) => geodes < Needed ? 0 : AtOrLast(FreeSpins, geodes - Needed);

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (!Rises(Multipliers) || !Rises(FreeMultipliers) || !Rises(FreeSpins))
            yield return "multipliers and free spins must rise, from 1 or more";
        if (!Multipliers.SequenceEqual(PaintedMultipliers) || !FreeMultipliers.SequenceEqual(PaintedFreeMultipliers))
            yield return $"the multipliers must be {string.Join(' ', PaintedMultipliers)}, and {string.Join(' ', PaintedFreeMultipliers)} in free "
                + "spins, as painted on the stalactites";
        if (!Strips.TryGetValue(FreeStrips, out var free))
            yield return $"the strips '{FreeStrips}' are missing";
        else if (free.Any(strip => strip.Contains(BONUS_SYMBOL_ID)))
            yield return "free spins must not show geodes, which would bring nothing";
    }

    private static int AtOrLast(int[] values, int index) => values[Math.Min(index, values.Length - 1)];

    private static bool Rises(int[] values) => values is [> 0, ..] && values.SequenceEqual(values.Distinct().Order());
}
