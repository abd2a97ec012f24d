using Protocol.SlotGroup13;
using Slot.Machines.Dealstorm;
using Slot.Reels;
using static Playtesting.DealstormOutcomes;
using static Protocol.SlotGroup13.SlotConstants;

namespace Slot.Tests.Machines.Dealstorm;

public sealed class BaseGameTests() : PlayedMachineTest<DealstormController>(GameId)
{
    private JackpotPrizeObject CrossBag => Find<JackpotHandler>().GetJackpotPrizeObject(CROSS_PRIZE_SYMBOL_ID)!;

    private string[] Jackpots => [.. Find<JackpotHandler>().FindAll<SpriteText>().Where(text => text.IsLive).Select(text => text.Text)];

    [Fact]
    public void TokenArrival_UpdatesBagAndRestartKeepsIt()
    {
        Enter();
        Spin(Tokens(CROSS_PRIZE_SYMBOL_ID));
        Game.AdvanceUntil(() => Stage.FindAll<WinFxJackpotSymbolObject>().Any(token => token.IsLive));
        Advance(1.8f);
        Assert.Equal(SpecialPrizeState.Nothing, CrossBag.State);
        AssertIdle();
        AssertKept();

        RestartAndEnter(responseDelay: 0);
        AssertKept();

        void AssertKept()
        {
            Assert.Equal(SpecialPrizeState.Few, CrossBag.State);
            Assert.Equal(["100,100", "300,100", "1,500,100", "20,000,100"], Jackpots);
        }
    }

    [Fact]
    public void QuickStop_StopsReelsTogetherAndTokenReachesBag()
    {
        Trial played = null!;
        Enter(responseDelay: 2);
        Spin(step => Tokens(CROSS_PRIZE_SYMBOL_ID)(played = step));
        Game.AdvanceUntil(() => Machine.Board.IsResultAssigned.Value);
        Press("Stop");
        Game.AdvanceUntil(() => Machine.Board.SlotGroups.Exists(reel => reel.SpinState == SpinState.Idle));
        Advance(0.15f);
        Assert.True(Machine.Board.AreReelsAtRest);

        AssertIdle();
        var cards = Enumerable.Range(0, 15).Select(Machine.Board.GetSlotSymbolByPosition);
        Assert.Equal(played.Outcome.State.Board, cards.Select(card => card.Symbol.Id));
        Assert.Equal(SpecialPrizeState.Few, CrossBag.State);
    }

    [Theory]
    [InlineData(EAutoSpinType.None, true), InlineData(EAutoSpinType.Infinity, true), InlineData(EAutoSpinType.InfinityFast, false)]
    public void WinningCards_AreShownExceptInFastAutoSpin(EAutoSpinType autoSpin, bool areShown)
    {
        Enter();
        Staging.Next(Ways, Tokens());
        Machine.StartSpin(autoSpin);
        bool wereShown = false;
        Game.AdvanceUntil(() => (wereShown |= Stage.FindAll<Dealstorm_WinAnimBehaviour>().Any(card => card.IsLive)) || SpinsSent == 2);
        Assert.Equal(areShown, wereShown);
    }
}
