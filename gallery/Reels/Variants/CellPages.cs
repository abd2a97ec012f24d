using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM13;
using SlotMachine.Core.SM4;
using static Gallery.Reels.PlainFaces;

namespace Gallery.Reels;

public sealed class LateCellPage()
    : VariantPage<SM4_Controller>("A reel for each cell", "SM4: only the middle cell has a star, and it stops last.")
{
    private const int Middle = 7;

    protected override float[] Moments => [0, 0.12f, 0.5f, 1.25f, 1.7f, 2.5f];

    protected override SM4_Controller CreateBoard() => new Cells(new()
    {
        SlotTables = [3, 3, 3, 3, 3],
        TableType = TableType.Table,
        Symbols = Table([.. AllStones, Star]),
        SlotGroupTemplate = () => new CellReel(),
        SlotGroupSettings = Strip(() => new SM4_SlotSymbol()),
    });

    protected override Flow Play() => Spin(Result("130 432 361 034 125", 5, 6, Middle, 8));

    private sealed class Cells(BoardSettings settings) : SM4_Controller(settings, null, new PlainWins())
    {
        protected override float StopDelay(Reel reel) => reel == ReelAt(Middle) ? 1 : base.StopDelay(reel);
    }

    private sealed class CellReel : SM4_SlotGroup
    {
        protected override SymbolDef? GetDynamicSymbol() => SlotIndex == Middle ? base.GetDynamicSymbol() : SymbolTable.GetRandomSymbol(Star);

        protected override void Stopped() => StopSpinSfx();
    }
}

public sealed class HeldCellsPage()
    : VariantPage<SM13_Controller>("Thirty cells", "SM13: a coin that has landed is held, and the other cells spin again.")
{
    private const int Columns = 5, Rows = 6;

    private static readonly int[][] NewCoins = [[1, 7, 13, 15, 22, 29], [4, 11, 18, 25], [5, 12, 27]];

    private readonly Dictionary<int, Node> coins = [];

    protected override CellResult[][] FirstFaces => FacesWith([]);

    protected override float[] Moments => [0, 0.5f, 1.25f, 1.8f, 2.5f, 3.15f, 3.7f, 4.4f, 5.7f];

    protected override SM13_Controller CreateBoard() => new Cells(new()
    {
        SlotRow = Rows,
        SlotColumn = Columns,
        TableType = TableType.Table,
        Symbols = Table(Blank, Coin),
        SlotGroupTemplate = () => new SM13_SlotGroup { SizeOffset = new(-2) },
        SlotGroupSettings = PacedStrip(),
    });

    protected override async Flow Play()
    {
        Board.SlotGroups.ForEach(reel => reel.IsHeld = false);
        Board.SetSlotResult(FirstFaces);
        foreach (int[] landing in NewCoins)
        {
            await Spin(new(FacesWith([.. coins.Keys, .. landing]), new()));
            Array.ForEach(landing, Hold);
            await GameSeconds(0.4f);
        }
        await GameSeconds(1);
        foreach (var light in coins.Values)
            light.Destroy();
        coins.Clear();
    }

    private static CellResult[][] FacesWith(int[] coinPositions) =>
    [
        .. from column in Enumerable.Range(0, Columns)
           select Enumerable.Range(0, Rows).Select(row => row * Columns + column)
               .Select(position => coinPositions.Contains(position) ? new TextResult(Coin, $"{position % 9 + 1}K") : new TextResult(Blank))
               .ToArray<CellResult>(),
    ];

    private void Hold(int position)
    {
        Board.ReelAt(position).IsHeld = true;
        var (place, size) = Board.GetSizeOfSlotGroup(position);
        var light = coins[position] = PlainLooks.Light(size);
        light.Order = BoardOrder.Reels;
        Board.Add(light);
        light.WorldPosition = place;
    }

    private sealed class Cells(BoardSettings settings) : SM13_Controller(settings, null, new PlainWins());
}

public sealed class FixedCellsPage()
    : VariantPage<SM_Controller>("Fixed faces", "SM: each cell turns a strip of its own, and they start one after the other.")
{
    private const int Cells = 9;

    protected override CellResult[][] FirstFaces => [.. Enumerable.Range(0, Cells).Select(cell => new[] { Face(cell, coins: [4]) })];

    protected override float[] Moments => [0, 0.25f, 0.45f, 0.8f, 1.25f, 2];

    protected override SM_Controller CreateBoard() => new Grid(new()
    {
        SlotRow = 3,
        SlotColumn = 3,
        TableType = TableType.Table,
        Symbols = Table(Blank, Coin),
        SlotGroupTemplate = () => new SM_SlotGroup(),
        SlotGroupSettings = Strip(() => new SM_SlotSymbol(PlainLooks.ValueLabel())),
    });

    protected override async Flow Play()
    {
        Board.ReelAt(4).IsHeld = true;
        Board.StartSpin([.. Enumerable.Range(0, Cells).Select(_ => Faces("7887887")[0])], isAutoSpin: false, isFreeSpin: false);
        await GameSeconds(ResponseSeconds);
        await Board.AssignFixedSlotResult(new([.. Enumerable.Range(0, Cells).Select(LandingStrip)], new()));

        static CellResult[] LandingStrip(int cell) => [new(Coin), Face(cell, coins: [2, 4, 6]), .. Faces("8788")[0]];
    }

    private static CellResult Face(int cell, int[] coins) => coins.Contains(cell) ? new AmountResult(Coin, 1000 * cell) : new CellResult(Blank);

    private sealed class Grid(BoardSettings settings) : SM_Controller(settings, null, new PlainWins())
    {
        protected override bool HasListPerReel => true;

        protected override float StartDelay(Reel reel) => 0.04f * (reel.Column * SlotSettings.SlotRow + reel.FirstRow);
    }
}
