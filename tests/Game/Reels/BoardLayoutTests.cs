using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM13;
using SlotMachine.Core.SM14;
using SlotMachine.Core.SM8;

namespace Slot.Tests.Reels;

public sealed class BoardLayoutTests : VariantTest
{
    private const string Diamond = "012 3456 01234 5601 234";

    [Theory]
    [InlineData(TableAlignment.Top, 200)]
    [InlineData(TableAlignment.Center, 100)]
    [InlineData(TableAlignment.Bottom, 0)]
    public void ShortColumns_AreAlignedAndLackLastRows(TableAlignment alignment, float topOfFirst)
    {
        Build(new Plain(Settings(Variants["SM3"], Diamond)) { TableAlignment = alignment }, Diamond);
        Assert.Equal(new(-200, topOfFirst), Vector2.Round(Board.GetSlotSymbolStaticPosition(0)));
        Assert.Equal(new(0, -200), Vector2.Round(Board.GetSlotSymbolStaticPosition(22)));
        Assert.All([-1, 15, 19, 21, 25], position => Assert.Throws<ArgumentOutOfRangeException>(() => Board.GetSlotSymbolByPosition(position)));
    }

    [Fact]
    public void UnorderedTableCells_AreFoundByRowAndColumn()
    {
        var settings = Settings(() => new SM13_SlotGroup { SizeOffset = new(4, 6) }, "01 23", TableType.Table);
        var board = new Measured(settings) { TablesTransform = [Table(1, 1), Table(1, 0), Table(0, 1), Table(0, 0)], X = 10, Scale = 2 };
        Build(board, "01 23");
        Start();
        Advance(1);

        Assert.Equal(new(10 + 2 * 80, 2 * -90), board.GetSlotSymbolStaticPosition(3));
        Assert.Equal((new(10, 2 * -90), new(54, 66)), board.GetSizeOfSlotGroup(2));
        Assert.Equal(default, board.GetSizeOfSlotGroup(-1));
        Assert.Equal(1, board.GetSlotSymbolByPosition(2).Reel.SlotIndex);
        Headless.Finish(Assign("45 60"));
        Assert.Equal("45 60", ShownSymbols);
    }

    [Fact]
    public void DuplicateCell_Throws()
    {
        var board = new Plain(Settings(Variants["SM4"], "01", TableType.Table)) { TablesTransform = [Table(0, 0), Table(0, 0)] };
        Assert.Throws<InvalidOperationException>(() => Build(board, "01"));
    }

    [Fact]
    public void ListingSymbols_ReturnsThemReelByReel()
    {
        var board = new Listed(Settings(Variants["SM14"], "012 345"));
        Build(board, "012 345");
        Assert.Equal([0, 1, 2, 3, 4, 5], board.GetListSymbol().Select(cell => cell.Symbol.Id));
    }

    [Fact]
    public void SM8Result_ListsBottomRowFirstButFixedResultTopRow()
    {
        Build(() => new SM8_SlotGroup(), "000");
        Start();
        Headless.Finish(Board.AssignSlotResult(new(Faces("123"), new())));
        Assert.Equal("321", ShownSymbols);
        Start();
        Headless.Finish(Board.AssignFixedSlotResult(new(Faces("41235"), new())));
        Assert.Equal([5, 3, 2, 1, 4], Board.SlotGroups[0].Symbols.Select(cell => cell.Symbol.Id));
    }

    [Fact]
    public void HeldCell_KeepsItsSymbolInNextSpins()
    {
        string Thirty(char face) => string.Join(' ', Enumerable.Repeat(new string(face, 6), 5));
        Build("SM13", Thirty('0'), TableType.Table);
        Assert.All(Board.SlotGroups, reel => Assert.InRange(reel.Order, BoardOrder.Reels, BoardOrder.Frame - 1));
        Start();
        Board.ReelAt(7).IsHeld = true;
        Headless.Finish(Assign(Thirty('1')));

        Start();
        var landing = Assign(Thirty('2'));
        Assert.Equal([7], Board.SlotGroups.Where(reel => reel.SpinState == SpinState.Idle).Select(reel => reel.SlotIndex));
        Headless.Finish(landing);
        Assert.Equal("222222 222222 212222 222222 222222", ShownSymbols);

        Board.SlotGroups.ForEach(reel => reel.IsHeld = true);
        Start();
        Headless.Finish(Board.AssignFixedSlotResult(new(Faces(Thirty('3')), new())), atMost: 0.1f);
        Board.SetSlotResult(Faces(Thirty('4')));
        Assert.Equal(Thirty('4'), ShownSymbols);
    }

    [Fact]
    public void CellsWithOwnSymbolLists_StartInTurnAndLandOnResult()
    {
        Build(new ListPerCell(Settings(Variants["SM"], "00 00", TableType.Table)), "0 1 2 3");
        Board.StartSpin(Faces("0123 0123 0123 0123"), isAutoSpin: false, isFreeSpin: false);
        Advance(0.7f);
        Assert.Equal([true, true, false, false], Board.SlotGroups.Select(reel => reel.CanStop));
        Board.SlotGroups[1].StopImmediately();
        Assert.Equal(1, Board.GetSlotSymbolByPosition(1).Symbol.Id);

        Headless.Finish(Board.AssignFixedSlotResult(new(Faces("0300000 0400000 0500000 0600000"), new())));
        Advance(2);
        Assert.True(Board.AreReelsAtRest);
        Assert.Equal("35 46", ShownSymbols);
    }

    private static TableTransform Table(int row, int column) => new(row, column, Size: new(50, 60), Position: new(80 * column, -90 * row));

    private sealed class Plain(BoardSettings settings) : Board(settings, null, null);

    private sealed class Measured(BoardSettings settings) : SM13_Controller(settings, null, null);

    private sealed class Listed(BoardSettings settings) : SM14_Controller(settings, null);

    private sealed class ListPerCell(BoardSettings settings) : SM_Controller(settings, null, null)
    {
        protected override bool HasListPerReel => true;

        protected override float StartDelay(Reel reel) => 0.5f * reel.SlotIndex;
    }
}
