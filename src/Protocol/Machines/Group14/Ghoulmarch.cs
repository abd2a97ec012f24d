namespace Protocol.SlotGroup14;

/// <summary>The pumpkin patch at its start, or after a respin.</summary>
public sealed record BonusMachineData : BaseMachineDataPlayBonus
{
    /// <summary>What the last respin pays for the whole game; 0 before.</summary>
    public LargeNumber WinAmount { get; init; }

    /// <summary>Symbol ids, row by row.</summary>
    public int[][] ViewReels { get; init; } = [];

    /// <summary>Respins left.</summary>
    public int FreeSpin { get; init; }

    public StickyData[] StickyData { get; init; } = [];
    public BetInfo BetInfo { get; init; } = new();
}

/// <summary>A jackpot's pumpkin carries no value of its own.</summary>
public sealed record StickyData : HeldCellData;
