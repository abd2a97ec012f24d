using Playtesting;
using Server.Machines;
using Server.Machines.Group14;
using Server.Machines.Rules;
using static Playtesting.GhoulmarchOutcomes;
using static Protocol.SlotGroup14.SlotConstants;

namespace Server.Tests;

public class GhoulmarchTests
{
    private const long Bet = 10_000;

    private static readonly Machine Rules = new Casino().Find(GameId)!;
    private static readonly GhoulmarchState Initial = (GhoulmarchState)Rules.InitialState with { Bet = Bet };

    [Theory, InlineData(true), InlineData(false)]
    public void FullArmy_StartsFeatureAtAverageBet(bool startsRespins)
    {
        var after = (GhoulmarchState)Step(WithArmy(39)(Initial), Marches(startsRespins), bet: 41 * Bet).State;

        Assert.Equal((0, 2 * Bet), (after.Army.Steps, after.Patch?.Bet ?? after.RunBet));
        Assert.Equal(startsRespins ? 8 : 0, after.Patch?.Game.Cells.Length ?? 0);
    }

    [Fact]
    public void FullArmyDelayedByFreeSpins_StartsFeatureOnNextPaidSpin()
    {
        var kept = (GhoulmarchState)Step(WithArmy(39)(Initial), step => Ghouls(step) && step.Outcome.State.Board.CountOf(Soldier) == 2).State;
        Assert.Equal((41, Bet), (kept.Army.Steps, kept.RunBet));

        var marched = (GhoulmarchState)Step(kept with { Run = FreeRun.None }, Shows(), bet: 1000 * Bet).State;
        Assert.Equal(new AverageBet(1, Bet), marched.Army);
        Assert.Equal(Bet, marched.Patch?.Bet ?? marched.RunBet);
    }

    [Fact]
    public void LastRespin_PaysPumpkinsAndGrandForFullBoard()
    {
        int[] pumpkins = [.. Enumerable.Repeat(Pumpkin, 13), MiniPumpkin, MajorPumpkin];
        var missed = Step(InPatch(1, pumpkins)(Initial), Holds(15));
        var full = Step(InPatch(3, pumpkins)(Initial), Holds(16));

        Assert.Equal((13 * 15_000) + (110 * Bet), missed.Win);
        Assert.InRange(full.Win, missed.Win + 501 * Bet, missed.Win + 600 * Bet);
        Assert.Equal((Move.Spin, Move.Spin), (missed.State.Due(), full.State.Due()));
    }

    [Fact]
    public void FreeSpins_KeepBetAndCollectNoSoldiers()
    {
        var running = InRun(left: 5)(WithArmy(12)(Initial)) with { Bet = 50 * Bet, RunBet = Bet };
        var grown = Step(running, step => Ghouls(step) && step.Outcome.Win > 0);
        var state = (GhoulmarchState)grown.State;

        Assert.Equal((7, 11, 12), (state.Run.Left, state.Run.Total, state.Army.Steps));
        Assert.True(grown.Win < 50 * Bet);
        Assert.Equal(WinType.BIG_WIN, Rules.Rank(Step(running with { Run = new(Total: 8, Left: 1, Won: 10 * Bet) }, Blank)));
    }

    private static Outcome Step(MachineState state, Predicate<Trial> condition, long bet = Bet) =>
        StagedChance.Step(Rules, state, condition, bet);
}
