using Protocol.SlotGroup6;

namespace Protocol.Models;

/// <summary>A machine with lines, free spins, and a bingo card that balls mark. Some of its cells lead to the treasure, a bonus game.</summary>
/// <remarks>A treasure wins a jackpot with a chance of 1 / <see cref="JackpotModel.OneIn"/> for each paid spin since the last treasure.</remarks>
public sealed record QuetzoraModel : MachineModel
{
    public const string FreeStrips = "free";

    /// <summary>The key in <see cref="Figures.Parts"/> for what bingos pay.</summary>
    public const string Bingo = "bingo";

    /// <summary>How many pyramids win free spins. They land only on the three reels in the middle.</summary>
    public const int PyramidsNeeded = 3;

    /// <summary>How many treasure cells have to be marked, on one card or on several, to win the bonus game, the treasure.</summary>
    public const int TreasureSteps = 5;

    private static readonly string[] Tiers = ["MINI", "MAJOR", "GRAND"];

    public required int FreeSpins { get; init; }
    public required BallRule Balls { get; init; }
    public required TreasureRule Treasure { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (!Strips.TryGetValue(FreeStrips, out int[][]? free) || free.Any(strip => strip.Contains(SlotConstants.SLOT_SYMBOL_SCATTER_ID)))
            yield return $"the strips '{FreeStrips}' are missing, or contain pyramids, which cannot extend free spins";
        if (Strips.Values.Any(strips => strips.Any(strip => strip.Any(symbol => symbol >= SlotConstants.SLOT_SYMBOL_BALL_ID))))
            yield return "the strips must not contain balls";
        if (new[] { FreeSpins, Balls.OneIn, Balls.SpecialOneIn, Balls.SpecialPoints, Balls.TreasureCells, Treasure.Picks }.Min() < 1)
            yield return "the free spins, the picks of the treasure and all numbers of 'balls' must be above 0";
        if (Balls.TreasureCells > BingoCard.Cells - 1)
            yield return "there are more treasure cells than a card has room for";
        if (Treasure.Picks > Treasure.Totems.Length || Treasure.Totems.Any(prize => prize < 1))
            yield return "there must be a totem for every pick, and a prize in each";
        if (!Jackpots.Select(jackpot => jackpot.Name).SequenceEqual(Tiers) || Jackpots.Any(jackpot => jackpot.OneIn < 1 || !jackpot.TakesPool))
            yield return $"the jackpots must be {string.Join(", ", Tiers)}; each must have odds and also pay out the pool";
    }
}

/// <summary>The size of a bingo card: its cells per side, all its cells, and the index of the middle one.</summary>
public static class BingoCard
{
    public const int Side = 5, Cells = Side * Side, Centre = Cells / 2;
}

/// <param name="OneIn">On average, one in this many paid spins brings a ball.</param>
/// <param name="SpecialOneIn">On average, one in this many balls is a special one.</param>
/// <param name="SpecialPoints">How many points a special ball adds to the card's prize. Every other ball adds 1.</param>
/// <param name="TreasureCells">How many cells of each card are treasure cells.</param>
public sealed record BallRule(int OneIn, int SpecialOneIn, int SpecialPoints, int TreasureCells);

/// <param name="Picks">How many totems the player picks in the bonus game.</param>
/// <param name="Totems">What each totem contains, in thousandths of all stakes since the last such bonus game.</param>
public sealed record TreasureRule(int Picks, int[] Totems)
{
    /// <summary>What the bonus game pays on average, as a share of all stakes since the last one. Jackpots are not included.</summary>
    public double Share => Totems.Average() * Picks / 1000;
}
