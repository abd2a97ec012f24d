using Slot.Reels;
using SlotMachine.Core.SM.StateMachine;
using SlotMachine.Core.SM14;
using static Gallery.Reels.PlainFaces;

namespace Gallery.Reels;

public sealed class HandDrivenPage()
    : VariantPage<SM14_Controller>("Driven by states", "SM14: states start and stop the reels themselves, here from the right.")
{
    protected override float[] Moments => [0, 0.5f, 1.35f, 1.65f, 1.95f, 2.6f];

    protected override SM14_Controller CreateBoard() => new Grid(new()
    {
        SlotRow = 3,
        SlotColumn = 5,
        Symbols = Table(AllStones),
        SlotGroupTemplate = () => new SM14_SlotGroup(),
        SlotGroupSettings = Strip(() => new SM14_SlotSymbol()),
    })
    {
        With = [new Runner()],
    };

    protected override async Flow Play()
    {
        var runner = Board.Get<Runner>();
        do
        {
            runner.ToNextState();
            await Until(() => runner.ActiveState!.IsFinish.Value);
        }
        while (runner.ActiveState is not Resting);
    }

    private sealed class Grid(BoardSettings settings) : SM14_Controller(settings, null);

    private sealed class Runner() : SlotRunner<Grid>([new Resting(), new Turning(), new Stopping()], firstState: typeof(Resting));

    private abstract class Step : SlotState<Grid>
    {
        public override void Enter() => Run(PlayAndFinish());

        public override void Exit() => IsFinish.Value = false;

        protected abstract Flow Play();

        private async Flow PlayAndFinish()
        {
            await Play();
            IsFinish.Value = true;
        }
    }

    private sealed class Resting : Step
    {
        protected override Flow Play() => Until(() => Runner.AreReelsAtRest);
    }

    private sealed class Turning : Step
    {
        protected override Flow Play()
        {
            Runner.SlotGroups.ForEach(reel => reel.Spin());
            return GameSeconds(ResponseSeconds);
        }
    }

    private sealed class Stopping : Step
    {
        protected override async Flow Play()
        {
            var result = Result("130 412 351 014 125");
            foreach (var reel in Enumerable.Reverse(Runner.SlotGroups))
            {
                reel.SetResultSymbols(result.GetSlotsResultByGroup(reel.SlotIndex));
                reel.StopSpin();
                await GameSeconds(0.25f);
            }
        }
    }
}
