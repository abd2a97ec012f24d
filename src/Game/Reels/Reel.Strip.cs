namespace Slot.Reels;

// The cells always stand on the places at which they rest. What moves is the node that holds them.
public abstract partial class Reel
{
    private readonly Node window;

    protected Reel(ReelProfile profile)
    {
        (Profile, Motion) = (profile, new(profile));
        Add(window = new Node { Clips = true, Children = [TileGroup] });
    }

    /// <summary>Stands behind the strip, and is made as large as the reel.</summary>
    public Sprite? Foreground { get; init; }

    /// <summary>Off, it is drawn in the order of its board.</summary>
    public bool IsHasSortGroup { get; init; } = true;

    public int SlotIndex { get; private set; }

    /// <summary>The strip, bottom to top.</summary>
    public List<ReelCell> Symbols { get; } = [];

    /// <summary>The cells in the window, top row first. Emptied when a spin starts.</summary>
    public List<ReelCell> ResultSymbols { get; } = [];

    protected ReelProfile Profile { get; }

    protected StripMotion Motion { get; }

    protected Node TileGroup { get; } = new();

    protected Board Board { get; private set; } = null!;

    protected int Rows { get; private set; }

    protected float SymbolHeight => Size.Y / Rows;

    private ReelSettings Settings => Board.SlotSettings.SlotGroupSettings;

    private SymbolTable SymbolTable => Board.SlotSettings.Symbols;

    /// <summary>Builds the strip. It has to be called before the reel's first frame.</summary>
    public virtual void Init(Board controller, int index, float slotGroupWidth, float slotGroupHeight, IReadOnlyList<CellResult> defaultSymbol)
    {
        (Board, SlotIndex, Rows, Size) = (controller, index, controller.SlotSettings.SlotRow, new(slotGroupWidth, slotGroupHeight));
        if (IsHasSortGroup)
            SetSortingGroup(GetDefaultSortingGroupOrder());
        if (Foreground != null)
            Add(new Image(Foreground) { Size = Size, Order = -1 });

        // Only the upper and lower edges cut: a face's shadow may reach its neighbour.
        window.Size = new(2 * slotGroupWidth, slotGroupHeight * (100 - Settings.GroupHeightPaddingPercent) / 100);
        CreateSymbols(defaultSymbol);
    }

    public void SetSortingGroup(int index) => Order = index;

    public int GetDefaultSortingGroupOrder() => Settings.DefaultSortOrder + SlotIndex;

    public void HideWinSymbols() => ResultSymbols.ForEach(static cell => cell.ReleaseWinObject());

    protected virtual void CreateSymbols(IReadOnlyList<CellResult> defaultSymbols)
    {
        for (int i = 0; i < Rows + Profile.HiddenCells; i++)
        {
            var cell = Settings.SlotSymbolTemplate();
            TileGroup.Add(cell);
            Symbols.Add(cell);
            cell.Init(Board, new(Size.X, SymbolHeight));
            if (i >= 1 && i <= Rows)
            {
                var face = defaultSymbols[Rows - i];
                cell.ShowFace(SymbolTable.SymbolsDict[face.Id], face);
                ResultSymbols.Insert(0, cell);
            }
            else
                ShowRandom(cell);
        }
        SeatCells();
    }

    protected virtual SymbolDef GetRandomSymbol(SymbolTable symbols) => symbols.GetRandomSymbol();

    private void ShowRandom(ReelCell cell) => cell.ShowFace(GetRandomSymbol(SymbolTable), null);

    /// <summary>The first one just below the window.</summary>
    private void SeatCells()
    {
        for (int i = 0; i < Symbols.Count; i++)
            Symbols[i].Y = (i - 0.5f) * SymbolHeight - Size.Y / 2;
    }
}
