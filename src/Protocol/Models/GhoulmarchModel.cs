using static Protocol.SlotGroup14.SlotConstants;

namespace Protocol.Models;

/// <summary>A machine with ways. Pumpkins start a game of respins, the patch, and collected soldiers win either this game or free spins.</summary>
/// <remarks>The odds of a jackpot are the chance that a symbol that lands in a respin shows it. A full board wins the largest one.</remarks>
public sealed record GhoulmarchModel : MachineModel
{
    public const string FreeStrips = "free";

    public required GhoulRule FreeSpins { get; init; }

    /// <summary>How many soldiers have to be collected to win free spins or the bonus game.</summary>
    public required int Army { get; init; }

    public required PatchRule Patch { get; init; }

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors().Concat(Patch.Game.FindErrors(Symbols)))
            yield return error;

        if (new[] { FreeSpins.Needed, FreeSpins.Spins, FreeSpins.NeededForMore, FreeSpins.MoreSpins, Patch.Needed }.Min() < 1)
            yield return "the counts of the free spins and of the patch must be above 0";
        if (FreeSpins.MoreSpins < 2)
            yield return "free spins that are won again must add at least 2 spins, or the client does not notice them";
        if (Army <= Positions)
            yield return "the army must need more soldiers than one board can show";
        if (!Strips.TryGetValue(FreeStrips, out int[][]? free) || free.Any(strip => strip.Contains(Soldier)))
            yield return $"the strips '{FreeStrips}' are missing, or contain soldiers, which free spins do not collect";
        if (Strips.Values.Any(strips => strips.Sum(strip => MaxShown(Pumpkin, strip, Rows)) >= Patch.Game.Board.Positions))
            yield return "the reels can show so many pumpkins that the patch would be full at the start";
        if (Patch.Game.Empty != Empty || Patch.Game.Prizes.Any(prize => prize.Symbol != Pumpkin))
            yield return $"the patch's 'empty' must be {Empty}, and its prizes plain pumpkins, since the others are drawn by their jackpots' odds";
        if (!Jackpots.Select(jackpot => (jackpot.Name, jackpot.Symbol, jackpot.OneIn > 0)).SequenceEqual(
            [("MINI", MiniPumpkin, true), ("MINOR", MinorPumpkin, true), ("MAJOR", MajorPumpkin, true), ("GRAND", null, false)]))
            yield return "there must be four jackpots, MINI to GRAND, all but the last with a pumpkin and odds";
    }
}

/// <param name="Needed">How many ghouls, anywhere on the board, win free spins.</param>
/// <param name="NeededForMore">How many ghouls, anywhere on the board, win more spins during free spins.</param>
public sealed record GhoulRule(int Needed, int Spins, int NeededForMore, int MoreSpins);

/// <param name="Needed">How many pumpkins on the reels start the game. If soldiers have won it, it starts with this many.</param>
public sealed record PatchRule(int Needed, HoldAndSpinRule Game);
