using Protocol.SlotGroup4;
using static Protocol.SlotGroup4.SlotConstants;

namespace Protocol.Models;

/// <summary>A machine whose wild lands only in the board's middle cell. The wild pays all scatters, and may win free spins or a bonus game.</summary>
public sealed record StarwendModel : MachineModel
{
    /// <summary>The key in <see cref="Figures.Parts"/> for what energy cells, the scatters without a jackpot, pay in paid spins.</summary>
    public const string CellsPart = "cells";

    /// <summary>The names of the strips for free spins, and for the cells without a held symbol in the bonus game.</summary>
    public const string FreeStrips = "free", BonusStrips = "bonus";

    public required int WildOneIn { get; init; }

    /// <summary>The symbols and values that a scatter can have.</summary>
    public required HeldPrize[] Scatters { get; init; }

    public required LeftRocketRule FreeSpins { get; init; }
    public required RightRocketRule Bonus { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors().Concat(Bonus.Game.FindErrors(Symbols)))
            yield return error;

        if (new[] { WildOneIn, FreeSpins.OneIn, FreeSpins.Spins, Bonus.OneIn, Bonus.FirstCells, Bonus.WildOneIn }.Min() < 1)
            yield return "the odds and counts of the wild, the free spins and the bonus game must be above 0";
        if (FreeSpins.MoreSpins >= FreeSpins.OneIn)
            yield return "free spins would win new spins as fast as they are played";
        if (!Strips.ContainsKey(FreeStrips) || !Strips.ContainsKey(BonusStrips))
            yield return $"the strips '{FreeStrips}' or '{BonusStrips}' are missing";
        if (Strips.Any(mode => mode.Value.SelectMany(strip => strip).Any(id => !IsAllowedOn(mode.Key, id))))
            yield return "the strips must not contain wilds or capsules, and those of the bonus game no energy cells";
        if (!Jackpots.Select(jackpot => (jackpot.Name, jackpot.Symbol ?? 0)).SequenceEqual(FeatureConstants.Tiers.Zip(JACKPOT_SPECIAL_SCATTER_SYMBOL_IDS)))
            yield return "there must be four jackpots, MINI to MEGA, each with its capsule";
        if (!Scatters.Concat(Bonus.Game.Prizes).All(IsValid))
            yield return "a prize needs a weight, and must be an energy cell or a capsule that is worth its jackpot";
        if (Bonus.Game.Board.Positions != Positions || Bonus.Game.Board.Holes is not [WILD_SLOT_GROUP_POSITION])
            yield return "the hold-and-spin game must use the machine's board without the wild's cell";
    }

    private static bool IsAllowedOn(string strips, int id) =>
        id == SCATTER_COIN_SYMBOL_ID ? strips != BonusStrips : id != WILD_SYMBOL_ID && !ScatterIds.Contains(id);

    private bool IsValid(HeldPrize prize) => prize.Weight > 0
        && (prize.Symbol == SCATTER_COIN_SYMBOL_ID || Jackpots.Any(jackpot => jackpot.Symbol == prize.Symbol && jackpot.Bets * Unit == prize.Value));
}

/// <param name="OneIn">On average, one in this many spins with a wild wins free spins, or adds some if it is a free spin itself.</param>
/// <param name="MoreSpins">How many spins are added if free spins are won again during free spins.</param>
public sealed record LeftRocketRule(int OneIn, int Spins, int MoreSpins);

/// <param name="OneIn">On average, one in this many paid spins with a wild starts the bonus game.</param>
/// <param name="FirstCells">How many held symbols the game starts with.</param>
/// <param name="WildOneIn">On average, one in this many respins brings a wild, which pays all held symbols. They are paid again at the end.</param>
public sealed record RightRocketRule(int OneIn, int FirstCells, int WildOneIn, HoldAndSpinRule Game);
