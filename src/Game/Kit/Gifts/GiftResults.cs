using SlotMachine.Core.SM5.Model;

namespace Slot.Kit;

/// <summary>How the machine was left: its faces, and a run of free spins that may still be going.</summary>
public sealed class GiftConfig : SM5_SlotConfigModel
{
    public required FreeSpinRun Run { get; init; }
}

/// <param name="Tier">As the server names it.</param>
public sealed record RushPrize(string Tier, LargeNumber Value);

/// <summary>All that a spin has brought. Gifts and scatters are listed in the order in which they land.</summary>
public sealed class GiftWinData : SM5_WinDataModel
{
    /// <summary>All that a paid spin has won; of a free one, only what its lines have.</summary>
    public required LargeNumber WinAmount { get; init; }

    public required LineWin[] Lines { get; init; }

    public required CellValue[] Gifts { get; init; }

    /// <summary>The positions of those that start a run.</summary>
    public required int[] Scatters { get; init; }

    public required RushPrize? Jackpot { get; init; }

    public required FreeSpinRun Run { get; init; }

    public LargeNumber GiftsAndJackpot => Gifts.Aggregate(Jackpot?.Value ?? 0, (total, gift) => total + gift.Value);

    /// <summary>The total of a run of free spins without this spin.</summary>
    public LargeNumber WonBefore => Run.Won - WinAmount - GiftsAndJackpot;
}

public sealed class GiftResult(SM5_SymbolResultModel[][] columns, GiftWinData wins) : SM5_SlotResultModel(columns, wins)
{
    public GiftWinData Wins { get; } = wins;
}

/// <summary>What the cell of a gift is told.</summary>
public sealed class SantaGiftFeatureValue(LargeNumber giftValue, LargeNumber freeSpinAmount) : SM5_FeatureValue
{
    public LargeNumber GiftValue => giftValue;

    /// <summary>What the bar shows before this gift.</summary>
    public LargeNumber FreeSpinAmount => freeSpinAmount;
}

/// <summary>What the cell of a scatter is told.</summary>
public sealed class ScatterFeatureValue : SM5_FeatureValue;
