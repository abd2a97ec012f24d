namespace Slot.Reels;

// A column lists the cells of one reel, top row first. A position counts the cells row by row: row x reels + reel.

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

/// <summary>How a board stands when it is built. A machine adds what it has to restore.</summary>
public class SlotConfig
{
    /// <summary>A column for each reel.</summary>
    public IReadOnlyList<IReadOnlyList<CellResult>> DefaultSymbols { get; set; } = [];
}

public class SlotResult(IReadOnlyList<IReadOnlyList<CellResult>> slotsResult, WinData winData)
{
    /// <summary>A column for each reel.</summary>
    public IReadOnlyList<IReadOnlyList<CellResult>> SlotsResult => slotsResult;

    public WinData WinData => winData;

    /// <summary>A copy, and an empty one of a column that is missing: its reel has to land all the same.</summary>
    public List<CellResult> GetSlotsResultByGroup(int index) => [.. slotsResult.ElementAtOrDefault(index) ?? []];
}

/// <summary>The base of what a machine tells its win display.</summary>
public class WinData;

/// <summary>The base of what a win display tells a cell about a feature.</summary>
public class FeatureValue;
