namespace Slot.Reels;

// Chooses the face of each cell: the symbol that it shows. Lower rows get theirs first, since cells come in at the top of the strip.
public abstract partial class Reel
{
    /// <summary>The stop index that <see cref="GetFiller"/> gets for a cell that did not come in while the reel was stopping.</summary>
    protected const int BeforeStop = -1;

    /// <summary>The faces that the window shows after the next stop, top row first.</summary>
    protected IReadOnlyList<CellResult> Result { get; private set; } = [];

    protected FixedFaces FixedFaces { get; } = new();

    /// <summary>How many cells have come in at the top since the reel began to stop.</summary>
    protected int SymbolIndex { get; set; }

    /// <summary>Sets the faces that the window shows after the next stop.</summary>
    public virtual void SetResultSymbols(IEnumerable<CellResult> resultSymbols) => Result = TopFirst(resultSymbols);

    /// <summary>
    /// Sets the result and the faces around it. The list starts with the face above the window, its rows, and the face below it. Any further faces
    /// pass through the window first. Ends when they have passed, which is the moment to stop the reel.
    /// </summary>
    public virtual async Flow SetFixedSymbols(IReadOnlyList<CellResult> fixedSymbols)
    {
        Result = [.. fixedSymbols.Skip(1).Take(Rows)];
        FixedFaces.Set([.. fixedSymbols.Take(1), .. fixedSymbols.Skip(1 + Rows)]);
        await Until(() => FixedFaces.AreDownToOuter || SpinState == SpinState.Idle);
    }

    /// <summary>Stops the reel on these faces immediately. Unlike a landing, it throws if a face is missing or unknown.</summary>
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

    /// <summary>Returns the symbol of a cell that is not part of the result. If null, a random one is shown.</summary>
    /// <param name="stopIndex">How many cells have come in before this one since the reel began to stop, or <see cref="BeforeStop"/>.</param>
    protected virtual SymbolDef? GetFiller(ReelCell cell, int stopIndex) => GetRandomSymbol(SymbolTable);

    /// <summary>
    /// Sets the symbol of a cell that comes in at the top. In a stopping reel, the first is the face below the window. Then the result follows,
    /// bottom row first.
    /// </summary>
    protected virtual void SetNextFace(ReelCell cell)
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

    /// <summary>Shows a face of the result. If it is missing or unknown, reports that and shows a random one.</summary>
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

    /// <summary>Puts the strip at its resting place immediately, with the result in the window.</summary>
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
        new(face == null ? $"Too few symbols for reel {SlotIndex}" : $"Unknown symbol id {face.Id}");
}
