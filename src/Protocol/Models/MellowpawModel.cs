using static Protocol.SlotGroup11.SlotConstants;

namespace Protocol.Models;

/// <summary>A machine with ways, free spins, and a meter of stars that starts two hold-and-spin games side by side.</summary>
/// <remarks>
/// A symbol that lands in a respin shows a jackpot with a chance of 1 / <see cref="JackpotModel.OneIn"/>. The chance is lower if the current bet is
/// above the average bet at which the stars were collected.
/// </remarks>
public sealed record MellowpawModel : MachineModel
{
    public const string FreeStrips = "free";

    public required CushionRule FreeSpins { get; init; }
    public required DreamRule Dream { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors().Concat(Dream.Basket.FindErrors(Symbols)))
            yield return error;

        if (new[] { FreeSpins.Needed, FreeSpins.Spins, Dream.FirstCoins }.Min() < 1 || Dream.FirstCoins >= Dream.Basket.Board.Positions)
            yield return "free spins need at least one cushion and one spin, and a basket must start with at least one coin and one free cell";
        if (Dream.Stars <= Positions || Dream.Stars % 5 != 0)
            yield return "the meter must need more stars than one board can show, and a multiple of 5";
        if (!Strips.TryGetValue(FreeStrips, out int[][]? free) || free.Any(strip => strip.Contains(BONUS_SYMBOL_ID)))
            yield return $"the strips '{FreeStrips}' are missing, or contain stars, which free spins do not collect";
        if (Dream.Basket.Prizes.Any(prize => prize.Symbol != BONUS_SYMBOL_ID))
            yield return "a basket's prizes must be stars, since the fish are drawn by the odds of their jackpots";
        if (!Jackpots.Select(jackpot => (jackpot.Name, jackpot.Symbol ?? 0)).SequenceEqual(Tiers.Zip(JACKPOT_SPECIAL_SCATTER_SYMBOL_IDS))
            || Jackpots.Any(jackpot => jackpot.OneIn < 1 || jackpot.TakesPool != (jackpot.Symbol == SCATTER_MEGA_SYMBOL_ID)))
            yield return "there must be four jackpots, MINI to MEGA, each with a fish and odds, and only the last also paying out the pool";
    }
}

/// <param name="Needed">How many cushions, anywhere on the board, win free spins.</param>
/// <param name="MoreSpins">How many more spins the same number of cushions wins during free spins.</param>
public sealed record CushionRule(int Needed, int Spins, int MoreSpins);

/// <param name="Stars">How many stars fill the meter.</param>
/// <param name="FirstCoins">How many coins each of the two hold-and-spin games starts with.</param>
/// <param name="Basket">The rules of the two hold-and-spin games.</param>
public sealed record DreamRule(int Stars, int FirstCoins, HoldAndSpinRule Basket);
