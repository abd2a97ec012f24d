using Protocol.SlotGroup9;

namespace Protocol.Models;

/// <summary>A machine with lines, free spins in which each wild pays an earlier win again, and a pick among eggs for one of five jackpots.</summary>
public sealed record FjordhelmModel : MachineModel
{
    public const string FreeStrips = "free";

    /// <summary>How many eggs, anywhere on the reels, start the bonus game, a pick of eggs.</summary>
    public const int EggsNeeded = 3;

    /// <summary>How many eggs the bonus game has, and how many hatchlings of one kind win their jackpot and end the game.</summary>
    public const int Eggs = 28, OfAKind = 3;

    private static readonly string[] Tiers = ["MINI", "MINOR", "MAJOR", "MAXI", "MEGA"];

    public required int SeriesSpins { get; init; }

    /// <summary>In free spins, each wild pays as much as all lines of the spin that won the free spins, but at least this many bets.</summary>
    public required int LeastRepeatBets { get; init; }

    /// <summary>How many of the eggs contain each jackpot's hatchling, from the smallest jackpot to the largest.</summary>
    public required int[] Hatchlings { get; init; }

    /// <summary>Returns the probability that the bonus game ends with this jackpot.</summary>
    public double ChanceOf(JackpotModel jackpot)
    {
        int wanted = Array.IndexOf(Jackpots, jackpot);

        // The index is a number of open eggs, and the value is how many sets of this size contain two hatchlings of this kind and at most two of each
        // other kind.
        double[] ways = [.. new double[OfAKind - 1], Choose(Hatchlings[wanted], OfAKind - 1)];
        foreach (int eggs in Hatchlings.Where((_, kind) => kind != wanted))
        {
            var withKind = new double[ways.Length + OfAKind - 1];
            for (int open = 0; open < ways.Length; open++)
                for (int ofKind = 0; ofKind < OfAKind; ofKind++)
                    withKind[open + ofKind] += ways[open] * Choose(eggs, ofKind);
            ways = withKind;
        }
        int stillHidden = Hatchlings[wanted] - (OfAKind - 1);
        return ways.Select((count, open) => count / Choose(Eggs, open) * stillHidden / (Eggs - open)).Sum();
    }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (!Strips.ContainsKey(FreeStrips))
            yield return $"the strips '{FreeStrips}' are missing";
        if (SeriesSpins < 1 || LeastRepeatBets < 1)
            yield return "a series of free spins needs at least one spin, and each of its wilds must pay at least one bet";
        if (!Jackpots.Select(jackpot => jackpot.Name).SequenceEqual(Tiers)
            || Jackpots.Where((jackpot, tier) => jackpot.Symbol != SlotConstants.FirstHatchling + tier).Any())
            yield return $"the jackpots must be {string.Join(", ", Tiers)}, with symbols from {SlotConstants.FirstHatchling} on";
        if (Hatchlings.Length != Tiers.Length || Hatchlings.Sum() != Eggs || Hatchlings.Any(eggs => eggs < OfAKind))
            yield return $"there must be {Eggs} hatchlings, at least {OfAKind} of each jackpot";
    }

    private static double Choose(int from, int taken) => Enumerable.Range(0, taken).Aggregate(1.0, (ways, i) => ways * (from - i) / (i + 1));
}
