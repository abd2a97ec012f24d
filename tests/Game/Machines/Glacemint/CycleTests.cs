using Protocol.SlotGroup8;
using Server.Machines.Group8;
using Slot.Machines.Glacemint;
using static Playtesting.GlacemintOutcomes;

namespace Slot.Tests.Machines.Glacemint;

public sealed class CycleTests() : PlayedMachineTest<GlacemintController>(SlotConstants.GameId)
{
    private static Glacemint_WinController Wins => Machine.Board.Wins;

    /// <summary>What the cabinet shows: how many spins of the current cycle are marked as over, and the number of cubes in each glass.</summary>
    private (int Turns, string Cubes) Cabinet => (
        Stage.FindAll<SpinTurn>().Count(turn => turn.Active),
        string.Concat(Enumerable.Range(0, 5).Select(reel => Find<DiceGroupHandler>().GetDiceGroupByGroupIndex(reel).Count)));

    private int[] IcedReels => [.. Enumerable.Range(0, 5).Where(reel => Wins.FindWild(reel) != null)];

    [Theory, InlineData(0), InlineData(2)]
    public void LastSpinOfCycle_AddsWildReelsAndStartsNewCycle(float responseDelay)
    {
        Headless.Finish(Staging.Place(Cycle(turn: 8, cubes: [1, 0, 0, 1, 2])));
        Enter(responseDelay);
        Spin(CubesOn(0, 4));
        Game.AdvanceUntil(() => Cabinet.Turns == 9);
        Assert.Equal("10012", Cabinet.Cubes); // the cubes are still on their way
        AssertIdle();
        Advance(2);
        Assert.Equal((9, "20012"), Cabinet);

        Spin(CubesOn(3));
        Game.AdvanceUntil(() => IcedReels.Length > 0);
        Assert.Equal((10, "20022"), Cabinet);
        AssertIdle();
        Advance(2);
        Assert.Equal((0, "00000"), Cabinet);
        Assert.Equal([0, 3, 4], IcedReels);
        RestartAndEnter(responseDelay);
        Assert.Equal((0, "00000"), Cabinet);
        Assert.Equal([0, 3, 4], IcedReels);

        Spin(Outcomes.Nothing);
        AssertIdle();
        Assert.Empty(IcedReels);
        Assert.Equal(1, Cabinet.Turns);
    }

    [Fact]
    public void LastSpinOfCycle_AddsWildReelsBeforeShowingWin()
    {
        Headless.Finish(Staging.Place(Cycle(turn: 9, cubes: [0, 2, 2, 0, 0])));
        Enter();
        var before = Player.CoinDisplay.Value;
        Spin(Outcomes.Wins(10, below: 25));
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin);
        Assert.Equal([1, 2], IcedReels);
        Assert.Equal((0, "00000"), Cabinet);
        Assert.Equal(before - Bet, Player.CoinDisplay.Value);
        AssertIdle();
    }

    [Fact]
    public void BetChangeWhileCubeFlies_ShowsCycleOfNewBet()
    {
        var atDoubleBet = Cycle(turn: 3, cubes: [0, 1, 0, 0, 2], bet: 2 * Bet);
        var atBet = Cycle(turn: 5, cubes: [1, 1, 0, 0, 0]);
        Headless.Finish(Staging.Place<GlacemintState>(fresh => atBet(atDoubleBet(fresh))));
        Enter();
        Spin(CubesOn(0));
        WaitUntilIdle();
        Machine.SetCurBetElementIndex(1);
        Advance(3);
        Assert.Equal((3, "01002"), Cabinet);
        Machine.SetCurBetElementIndex(2);
        Assert.Equal((0, "00000"), Cabinet);
        Machine.SetCurBetElementIndex(0);
        Assert.Equal((6, "21000"), Cabinet);
    }
}
