namespace Slot.Reels;

// The cells always stand on the places at which they rest. What moves is the node that holds them.
public abstract partial class Reel
{
    private readonly Node window;

    protected Reel() => Add(window = new Node { Clips = true, Children = [TileGroup] });

    /// <summary>Stands behind the strip, and is made as large as the reel.</summary>
    public Sprite? Foreground { get; init; }

    /// <summary>Off, it is drawn in the order of its board.</summary>
    public bool IsHasSortGroup { get; init; } = true;

    /// <summary>The reel's place among those of its board.</summary>
    public int SlotIndex { get; private set; }

    public int Column { get; private set; }

    /// <summary>The board's row that it shows on top: 0, unless every cell is a reel.</summary>
    public int FirstRow { get; private set; }

    public int Rows { get; private set; }

    /// <summary>The strip, bottom to top.</summary>
    public List<ReelCell> Symbols { get; } = [];

    /// <summary>The cells in the window, top row first. While the reel turns, those that stood there last.</summary>
    public List<ReelCell> ResultSymbols { get; } = [];

    protected ReelProfile Profile { get; private set; } = null!;

    protected StripMotion Motion { get; private set; } = null!;

    protected Node TileGroup { get; } = new();

    protected Board Board { get; private set; } = null!;

    protected ReelSettings Settings => Board.SlotSettings.SlotGroupSettings;

    protected SymbolTable SymbolTable => Board.SlotSettings.Symbols;

    protected float SymbolHeight => Size.Y / Rows;

    protected virtual float WindowHeight => Size.Y * (100 - Settings.GroupHeightPaddingPercent) / 100;

    protected virtual Vector2 ForegroundSize => Size;

    /// <summary>The bottom row's place in <see cref="Symbols"/>.</summary>
    private int BottomRowIndex => Math.Min(Profile.HiddenCells, 1);

    /// <summary>Builds the strip. Its faces come with <see cref="SetDefaultSymbols"/>.</summary>
    public virtual void Init(Board controller, int index, ReelPlace place)
    {
        Board = controller;
        SlotIndex = index;
        Column = place.Column;
        FirstRow = place.FirstRow;
        Rows = place.Rows;
        Size = place.Size;
        Position = place.Position;
        Profile = CreateProfile();
        Motion = new(Profile);
        if (IsHasSortGroup)
            SetSortingGroup(GetDefaultSortingGroupOrder());
        if (Foreground != null)
            Add(new Image(Foreground) { Size = ForegroundSize, Order = -1 });

        // Only the upper and lower edges cut: a face's shadow may reach its neighbour.
        window.Size = new(2 * Size.X, WindowHeight);
        CreateSymbols();
    }

    public void SetSortingGroup(int index) => Order = index;

    /// <summary>By column, so that even a board of thirty reels stays below its frame.</summary>
    public int GetDefaultSortingGroupOrder() => Settings.DefaultSortOrder + Column;

    public void HideWinSymbols() => Symbols.ForEach(static cell => cell.ReleaseWinObject());

    /// <summary>Where on the stage one of its rows lies, counted from its top one.</summary>
    public Vector2 PlaceOfRow(int row) => OnStage(SeatOf(BottomRowIndex + Rows - 1 - row));

    internal Vector2 RestingPlaceOf(ReelCell cell) => OnStage(SeatOf(Symbols.IndexOf(cell)) - Motion.Rest * SymbolHeight);

    /// <summary>Called once, when the reel knows its board.</summary>
    protected abstract ReelProfile CreateProfile();

    protected virtual ReelCell CreateCell() => Settings.SlotSymbolTemplate();

    protected virtual void CreateSymbols()
    {
        for (int i = 0; i < Rows + Profile.HiddenCells; i++)
        {
            var cell = CreateCell();
            TileGroup.Add(cell);
            Symbols.Add(cell);
            cell.Init(Board, new(Size.X, SymbolHeight));
        }
        SeatCells();
        ListResultCells();
    }

    /// <summary>For an effect on the reel, which is switched on later.</summary>
    protected Node? AddHidden(Node? effect)
    {
        if (effect == null)
            return null;
        effect.Active = false;
        Add(effect);
        return effect;
    }

    /// <summary>The height at which a cell of the strip rests.</summary>
    protected float SeatOf(int index) => (index - BottomRowIndex + 0.5f) * SymbolHeight - Size.Y / 2;

    protected void SeatCells()
    {
        for (int i = 0; i < Symbols.Count; i++)
            Symbols[i].Y = SeatOf(i);
    }

    private void ListResultCells()
    {
        ResultSymbols.Clear();
        for (int i = BottomRowIndex + Rows - 1; i >= BottomRowIndex; i--)
            ResultSymbols.Add(Symbols[i]);
    }

    private Vector2 OnStage(float y) => PointOnStage(Pivot + new Vector2(0, y / Size.Y));
}
