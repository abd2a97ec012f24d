using Slot.Reels;
using SlotMachine.Core.SM;
using SlotMachine.Core.SM15;
using SlotMachine.Core.SM6;
using SlotMachine.Core.SM9;
using SlotMachine.Core.SM9.WinSymb.SlotLine;
using static Gallery.Reels.PlainFaces;

namespace Gallery.Reels;

public sealed class PlainLinePage()
    : VariantPage<SM9_Controller>("A grid", "SM9: equal reels stop from left to right, and a line runs through the win.")
{
    private static readonly int[] Line = [0, 6, 12, 8, 4];

    protected override float[] Moments => [0, 0.12f, 0.5f, 1.3f, 1.5f, 2.5f];

    protected override SM9_Controller CreateBoard() => new Grid(new()
    {
        SlotRow = 3,
        SlotColumn = 5,
        Symbols = Table(AllStones),
        SlotGroupTemplate = () => new SM9_SlotGroup(),
        SlotGroupSettings = Strip(() => new SM9_SlotSymbol()),
        LineWinSetting = new() { RandomRadius = 0.1f },
    });

    protected override async Flow Play()
    {
        await Spin(Result("130 412 351 014 125", Line));
        var line = new SM9_WinLineBehaviour { Order = BoardOrder.Lines };
        Board.Add(line);
        line.Spawn(Board, PlainLooks.Gold, Board.SlotSettings.LineWinSetting, [.. Line.Select(Board.GetSlotSymbolByPosition)]);
        await GameSeconds(1);
        line.Destroy();
    }

    private sealed class Grid(BoardSettings settings) : SM9_Controller(settings, null, new PlainWins());
}

public sealed class OneByOnePage()
    : VariantPage<SM_Controller>("One by one", "SM6: each reel waits for the one before, and a star holds the next one back.")
{
    protected override float[] Moments => [0.5f, 1.6f, 2.7f, 3.7f, 4.3f, 5];

    protected override SM_Controller CreateBoard() => new Grid(new()
    {
        SlotRow = 3,
        SlotColumn = 5,
        Symbols = Table([.. AllStones, Star]),
        SlotGroupTemplate = () => new SM6_SlotGroup { fx_FreeSpinReel = PlainLooks.Light(new(Side, 3 * Side)) },
        SlotGroupSettings = Strip(),
    });

    protected override Flow Play()
    {
        Board.SlotGroups.ForEach(reel => ((SM6_SlotGroup)reel).ActivateFreeSpinReel(false));
        return Spin(Result("130 462 356 614 125"));
    }

    private sealed class Grid(BoardSettings settings) : SM_Controller(settings, null, new PlainWins())
    {
        protected override void PlanStops(StopPlan plan)
        {
            plan.IsOneByOne = true;
            foreach (var stop in plan.Stops)
            {
                stop.Delay = SpinIntervalPerGroup;
                if (stop.Count(Star) == 0)
                    continue;
                stop.After = () => ((SM6_SlotGroup)stop.Reel).ActivateFreeSpinReel(true);
                stop.Hold = 0.9f;
            }
        }
    }
}

public sealed class SlidingStarPage()
    : VariantPage<SM15_Controller>("Resting places", "SM15: a star slides to its new row while the reels turn.")
{
    private readonly Box star = new(PlainLooks.Pink, corner: 14)
    {
        Size = new(Side - 6),
        Order = BoardOrder.HeldWilds,
        Children = [new Image(Paint(Star))],
    };

    protected override CellResult[][] FirstFaces => Faces("0123 3450 2041 1532 4205");

    protected override float[] Moments => [0, 0.3f, 0.5f, 0.8f, 1.4f, 2];

    protected override SM15_Controller CreateBoard() => new Grid(new()
    {
        SlotRow = 4,
        SlotColumn = 5,
        Symbols = Table(AllStones),
        SlotGroupTemplate = () => new SM15_SlotGroup(),
        SlotGroupSettings = Strip(() => new SM15_SlotSymbol()),
    })
    {
        Children = [star],
    };

    protected override Flow Play()
    {
        star.WorldPosition = Board.GetSlotSymbolStaticPosition(2);
        return Flow.All(Spin(Result("1302 4125 3512 0143 1250")), SlideTo(17));
    }

    private async Flow SlideTo(int position)
    {
        await GameSeconds(0.2f);
        await star.FlyTo(Board.GetSlotSymbolStaticPosition(position), GameSeconds(0.8f), Ease.InOutSine);
    }

    private sealed class Grid(BoardSettings settings) : SM15_Controller(settings, null, new PlainWins());
}
