using Protocol.Models;
using Protocol.SlotGroup1;
using Slot.Kit;
using Slot.Machines.Olymvar;
using static Playtesting.Group1Outcomes;

namespace Slot.Tests.Machines.Olymvar;

public sealed class BaseGameTests() : Group1BaseGameTests<OlymvarController, OlymvarModel>(OlymvarScope.GameId)
{
    [Fact]
    public void WinWithDrachma_DarkensBoardAndBrieflyHighlightsDrachma()
    {
        Enter();
        var shade = Find<BoardShade>();
        Spin(step => step.BetsWon is > 0 and < 5 && ResultOf(step).Features.Length == 1);
        WaitUntilIdle();
        var drachma = Machine.Board.SlotSettings.Positions.Select(Machine.Board.GetSlotSymbolByPosition).Single(cell => cell.Symbol.IsHaveValue);
        Assert.True(shade.IsLive);
        Assert.True(drachma.Reel.Order + drachma.SymbolRenderer.Order > shade.Order);
        Advance(2);
        Assert.True(drachma.Reel.Order + drachma.SymbolRenderer.Order < shade.Order);

        Spin(Outcomes.Nothing);
        WaitUntilIdle();
        Assert.False(shade.IsLive);
    }

    [Fact]
    public void FreeSpinThunderstorm_ReturnsAfterRestartAndLeavesNoFlash()
    {
        Enter();
        Spin(FreeSpins(spins: 6));
        WaitFor<FreeSpinPopup>();
        Assert.False(Storm().Active);
        Confirm<FreeSpinPopup>();
        Game.AdvanceUntil(() => Storm().Active);

        RestartAndEnter(responseDelay: 0);
        Assert.True(Storm().Active);
        var glare = Stage.FindAll<Glare>()[0];
        Game.AdvanceUntil(() => glare.Opacity > 0);
        Storm().Active = false; // as when free spins end during a flash of lightning
        Advance(1);
        Assert.Equal(0, glare.Opacity);

        Thunderstorm Storm() => Stage.FindAll<Thunderstorm>()[0];
    }

    [Theory, InlineData(EAutoSpinType.Normal), InlineData(EAutoSpinType.Infinity), InlineData(EAutoSpinType.InfinityFast)]
    public void StoppedAutoSpin_StartsNoFurtherSpinAndCountsAllDrachmas(EAutoSpinType autoSpin)
    {
        Enter();
        var before = AssertIdle();
        Staging.Next(AnyCoins(2), AnyCoins(1), AnyCoins(3));
        Machine.StartSpin(autoSpin, spinCount: 10);
        Game.AdvanceUntil(() => SpinsSent == 3 && Machine.GameModeState == EGameModeState.Spin);
        Machine.StopSpin();
        Assert.Equal(before - 3 * Bet, AssertIdle());
        Advance(2);
        Assert.Equal(Meter.MaxProgressWidth * 6 / 80, Meter.ProgressBar.Size.X, tolerance: 0.01f);
    }
}
