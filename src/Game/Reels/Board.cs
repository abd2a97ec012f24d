namespace Slot.Reels;

/// <summary>The reels within the board's own rectangle, and the display of their wins.</summary>
public abstract partial class Board : Node, IReels
{
    private int[][]? paidStrips, freeStrips;

    /// <param name="pools">For a machine that pools its effects.</param>
    /// <param name="wins">Without one, the board shows no wins.</param>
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

    /// <summary>The rectangle of each reel. Without any, cells of one size fill the board.</summary>
    public IReadOnlyList<TableTransform> TablesTransform { get; init; } = [];

    /// <summary>For a board without <see cref="TablesTransform"/>.</summary>
    public TableAlignment TableAlignment { get; init; }

    /// <summary>The whole board, with its numbers of rows and columns.</summary>
    public TableTransform TableParentTransform => new(SlotSettings.SlotRow, SlotSettings.SlotColumn, Size, default);

    /// <summary>In the order of <see cref="TablesTransform"/>; else left to right, and row by row where every cell is a reel.</summary>
    public List<Reel> SlotGroups { get; } = [];

    /// <summary>The reels of each column, top one first.</summary>
    public Dictionary<int, List<Reel>> SlotGroupsDict { get; } = [];

    /// <summary>As all places on the board, counted from its middle.</summary>
    public float LeftEdgeX => -Size.X / 2;

    public float RightEdgeX => Size.X / 2;

    /// <summary>For each column, the ids that it can land on in this spin. Null until they are told.</summary>
    internal int[][]? Strips => IsFreeSpin ? freeStrips : paidStrips;

    /// <summary>Results and fixed faces come as one list for each reel, in place of one for each column.</summary>
    protected virtual bool HasListPerReel => false;

    /// <summary>Once, on the stage, and after the pay lines have been filled in.</summary>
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

    /// <summary>From now on the passing faces come from the strips that the server turns, so none teases that cannot land there.</summary>
    public void SetStrips(int[][] paid, int[][]? free = null)
    {
        paidStrips = paid;
        freeStrips = free ?? paid;
    }

    /// <summary>Lets all reels rest on these faces at once, held ones too.</summary>
    public virtual void SetSlotResult(IReadOnlyList<IReadOnlyList<CellResult>> defaultSymbols) =>
        SlotGroups.ForEach(reel => reel.SetDefaultSymbols(FacesFor(reel, defaultSymbols)));

    /// <summary>The reel that shows a position. Where columns differ in length, not every position has one.</summary>
    public Reel ReelAt(int position)
    {
        if (!SlotSettings.Has(position))
            throw new ArgumentOutOfRangeException(nameof(position), position, "The board has no such cell");
        var (row, column) = Math.DivRem(position, SlotSettings.SlotColumn);
        return SlotGroupsDict[column][SlotSettings.TableType == TableType.Table ? row : 0];
    }

    /// <summary>While its reel turns, this is the cell that stood there last.</summary>
    public virtual ReelCell GetSlotSymbolByPosition(int position) => ReelAt(position).ResultSymbols[RowOnReel(position)];

    public virtual T? GetSlotSymbolByPosition<T>(int position) where T : ReelCell => GetSlotSymbolByPosition(position) as T;

    /// <summary>Where on the stage a position lies, whatever the reels are doing.</summary>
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

    /// <summary>An empty list for one that is missing: its reel has to land all the same.</summary>
    private IReadOnlyList<CellResult> ListFor(Reel reel, IReadOnlyList<IReadOnlyList<CellResult>> lists) =>
        lists.ElementAtOrDefault(HasListPerReel ? reel.SlotIndex : reel.Column) ?? [];

    /// <summary>A reel's share of its list, with as many faces around it as the list has around its rows.</summary>
    private IReadOnlyList<CellResult> FacesFor(Reel reel, IReadOnlyList<IReadOnlyList<CellResult>> lists, int outer = 0) =>
        SlotSettings.TableType == TableType.Table && !HasListPerReel
            ? [.. ListFor(reel, lists).Skip(reel.FirstRow).Take(reel.Rows + outer)]
            : ListFor(reel, lists);
}
