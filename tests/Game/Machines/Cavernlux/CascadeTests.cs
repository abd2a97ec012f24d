using Protocol.SlotGroup16;
using Slot.Machines.Cavernlux;
using static Playtesting.CavernluxOutcomes;

namespace Slot.Tests.Machines.Cavernlux;

public sealed class CascadeTests : CavernluxTest
{
    [Theory, InlineData(0), InlineData(2)]
    public void EachCascade_ShowsMultiplierAndCreditsWinAtOnce(float responseDelay)
    {
        var balance = Player.Coin - Bet;
        Enter(responseDelay);
        Spin(Chain(wins: 6));
        foreach (var (cascades, multiplier) in ((int[])[1, 2, 3, 4, 6, 6]).Index())
        {
            Game.AdvanceUntil(() => CascadesSent == cascades && !Machine.Board.Wins.IsWinComplete);
            Advance(0.5f);
            balance += LastStep!.WinAmount;
            AssertBoardShowsLastStep();
            Assert.Equal((multiplier, balance), (LitMultipliers[^1], Player.CoinDisplay.Value));
            Assert.Equal(LastStep.TotalWinAmount.ConvertFormatWithComma(), BarWin);
            if (LastStep.WinAmount > 0)
                Assert.Equal(LastStep.WinAmount.ConvertFormatWithComma(), Find<StepAmount>().FindAll<SpriteText>().Single().Text);
            Assert.Equal(LastStep.WinLines.Length, Stage.FindAll<Cavernlux_WinLineBehaviour>().Count(line => line.IsLive));
            Machine.StartSpin();
        }
        Assert.Equal(balance, AssertIdle());
        AssertBoardShowsLastStep();
        Assert.Equal([1], LitMultipliers);
        Assert.DoesNotContain(Machine.Board.FindAll<Cavernlux_SlotSymbol>(), cell => cell.Opacity < 1); // none stays dimmed
        Assert.Equal((1, 6), (SpinsSent, CascadesSent));

        Spin(Outcomes.Nothing);
        AssertIdle();
        Assert.Equal(0, LastStep!.TotalWinAmount); // the cascades' win is not counted again
    }

    [Fact]
    public void StopBeforeLastReelStarts_LandsAllReels()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(Outcomes.Nothing);
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ApplySpinResult);
        Machine.StopSpin();
        AssertIdle();
        AssertBoardShowsLastStep();
    }

    [Fact]
    public void UnknownSymbol_IsReportedAndLeavesNoGap()
    {
        Staging.Next(Chain(wins: 1));
        var first = RequestSpin(url: null);
        var cascade = RequestSpin(Env.SLOT_FREE_SPIN);
        int refilledColumn = first.Data!.MachineData!.SpinResult.WinLines[0].Icons[0] % Cavernlux_SlotMachineController.Columns;
        cascade.Data!.MachineData!.SpinResult.ViewReels[0][refilledColumn] = 99;
        Enter();
        Network.MockResponse = path =>
            path.EndsWith("/spin", StringComparison.Ordinal) ? Json.Write(first)
            : path.EndsWith("/freespin", StringComparison.Ordinal) ? Json.Write(cascade)
            : null;
        Spin();
        Game.AdvanceUntil(() => LastStep is { FeatureStates.FreeSpins: false });
        WaitUntilIdle();
        AssertSingleFailure("Unknown symbol id 99");
        Assert.DoesNotContain(Stage.FindAll<Cavernlux_SlotSymbol>(), cell => cell.IsEmpty);

        SpinResponse<SlotGroup16_MachineDataSpin> RequestSpin(string? url) =>
            Headless.Finish(SlotService.Spin<SlotGroup16_MachineDataSpin>(MachineId, new() { Bet = Bet }, url));
    }

    [Fact]
    public void AutoSpinCount_CountsSpinWithCascadesOnce()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next([.. Chain(wins: 2), .. Chain(wins: 1)]);
        Machine.StartSpin(EAutoSpinType.Normal, 2);
        AssertIdle();
        Assert.Equal((2, 3), (SpinsSent, CascadesSent));
    }

    [Theory, InlineData("restart"), InlineData("visit to the lobby"), InlineData("failed request")]
    public void RestartLeavingOrFailedRequest_ResumesAtSameCascade(string how)
    {
        Enter();
        Spin(Chain(wins: 3));
        Game.AdvanceUntil(() => CascadesSent == 1 && Machine.Board.GetSlotSymbolByPosition(0).Reel.Symbols.Any(cell => cell.IsEmpty));
        if (how == "restart")
            RestartAndEnter(responseDelay: 2);
        else if (how == "failed request")
            FailAndReturn("/freespin");
        else
        {
            Headless.Finish(GameModeManager.Instance.BackToMain());
            Enter();
        }

        Assert.Equal([1, 2, 3], LitMultipliers);
        Game.AdvanceUntil(() => LastStep != null);
        Assert.Contains(Machine.GameplayMenu!.FindAll<Label>(), label => label is { IsLive: true, Text: "GOOD LUCK!" });
        AssertIdle();
        AssertBoardShowsLastStep();
        Assert.Equal(0, Staging.Chance.Remaining);
    }
}
