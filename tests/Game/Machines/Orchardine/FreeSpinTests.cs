using Slot.Kit;
using static Playtesting.OrchardineOutcomes;
using static Slot.Machines.Orchardine.OrchardineSoundDefine.SoundSO;

namespace Slot.Tests.Machines.Orchardine;

public sealed class FreeSpinTests : OrchardineTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void ConfirmingPopup_StartsSpinsThatPayShownTotal(float responseDelay)
    {
        Enter(responseDelay);
        Spin(SevenFreeSpins);
        var start = WaitFor<FreeSpinPopup>();
        var before = Player.CoinDisplay.Value;
        Advance(20);
        Press("Back"); // has no effect, since the popup covers the bars
        Assert.Equal(("7", 1), (start.AmountText.Text, SpinsSent));
        Assert.Equal([BGM_FREE_SPIN], Loops);

        Confirm<FreeSpinPopup>();
        var result = Confirm<ResultFreeSpinPopup>();
        var won = AssertIdle() - before;
        Assert.True(won > 0);
        Assert.Equal((won.ConvertFormatWithComma(), "7", 8), (result.AmountText.Text, result.FreeSpinText!.Text, SpinsSent));
        Assert.Equal([BGM], Loops);
    }

    [Fact]
    public void RestartAfterLastSpin_StartsNoFurtherSpin()
    {
        Enter();
        Spin(SevenFreeSpins);
        Confirm<FreeSpinPopup>();
        WaitFor<ResultFreeSpinPopup>();
        var balance = Player.Coin;

        RestartAndEnter(responseDelay: 0);
        Advance(5);
        Assert.Equal((balance, 0), (AssertIdle(), SpinsSent));
    }

    [Fact]
    public void LostResponseAfterReentry_ResumesRemainingFreeSpins()
    {
        Enter();
        Spin(SevenFreeSpins);
        Confirm<FreeSpinPopup>();
        Game.AdvanceUntil(() => SpinsSent == 2 && Machine.GameModeState == EGameModeState.ApplySpinResult);
        Press("Back");
        Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying);
        AssertPlayable();

        Network.LosesResponse = path => path.EndsWith("/spin", StringComparison.Ordinal);
        Enter();
        var first = Machine;
        Game.AdvanceUntil(() => NotifPopup.Shown.Any());
        Network.LosesResponse = null;
        Game.AnswerNotice(NotifPopup.Ok);
        Game.AdvanceUntil(() => Machine != first && !Gate.IsBusy);
        WaitFor<ResultFreeSpinPopup>();
        Assert.Equal([BGM_FREE_SPIN], Loops);
        Confirm<ResultFreeSpinPopup>();
        AssertIdle();
        Assert.Equal(8, SpinsSent);
    }

    [Fact]
    public void LimitedAutoSpin_DoesNotCountFreeSpins()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(SevenFreeSpins);
        Machine.StartSpin(EAutoSpinType.Normal, 2);
        WaitFor<FreeSpinPopup>();
        Advance(10);
        Confirm<FreeSpinPopup>();
        Confirm<ResultFreeSpinPopup>();
        Staging.Next(Outcomes.Nothing);
        AssertIdle();
        Assert.Equal(9, SpinsSent);
    }

    [Fact]
    public void StopButton_EndsEndlessAutoSpinButNotFreeSpins()
    {
        Enter();
        WaitUntilIdle();
        Staging.Next(SevenFreeSpins);
        Machine.StartSpin(EAutoSpinType.Infinity);
        Game.AdvanceUntil(() => SpinsSent == 2 && Machine.GameModeState == EGameModeState.ApplySpinResult);
        Press("Stop");
        Game.AdvanceUntil(() => Machine.GameModeState == EGameModeState.ShowWin, atMost: 0.35f);
        Confirm<ResultFreeSpinPopup>();
        AssertIdle();
        Assert.Equal(8, SpinsSent);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void PressingResultPopupAndLeavingMachine_ShowOneAdEach(bool isPressed, int ads)
    {
        var player = new CountingAdPlayer();
        Stage.Add(player);
        Enter();
        Player.IsFullAds = true;
        var popup = Machine.Popups.Push<ResultFreeSpinPopup>()!;
        popup.AssignData(1500, 10, isInfinite: true);
        for (int second = 0; second < 2 && isPressed; second++)
        {
            Advance(1);
            Headless.Tap(popup.Button);
        }
        Game.AdvanceUntil(() => !popup.Active, atMost: 6);
        Assert.Equal(ads, player.Shown);
        Press("Back");
        Game.AdvanceUntil(() => !GameModeManager.Instance.IsPlaying);
        Assert.Equal(ads + 1, player.Shown);
    }
}
