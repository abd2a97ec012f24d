namespace Slot.Reels;

// A tall symbol is one picture over several cells. The lowest of them on the strip draws it, so that it scrolls in and out as one picture.
public abstract partial class Reel
{
    /// <summary>How many times the random symbol for the cell below the window is picked again, if it is tall.</summary>
    private const int MaxRedraws = 8;

    /// <summary>The tall symbol whose upper parts are still to come in. Null if there is none.</summary>
    private SymbolDef? unfinished;

    /// <summary>The part of <see cref="unfinished"/> that comes in next, counted from 0 at the bottom.</summary>
    private int nextPart;

    protected void ShowFace(ReelCell cell, SymbolDef symbol, CellResult? result)
    {
        cell.TallPart = cell.IsEndSymbol ? PartBelowWindow(symbol) : symbol == unfinished ? nextPart : 0;
        nextPart = cell.TallPart + 1;
        unfinished = nextPart < symbol.Height ? symbol : null;
        cell.ShowFace(symbol, result);
        JoinTallSymbols();
    }

    private void JoinTallSymbols()
    {
        ReelCell? below = null;
        foreach (var cell in Symbols)
        {
            bool continuesBelow = cell.TallPart > 0 && below?.Symbol == cell.Symbol && below.TallPart == cell.TallPart - 1;
            cell.DrawnBy = continuesBelow ? below!.DrawnBy : cell;
            below = cell;
        }
    }

    /// <summary>Returns the face below the window: the tall symbol that the bottom edge cuts off, or a random one that is not tall.</summary>
    private SymbolDef FaceBelowWindow(ReelCell cell, int stopIndex)
    {
        if (SymbolOf(Result.ElementAtOrDefault(Rows - 1)) is { } lowest && RowsAtBottom(lowest) is var rows
            && rows < Rows && rows % lowest.Height != 0)
            return lowest;
        var filler = AnyFiller(cell, stopIndex);
        for (int draws = 0; filler.Height > 1 && draws < MaxRedraws; draws++)
            filler = AnyFiller(cell, stopIndex);
        return filler;
    }

    /// <summary>Returns which part of a symbol the cell below the window shows, so that the rows above it show the rest.</summary>
    private int PartBelowWindow(SymbolDef symbol) =>
        RowsAtBottom(symbol) is var rows && rows < Rows ? symbol.Height - 1 - rows % symbol.Height : 0;

    private int RowsAtBottom(SymbolDef symbol)
    {
        int rows = 0;
        while (rows < Rows && SymbolOf(Result.ElementAtOrDefault(Rows - 1 - rows)) == symbol)
            rows++;
        return rows;
    }
}
