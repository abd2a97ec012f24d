using Slot.Kit;
using Slot.Reels;
using SlotMachine.Core.SM10;
using SlotMachine.Core.SM10.SO.Settings;
using SlotMachine.Core.SM16;
using SlotMachine.Core.SM16.SO.Settings;
using SlotMachine.Core.SM3;
using SlotMachine.Core.SM4;
using SlotMachine.Core.SM9;

namespace Slot.Tests.Kit;

/// <summary>Checks that wins are shown on boards of all kinds, even without pay lines, puppets or a meter.</summary>
public sealed class LineCycleTests : StageTest
{
    private const int Plain = 0, Tall = 1;
    private const float Side = 100;

    private readonly LineCycle cycle = new();

    [Theory]
    [InlineData(typeof(SM3_SlotGroup), false, new[] { 3, 4, 5 }, 14)]
    [InlineData(typeof(SM4_SlotGroup), true, new[] { 3, 3, 3 }, 8)]
    [InlineData(typeof(SM10_SlotGroup), false, new[] { 3, 3, 3 }, 8)]
    [InlineData(typeof(SM16_SlotGroup), false, new[] { 4, 4, 4 }, 11)]
    public void EveryBoardType_CyclesWinLinesAndFliesSymbolEffectToTarget(Type reel, bool isReelPerCell, int[] rows, int lastCell)
    {
        var board = Land(reel, [.. rows.Select(count => new int[count])], isReelPerCell);
        LineWin[] wins = [new(0, [0, 1, 2]), new(0, [0, 4, lastCell])];
        Assert.True(cycle.Show(wins, new()).IsOver);
        foreach (int[] lit in (int[][])[[0, 1, 2, 4, lastCell], wins[0].Positions, wins[1].Positions, [0, 1, 2, 4, lastCell]])
        {
            Advance(1);
            Assert.Equal(
                lit.Select(position => Vector2.Round(board.GetSlotSymbolStaticPosition(position))).ToHashSet(),
                [.. Outlines(board).Select(outline => Vector2.Round(outline.WorldPosition))]);
            Assert.Equal(lit.Length, Outlines(board).Length);
            Advance(1);
        }

        var target = Show(new Node { Position = new(500, 400) });
        var flyer = board.GetSlotSymbolByPosition(lastCell).SpawnEffect<Flyer>(board.WinController);
        Vector2? arrivedAt = null;
        var flight = flyer.Launch(target, () => arrivedAt = Vector2.Round(flyer.FlyObject.WorldPosition));
        board.StartSpin(isAutoSpin: false, isFreeSpin: false);
        Headless.Finish(flight);
        Assert.InRange(Vector2.Distance(target.WorldPosition, arrivedAt!.Value), 0, 20);
        Assert.DoesNotContain(board.FindAll<WinEffect>(), effect => effect.IsLive);
    }

    [Theory]
    [InlineData(new[] { Tall, Tall, Plain }, new[] { 0, 1 }, 50)]
    [InlineData(new[] { Plain, Plain, Tall }, new[] { 2 }, -150)]
    public void TallSymbol_GetsOneFullHeightOutlineEvenIfCutOff(int[] column, int[] positions, float y)
    {
        var board = Land(typeof(SM9_SlotGroup), [column]);
        Assert.True(cycle.Show([new(0, positions)], new(), LinePace.Stay).IsOver);
        Advance(5);
        var outline = Assert.Single(Outlines(board));
        Assert.Equal((y, 2 * Side), (MathF.Round(outline.WorldPosition.Y), outline.Size.Y));
        cycle.Hide();
        Assert.Empty(Outlines(board));
    }

    private static WinOutline[] Outlines(Board board) => [.. board.FindAll<WinOutline>().Where(outline => outline.IsLive)];

    private Board Land(Type reel, int[][] columns, bool isReelPerCell = false)
    {
        CellResult[][] faces = [.. columns.Select(ids => ids.Select(id => new CellResult(id)).ToArray())];
        var board = Show(new WaysBoard(new()
        {
            SlotTables = [.. columns.Select(column => column.Length)],
            TableType = isReelPerCell ? TableType.Table : default,
            Symbols = new() { SymbolsDict = { [Plain] = new SM10_Symbol { Id = Plain }, [Tall] = new SM10_Symbol { Id = Tall, Height = 2 } } },
            SlotGroupTemplate = () => (Reel)Activator.CreateInstance(reel)!,
            SlotGroupSettings = new SM16_SlotGroupSettings { SlotSymbolTemplate = () => new Cell(), SpinSpeed = 14 * Side },
        }, cycle)
        {
            Size = Side * new Vector2(columns.Length, columns.Max(column => column.Length)),
        });
        Headless.Finish(board.Init(new() { DefaultSymbols = faces }));
        board.StartSpin(isAutoSpin: false, isFreeSpin: false);
        Advance(1);
        Headless.Finish(board.AssignSlotResult(new(faces, new())));
        return board;
    }

    private sealed class WaysBoard(BoardSettings settings, LineCycle cycle) : Board(settings, new WaysPools(), new Display(cycle));

    private sealed class Cell : AmountCell
    {
        public override void ShowWin(WinData winData) => this.ShowWinEffects();
    }

    private sealed class Spark() : Flyer(new(Waits: 0.5f, Flies: 1, Ease.OutCubic));

    private sealed class WaysPools : EffectPools
    {
        public WaysPools()
        {
            Add<WinOutline>();
            Add<Spark>();
        }
    }

    private sealed class Display : WinDisplay
    {
        private readonly LineCycle cycle;

        public Display(LineCycle cycle) => Add(this.cycle = cycle);

        public override Flow Init(SlotConfig slotConfigModel) => Flow.Done;

        public override void StartSpin() => cycle.Hide();

        protected override Flow Present(WinData winDataModel) => Flow.Done;
    }
}
