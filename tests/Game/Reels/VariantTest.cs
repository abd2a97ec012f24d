using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM10;
using SlotMachine.Core.SM10.SO.Settings;
using SlotMachine.Core.SM11;
using SlotMachine.Core.SM13;
using SlotMachine.Core.SM14;
using SlotMachine.Core.SM15;
using SlotMachine.Core.SM16;
using SlotMachine.Core.SM3;
using SlotMachine.Core.SM4;
using SlotMachine.Core.SM5;
using SlotMachine.Core.SM6;
using SlotMachine.Core.SM8;
using SlotMachine.Core.SM9;

namespace Slot.Tests.Reels;

/// <summary>
/// Base class for tests with a board without pictures, made of any variant's reels. Its symbols are written as "012 345": a word for each column,
/// from the top, and a digit for each id.
/// </summary>
public abstract class VariantTest : StageTest
{
    protected const int Star = 7, Placeholder = 8, Tall = 9;
    protected const float Side = 100;

    protected static readonly Dictionary<string, Func<Reel>> Variants = new()
    {
        ["SM"] = () => new SM_SlotGroup(), ["SM3"] = () => new SM3_SlotGroup(), ["SM4"] = () => new SM4_SlotGroup(),
        ["SM5"] = () => new SM5_SlotGroup(), ["SM6"] = () => new SM6_SlotGroup(), ["SM8"] = () => new SM8_SlotGroup(),
        ["SM9"] = () => new SM9_SlotGroup(), ["SM10"] = () => new SM10_SlotGroup(), ["SM11"] = () => new SM11_SlotGroup(),
        ["SM13"] = () => new SM13_SlotGroup(), ["SM14"] = () => new SM14_SlotGroup(), ["SM15"] = () => new SM15_SlotGroup(),
        ["SM16"] = () => new SM16_SlotGroup(),
    };

    protected Board Board { get; private set; } = null!;

    protected Action<StopPlan>? Plan { get; set; }

    protected bool CellsFail { get; set; }

    /// <summary>The symbols that the board finds at its positions, written as "012 345".</summary>
    protected string ShownSymbols => string.Join(' ',
        from position in Board.SlotSettings.Positions
        group Board.GetSlotSymbolByPosition(position).Symbol.Id by position % Board.SlotSettings.SlotColumn into column
        select string.Concat(column));

    protected static CellResult[][] Faces(string columns) =>
        [.. columns.Split(' ').Select(column => column.Select(digit => new CellResult(digit - '0')).ToArray())];

    protected void Build(string variant, string faces, TableType type = TableType.Column, float speed = 14) =>
        Build(Variants[variant], faces, type, speed);

    protected void Build(Func<Reel> reel, string faces, TableType type = TableType.Column, float speed = 14)
    {
        var settings = Settings(reel, faces, type, speed);
        Build(reel() is CascadeReel ? new Cascade(settings) : new Planned(settings, this), faces);
    }

    protected void Build(Board board, string faces)
    {
        board.Size = Side * new Vector2(board.SlotSettings.SlotColumn, board.SlotSettings.SlotRow);
        Board = Show(board);
        Headless.Finish(Board.Init(new() { DefaultSymbols = InVariantOrder(faces) }));
    }

    protected BoardSettings Settings(Func<Reel> reel, string faces, TableType type = TableType.Column, float speed = 14)
    {
        var table = new SymbolTable();
        bool hasTall = type == TableType.Column && reel() is not CascadeReel;
        for (int id = 0; id <= Tall; id++)
            table.SymbolsDict[id] = new SM10_Symbol { Id = id, IsRandom = id == Placeholder, Height = id == Tall && hasTall ? 2 : 1 };
        return new()
        {
            SlotTables = [.. faces.Split(' ').Select(column => column.Length)],
            TableType = type,
            Symbols = table,
            SlotGroupTemplate = reel,
            SlotGroupSettings = reel() is CascadeReel
                ? new CascadeSettings { SlotSymbolTemplate = NewCell, SpinSpeed = speed * Side, SpinGroupDelay = 0.2f, SpinDelayDistanceBetween = 40 }
                : new PacedReelSettings { SlotSymbolTemplate = NewCell, SpinSpeed = speed * Side, FastSpinSpeed = 2 * speed * Side },
        };

        ReelCell NewCell() => new Cell(this);
    }

    protected void Start() => Board.StartSpin(isAutoSpin: false, isFreeSpin: false);

    protected Flow Assign(string faces) => Board.AssignSlotResult(new(InVariantOrder(faces), new()));

    protected void Spin(string faces)
    {
        Start();
        Advance(0.5f);
        Headless.Finish(Assign(faces));
        Advance(0.5f);
    }

    protected void AssertCellsInPlace() => Assert.All(Board.SlotSettings.Positions, position =>
    {
        var offset = Board.GetSlotSymbolStaticPosition(position) - Board.GetSlotSymbolByPosition(position).WorldPosition;
        Assert.InRange(offset.Length(), 0, 0.01);
    });

    private CellResult[][] InVariantOrder(string faces) =>
        Board.SlotSettings is { TableType: TableType.Column } settings && settings.SlotGroupTemplate() is SM8_SlotGroup
            ? [.. Faces(faces).Select(column => Enumerable.Reverse(column).ToArray())]
            : Faces(faces);

    protected sealed class Cell(VariantTest test) : AmountCell
    {
        public int Stops { get; private set; }

        public override void SpinStopped() => Stops++;

        public override void SetTextValue(LargeNumber value) => ThrowIfCellsFail();

        public override void Land() => ThrowIfCellsFail();

        private void ThrowIfCellsFail()
        {
            if (test.CellsFail)
                throw new InvalidOperationException("A cell fails");
        }
    }

    private sealed class Planned(BoardSettings settings, VariantTest test) : PacedBoard(settings, null, null)
    {
        protected override void PlanStops(StopPlan plan) => test.Plan?.Invoke(plan);
    }

    private sealed class Cascade(BoardSettings settings) : CascadeBoard(settings, null, null);
}
