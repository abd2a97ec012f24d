using Slot.Glacemint.SlotMachine;
using Slot.Reels;
using SlotMachine.Core.SM11;
using SlotMachine.Core.SM8;
using static Gallery.Reels.PlainFaces;

namespace Gallery.Reels;

public sealed class TallSymbolPage()
    : VariantPage<SM8_Controller>("A tall symbol", "SM8: one picture over two cells, whole or cut off by either edge.")
{
    /// <summary>The symbols that the board shows at first. In this variant, each column begins at the bottom.</summary>
    protected override CellResult[][] FirstFaces => Faces("9123 3990 2049 9932 4205");

    protected override float[] Moments => [0, 0.22f, 0.3f, 0.6f, 1.25f, 1.4f, 1.55f, 1.7f, 2.3f];

    protected override SM8_Controller CreateBoard() => new Columns(new()
    {
        SlotTables = [4, 4, 4, 4, 4],
        Symbols = Table([.. AllStones, Tower], id => new() { Id = id, Height = id == Tower ? 2 : 1 }),
        SlotGroupTemplate = () => new SM8_SlotGroup(),
        SlotGroupSettings = PacedStrip(),
    });

    protected override async Flow Play()
    {
        Board.StartSpin(SpinType.Manual);
        await GameSeconds(ResponseSeconds);
        await Board.AssignFixedSlotResult(Result("019930 499992 993512 301499 512993"));
        await Board.ShowWin();
    }

    private sealed class Columns(BoardSettings settings) : SM8_Controller(settings, null, new Wins())
    {
        protected override float FixedStopDelay(Reel reel) => StopDelay(reel);
    }

    private sealed class Wins : SM8_WinController
    {
        private TowerChecker towers = null!;

        public override Flow Init(SlotConfig slotConfigModel)
        {
            towers = new((Columns)SlotMachineController, this);
            return Flow.All();
        }

        public override void StartSpin() => Run(towers.HideWin());

        protected override Flow Present(WinData winDataModel) => towers.ShowWin();
    }

    private sealed class TowerChecker(Columns board, Wins wins) : Checker<Columns, Wins>(board, wins)
    {
        public override Flow ShowWin()
        {
            PlainWins.Light(SlotController, [5, 10, 6, 11, 14]);
            return WinController.GameSeconds(1);
        }

        public override Flow HideWin()
        {
            SlotController.SlotGroups.ForEach(reel => reel.HideWinSymbols());
            return Flow.All();
        }
    }
}

public sealed class FastSpinPage()
    : VariantPage<SM11_Controller>("A fast spin", "SM11: the reels run faster and stop together, but for those that two stars hold back.")
{
    protected override float[] Moments => [0, 0.5f, 1.2f, 1.9f, 2.5f, 3.4f];

    protected override SM11_Controller CreateBoard() => new Columns(new()
    {
        SlotTables = [3, 3, 3, 3, 3],
        Symbols = Table([.. AllStones, Star]),
        SlotGroupTemplate = () => new WaitingReel(),
        SlotGroupSettings = PacedStrip(),
    });

    protected override async Flow Play()
    {
        Board.StartSpin(SpinType.Fast);
        await GameSeconds(ResponseSeconds);
        await Board.AssignSlotResult(Result("163 042 356 014 125"));
    }

    private sealed class Columns(BoardSettings settings) : SM11_Controller(settings, null, new PlainWins())
    {
        protected override void PlanStops(StopPlan plan) => plan.Anticipate(Star, needed: 2, seconds: 1);
    }

    private sealed class WaitingReel : SM11_SlotGroup
    {
        private readonly Node light = PlainLooks.Light(new(Side, 3 * Side), PlainLooks.Pink);

        public WaitingReel() => AddHidden(light);

        public override void ShowEffectReel(float delayTime) => light.Active = true;

        public override void HideEffectReel() => light.Active = false;

        protected override void GroupStopped() => StopSpinSfx();
    }
}
