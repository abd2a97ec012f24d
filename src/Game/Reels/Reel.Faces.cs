namespace Slot.Reels;

// Which face a cell gets. Faces are always given from the bottom up, as they come in at the top of the strip.
public abstract partial class Reel
{
    /// <summary>The stop index of a face that passes before the stop was asked for.</summary>
    protected const int BeforeStop = -1;

    /// <summary>What the window shows after the next stop, top row first.</summary>
    protected IReadOnlyList<CellResult> Result { get; private set; } = [];

    protected FixedFaces FixedFaces { get; } = new();

    /// <summary>Cells that have come in at the top since the stop was asked for.</summary>
    protected int SymbolIndex { get; set; }

    /// <summary>What the window shows after the next stop.</summary>
    public virtual void SetResultSymbols(IEnumerable<CellResult> resultSymbols) => Result = TopFirst(resultSymbols);

    /// <summary>
    /// As <see cref="SetResultSymbols"/>, with the faces around the window: the one above it, its rows, the one below, and any
    /// that pass before. Over when only the outer two are left, which is the moment to stop.
    /// </summary>
    public virtual async Flow SetFixedSymbols(IReadOnlyList<CellResult> fixedSymbols)
    {
        Result = [.. fixedSymbols.Skip(1).Take(Rows)];
        FixedFaces.Set([.. fixedSymbols.Take(1), .. fixedSymbols.Skip(1 + Rows)]);
        await Until(() => FixedFaces.AreDownToOuter || SpinState == SpinState.Idle);
    }

    /// <summary>Rests on these faces at once. Unlike a landing, it fails on a face that is missing or unknown.</summary>
    public virtual void SetDefaultSymbols(IReadOnlyList<CellResult> defaultSymbols)
    {
        Result = TopFirst(defaultSymbols);
        for (int row = 0; row < Rows; row++)
            if (SymbolOf(Result.ElementAtOrDefault(row)) == null)
                throw Unusable(Result.ElementAtOrDefault(row));
        ShowAtRest();
    }

    protected virtual SymbolDef GetRandomSymbol(SymbolTable symbols) => Board.Strips?[Column] is { } strip
        ? symbols.GetSymbolById(strip[RandomDraw.Between(0, strip.Length)])
        : symbols.GetRandomSymbol();

    /// <summary>The face of a cell that shows no result. With null, any face will do.</summary>
    /// <param name="stopIndex">The <see cref="SymbolIndex"/> of that cell, or <see cref="BeforeStop"/>.</param>
    protected virtual SymbolDef? GetFiller(ReelCell cell, int stopIndex) => GetRandomSymbol(SymbolTable);

    /// <summary>After a stop come the end symbol, the result from the bottom row up, and what stands above the window.</summary>
    protected virtual void GiveNextFace(ReelCell cell)
    {
        // A tall symbol that is coming in is finished first.
        bool isStopping = SpinState == SpinState.OutSpin && (SymbolIndex > 0 || unfinished == null);
        int index = isStopping ? SymbolIndex++ : BeforeStop;
        cell.IsEndSymbol = index == 0;
        if (index >= 1 && index <= Rows)
            ShowRow(cell, Rows - index);
        else if (FixedFaces.Take(isStopping) is { } face)
            ShowResult(cell, face);
        else
            ShowFiller(cell, index);
    }

    /// <summary>A face that is missing or unknown is reported, and a random one stands in.</summary>
    protected virtual void ShowResult(ReelCell cell, CellResult? face)
    {
        if (SymbolOf(face) is { } symbol)
        {
            ShowFace(cell, symbol, face);
            return;
        }
        Stage.Report(Unusable(face));
        ShowFiller(cell, BeforeStop);
    }

    protected void ShowRow(ReelCell cell, int row) => ShowResult(cell, Result.ElementAtOrDefault(row));

    protected SymbolDef? SymbolOf(CellResult? face) =>
        face != null && SymbolTable.SymbolsDict.TryGetValue(face.Id, out var symbol) ? symbol : null;

    /// <summary>Puts the strip on its place, with the result in the window.</summary>
    protected virtual void ShowAtRest()
    {
        stopping?.Cancel();
        SpinState = SpinState.Idle;
        Motion.RestAt(-StopShift);
        SeatCells();
        ListResultCells();
        foreach (var (index, cell) in Symbols.Index())
        {
            int row = Rows - 1 + BottomRowIndex - index;
            cell.IsEndSymbol = row == Rows;
            if (row >= 0 && row < Rows)
                ShowRow(cell, row);
            else
                ShowFiller(cell, BeforeStop);
        }
    }

    private void ShowFiller(ReelCell cell, int stopIndex) =>
        ShowFace(cell, cell.IsEndSymbol ? FaceBelowWindow(cell, stopIndex) : unfinished ?? AnyFiller(cell, stopIndex), null);

    private SymbolDef AnyFiller(ReelCell cell, int stopIndex) => GetFiller(cell, stopIndex) ?? SymbolTable.GetRandomSymbol();

    private CellResult[] TopFirst(IEnumerable<CellResult> faces) => [.. Profile.IsBottomFirst ? faces.Reverse() : faces];

    private InvalidDataException Unusable(CellResult? face) =>
        new(face == null ? $"Reel {SlotIndex} was sent too few symbols" : $"No symbol has the id {face.Id}");
}
