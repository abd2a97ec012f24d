namespace Slot.Reels;

/// <summary>The board of a slot machine: lays out its reels, plays their spins and shows the wins.</summary>
public abstract partial class Board : Node, IReels
{
    private int[][]? paidStrips, freeStrips;

    /// <param name="pools">The pools of the machine's effects. Null for a machine that pools none.</param>
    /// <param name="wins">Shows the wins. Null for a board that shows none.</param>
    protected Board(BoardSettings settings, PoolSettings? pools, WinDisplay? wins)
    {
        SlotSettings = settings;
        Pools = pools;
        pools?.Scene = this;
        Add(WinController = wins ?? new NoWinDisplay());
    }

    public BoardSettings SlotSettings { get; }

    public PoolSettings? Pools { get; }

    public WinDisplay WinController { get; }

    /// <summary>The rectangle of each reel. If the list is empty, cells of one size fill the board.</summary>
    public IReadOnlyList<TableTransform> TablesTransform { get; init; } = [];

    /// <summary>How short columns are aligned, on a board without <see cref="TablesTransform"/>.</summary>
    public TableAlignment TableAlignment { get; init; }

    /// <summary>The rectangle of the whole board, with its number of rows and of columns.</summary>
    public TableTransform TableParentTransform => new(SlotSettings.SlotRow, SlotSettings.SlotColumn, Size, default);

    /// <summary>The reels, in the order of <see cref="TablesTransform"/>. By default left to right, or row by row if every cell is a reel.</summary>
    public List<Reel> SlotGroups { get; } = [];

    /// <summary>The reels of each column, top one first.</summary>
    public Dictionary<int, List<Reel>> SlotGroupsDict { get; } = [];

    /// <summary>The X of the board's left edge, in canvas pixels from the board's middle.</summary>
    public float LeftEdgeX => -Size.X / 2;

    public float RightEdgeX => Size.X / 2;

    /// <summary>The symbol ids on the strip of each column in this spin. Null if <see cref="SetStrips"/> has not been called.</summary>
    internal int[][]? Strips => IsFreeSpin ? freeStrips : paidStrips;

    /// <summary>Whether the board gets one list of faces for each reel, instead of one for each column.</summary>
    protected virtual bool HasListPerReel => false;

    /// <summary>Builds the reels and prepares the win display. Called once, when the board is on the stage and the pay lines are set.</summary>
    public virtual async Flow Init(SlotConfig slotConfigModel)
    {
        await SlotSettings.Init();
        if (Pools != null)
            await Pools.Init();
        await CreateGroups();
        SetSlotResult(slotConfigModel.DefaultSymbols);
        await NextFrame;
        await InitWinDisplay(slotConfigModel);
    }

    public void Clear() => SlotSettings.Clear();

    /// <summary>Sets the strips that the server uses. From then on, a turning reel only shows symbols that can also land on it.</summary>
    /// <param name="free">The strips of free spins. Null if they are the same.</param>
    public void SetStrips(int[][] paid, int[][]? free = null)
    {
        paidStrips = paid;
        freeStrips = free ?? paid;
    }

    /// <summary>Shows these faces on all reels immediately, without a spin. Most boards throw if a face is missing or unknown.</summary>
    public virtual void SetSlotResult(IReadOnlyList<IReadOnlyList<CellResult>> defaultSymbols) =>
        SlotGroups.ForEach(reel => reel.SetDefaultSymbols(FacesFor(reel, defaultSymbols)));

    /// <summary>Returns the reel that shows a position. Throws if the board has no such cell, such as a missing row of a short column.</summary>
    public Reel ReelAt(int position)
    {
        if (!SlotSettings.Has(position))
            throw new ArgumentOutOfRangeException(nameof(position), position, "The board has no cell at this position");
        var (row, column) = Math.DivRem(position, SlotSettings.SlotColumn);
        return SlotGroupsDict[column][SlotSettings.TableType == TableType.Table ? row : 0];
    }

    /// <summary>Returns the cell at a position. While its reel turns, this is the cell of the previous stop.</summary>
    public virtual ReelCell GetSlotSymbolByPosition(int position) => ReelAt(position).ResultSymbols[RowOnReel(position)];

    public virtual T? GetSlotSymbolByPosition<T>(int position) where T : ReelCell => GetSlotSymbolByPosition(position) as T;

    /// <summary>Returns the point on the stage where the cell of a position rests, also while its reel turns.</summary>
    public Vector2 GetSlotSymbolStaticPosition(int position) => ReelAt(position).PlaceOfRow(RowOnReel(position));

    protected virtual Flow CreateGroups()
    {
        var tables = TablesTransform.Count > 0 ? TablesTransform : BoardLayout.Even(SlotSettings, Size, TableAlignment);
        foreach (var place in BoardLayout.Places(SlotSettings, tables))
        {
            var reel = SlotSettings.SlotGroupTemplate();
            reel.Init(this, SlotGroups.Count, place);
            SlotGroups.Add(reel);
            Add(reel);
        }
        foreach (var column in SlotGroups.OrderBy(reel => reel.Column).ThenBy(reel => reel.FirstRow).GroupBy(reel => reel.Column))
            SlotGroupsDict[column.Key] = [.. column];
        return Flow.Done;
    }

    protected virtual Flow InitWinDisplay(SlotConfig slotConfigModel) => WinController.Init(slotConfigModel);

    private int RowOnReel(int position) => position / SlotSettings.SlotColumn - ReelAt(position).FirstRow;

    /// <summary>Returns the reel's list, or an empty one if it is missing, since the reel has to land in any case.</summary>
    private IReadOnlyList<CellResult> ListFor(Reel reel, IReadOnlyList<IReadOnlyList<CellResult>> lists) =>
        lists.ElementAtOrDefault(HasListPerReel ? reel.SlotIndex : reel.Column) ?? [];

    /// <summary>Returns the faces for a reel: a whole list, or if every cell is a reel, the reel's part of its column's list.</summary>
    /// <param name="outer">How many faces from just outside the window the reel gets, in addition to those of its rows.</param>
    private IReadOnlyList<CellResult> FacesFor(Reel reel, IReadOnlyList<IReadOnlyList<CellResult>> lists, int outer = 0) =>
        SlotSettings.TableType == TableType.Table && !HasListPerReel
            ? [.. ListFor(reel, lists).Skip(reel.FirstRow).Take(reel.Rows + outer)]
            : ListFor(reel, lists);
}
