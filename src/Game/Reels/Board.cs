namespace Slot.Reels;

/// <summary>The reels side by side, across the board's own rectangle, and the display of their wins.</summary>
public abstract partial class Board : Node
{
    private readonly PoolSettings? poolSettings;

    /// <param name="pools">For a machine that pools its effects.</param>
    protected Board(BoardSettings settings, PoolSettings? pools, WinDisplay wins)
    {
        (SlotSettings, poolSettings) = (settings, pools);
        pools?.Scene = this;
        Add(WinController = wins);
    }

    public BoardSettings SlotSettings { get; }

    public WinDisplay WinController { get; }

    /// <summary>Left to right.</summary>
    public List<Reel> SlotGroups { get; } = [];

    /// <summary>As all places on the board, counted from its middle.</summary>
    public float LeftEdgeX => -Size.X / 2;

    public float RightEdgeX => Size.X / 2;

    /// <summary>Once, on the stage, and after the pay lines have been filled in.</summary>
    public virtual async Flow Init(SlotConfig slotConfigModel)
    {
        await SlotSettings.Init();
        if (poolSettings != null)
            await poolSettings.Init();
        await CreateGroups(slotConfigModel.DefaultSymbols);
        await NextFrame;
        await WinController.Init(slotConfigModel);
    }

    public void Clear() => SlotSettings.Clear();

    /// <summary>While the reels rest.</summary>
    public virtual ReelCell GetSlotSymbolByPosition(int position) =>
        SlotGroups[position % SlotSettings.SlotColumn].ResultSymbols[position / SlotSettings.SlotColumn];

    public virtual T? GetSlotSymbolByPosition<T>(int position) where T : ReelCell => GetSlotSymbolByPosition(position) as T;

    protected virtual Flow CreateGroups(IReadOnlyList<IReadOnlyList<CellResult>> defaultSymbols)
    {
        float width = Size.X / SlotSettings.SlotColumn;
        for (int i = 0; i < SlotSettings.SlotColumn; i++)
        {
            var reel = SlotSettings.SlotGroupTemplate();
            reel.X = LeftEdgeX + width * (i + 0.5f);
            reel.Init(this, i, width, Size.Y, defaultSymbols[i]);
            SlotGroups.Add(reel);
            Add(reel);
        }
        return Flow.All();
    }
}
