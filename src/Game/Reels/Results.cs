namespace Slot.Reels;

// A column lists its cells top row first. A position counts the cells row by row: row x columns + column.

/// <summary>What the server put into one cell.</summary>
public class CellResult(int id = 0)
{
    public int Id { get; set; } = id;
}

public class AmountResult(int id = 0, LargeNumber value = default) : CellResult(id)
{
    /// <summary>Zero if the cell carries none.</summary>
    public LargeNumber Value { get; set; } = value;
}

public class TextResult(int id = 0, string? value = null) : CellResult(id)
{
    /// <summary>Null if the cell carries none.</summary>
    public string? Value { get; set; } = value;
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
