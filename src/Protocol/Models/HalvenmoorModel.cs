using static Protocol.SlotGroup7.Halvenmoor_Constants;

namespace Protocol.Models;

/// <summary>A machine with lines, free spins with multiplying wilds, and a bonus game in which flipped coins climb a tower.</summary>
public sealed record HalvenmoorModel : MachineModel
{
    /// <summary>The names of the strips for paid spins with a super-flip bet, and for free spins.</summary>
    public const string SuperFlipStrips = "super", FreeStrips = "free";

    /// <summary>How many coins, anywhere on the board, win the tower (the bonus game), and how many seals win free spins.</summary>
    public const int Needed = 3;

    public required int FreeSpins { get; init; }

    /// <summary>How many free spins are added if enough seals land again during free spins.</summary>
    public required int ExtraSpins { get; init; }

    /// <summary>What a coin pays if it stays on a floor of the tower, in bets: for each floor from the ground floor up to the roof.</summary>
    public required int[] Floors { get; init; }

    /// <summary>How many coins start to climb the tower, the bonus game.</summary>
    public required int TowerCoins { get; init; }

    /// <summary>How many coins start to climb the tower, the bonus game, with a super-flip bet.</summary>
    public required int SuperFlipCoins { get; init; }

    /// <summary>The largest normal bet, in coins. A larger one is a "super flip", with which more coins are flipped in the bonus game.</summary>
    public required long SuperFlipAbove { get; init; }

    /// <summary>With super-flip bets, one in this many paid spins wins the bonus game, on average. The game only displays this number.</summary>
    public required double SuperFlipOneIn { get; init; }

    public bool IsSuperFlip(long bet) => bet > SuperFlipAbove;

    public override IEnumerable<string> FindErrors()
    {
        foreach (string error in base.FindErrors())
            yield return error;

        if (!Strips.ContainsKey(FreeStrips) || !Strips.ContainsKey(SuperFlipStrips))
            yield return $"the strips '{FreeStrips}' or '{SuperFlipStrips}' are missing";
        if (FreeSpins < 1 || ExtraSpins < 1)
            yield return "seals must award spins";
        if (Floors.Length != HALVENMOOR_MINI_MAX_FLOOR + 1 || Floors.Any(bets => bets < 1))
            yield return $"the tower needs {HALVENMOOR_MINI_MAX_FLOOR} floors and a roof, all of which pay";
        if (Math.Min(TowerCoins, SuperFlipCoins) < 1 || Math.Max(TowerCoins, SuperFlipCoins) > MaxCoins)
            yield return $"a tower game must start with 1 to {MaxCoins} coins, also with a super-flip bet";
    }
}
