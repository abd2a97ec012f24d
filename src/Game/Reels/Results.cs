namespace Slot.Reels;

// A column lists its cells top row first. A position counts the cells row by row: row x columns + column.

/// <summary>What the server put into one cell.</summary>
public class CellResult
{
    public int Id { get; set; }
}

public class AmountResult : CellResult
{
    /// <summary>Zero if the cell carries none.</summary>
    public LargeNumber Value { get; set; }
}

public class TextResult : CellResult
{
    /// <summary>Null if the cell carries none.</summary>
    public string? Value { get; set; }
}

/// <summary>How a board stands when it is built. A machine adds what it has to restore.</summary>
public class SlotConfig
{
    /// <summary>Column by column.</summary>
    public IReadOnlyList<IReadOnlyList<CellResult>> DefaultSymbols { get; set; } = [];
}

public class SlotResult(IReadOnlyList<IReadOnlyList<CellResult>> slotsResult, WinData winData)
{
    /// <summary>Column by column.</summary>
    public IReadOnlyList<IReadOnlyList<CellResult>> SlotsResult => slotsResult;

    public WinData WinData => winData;

    /// <summary>A copy, and an empty one of a column that is missing.</summary>
    public List<CellResult> GetSlotsResultByGroup(int index) => [.. slotsResult.ElementAtOrDefault(index) ?? []];

    public List<CellResult> GetSlotsResultByColumn(int columnIndex) => GetSlotsResultByGroup(columnIndex);
}

/// <summary>The base of what a machine tells its win display.</summary>
public class WinData;

/// <summary>The base of what a win display tells a cell about a feature.</summary>
public class FeatureValue;
