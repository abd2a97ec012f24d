using Protocol.Models;
using Protocol.SlotGroup1;
using static Playtesting.OrchardineOutcomes;

namespace Slot.Tests.Framework;

public sealed class SpinTests : MachineTest
{
    [Theory]
    [InlineData(0, EAutoSpinType.None, 1)]
    [InlineData(0.3f, EAutoSpinType.None, 1)]
    [InlineData(2, EAutoSpinType.None, 2)]
    [InlineData(0.3f, EAutoSpinType.InfinityFast, 0.3f)]
    public void Result_WaitsForResponseAndMinimumTime(float delay, EAutoSpinType autoSpin, float expected)
    {
        Enter();
        Chance.Next(FiveBaskets);
        Transport.Instance.Delay = delay;
        double start = Stage.RealTime.Now;
        var before = Player.Coin;
        Machine.StartSpin(autoSpin);
        if (autoSpin == EAutoSpinType.None)
            Machine.StopSpin(); // too early to stop anything
        Machine.StartSpin(EAutoSpinType.Normal, 5);
        WaitForState(EGameModeState.ApplySpinResult);
        Assert.Equal(expected, Stage.RealTime.Now - start, tolerance: 0.08);
        Assert.Equal(before - Bet, Player.CoinDisplay.Value);

        Machine.StopSpin();
        Assert.Equal(EGameModeState.ShowWin, State);
        WaitForState(EGameModeState.ReadyToSpin);
        Assert.True(Machine.WinAmount > 0);
        Assert.Equal(1, SpinsSent);
        AssertReady();
    }

    [Fact]
    public void PauseDuringSpin_PostponesResult()
    {
        Enter();
        Chance.Next(Outcomes.Nothing);
        Press("Spin");
        using (PauseGameHandler.Pause(this))
            Advance(3);
        Assert.Equal(EGameModeState.Spin, State);
        WaitForState(EGameModeState.ReadyToSpin);
    }

    [Fact]
    public void MinimisedWindow_SuspendsAutoSpin()
    {
        Enter();
        Chance.Next(Outcomes.Nothing, times: 99);
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Game.AdvanceUntil(() => SpinsSent == 2);
        Stage.IsMinimised = true;
        MainManager.ReleaseEverything(); // ends all pauses, as after a lost connection
        Advance(30);
        Assert.Equal(2, SpinsSent);
        Stage.IsMinimised = false;
        Game.AdvanceUntil(() => SpinsSent == 4);
    }

    [Fact]
    public void OpeningSettings_SuspendsFreeAndAutoSpins()
    {
        Enter();
        Chance.Next(SevenFreeSpins);
        Chance.Next(Outcomes.Nothing, times: 99);
        Machine.StartSpin(EAutoSpinType.Infinity);
        Game.AdvanceUntil(() => SpinsSent == 3);
        Headless.Finish(Views.OpenAsync(SettingsPopup.Id));
        Advance(30);
        Assert.Equal(3, SpinsSent);
        Views.Close(SettingsPopup.Id);
        Game.AdvanceUntil(() => SpinsSent == 9);
    }

    [Fact]
    public void RestartDuringCelebration_CancelsSpin()
    {
        bool hasContinued = false;
        Enter();
        Chance.Next(Outcomes.Nothing);
        Faults["win"] = async () =>
        {
            await GUIWinPopUpFactory.ShowAndWait(WinType.MEGA_WIN, 100 * Bet);
            hasContinued = true;
        };
        Press("Spin");
        Game.AdvanceUntil(() => GUIWinPopUpFactory.IsShowing);
        MainManager.Instance.RestartGame("Test", isLogout: false);
        Game.AdvanceUntil(() => Sandbox.IsSettled && !Manager.IsPlaying);
        Assert.False(hasContinued);
    }

    [Fact]
    public void LimitedAutoSpin_CountsOnlyPaidSpins()
    {
        Enter();
        Chance.Next(SevenFreeSpins);
        Chance.Next(Outcomes.Nothing, times: 9);
        List<int> counts = [];
        Machine.AutoSpinCounter.OnValueChanged.Listen(Stage, counts.Add);
        Machine.StartSpin(EAutoSpinType.Normal, 3);
        Game.AdvanceUntil(() => !Machine.IsAutoSpin);
        Assert.Equal([3, 2, 1, 0], counts);
        Assert.Equal(3 + 7, SpinsSent);
        AssertReady();
    }

    [Fact]
    public void BalanceBelowBet_EndsAutoSpinAndOffersCoins()
    {
        Enter();
        Chance.Next(Outcomes.Nothing, times: 3);
        Player.CoinDisplay.Value = 2 * Bet + 1;
        Machine.StartSpin(EAutoSpinType.Infinity);
        Game.AdvanceUntil(() => !Machine.IsAutoSpin);
        Machine.StartSpin();
        Advance(0.1f);
        Assert.Equal((2, EGameModeState.ReadyToSpin), (SpinsSent, State));
        Assert.Single(Views.GetOpenedViews("GetCoinPopup"));
    }

    [Fact]
    public void TenthLossInRow_ShowsOneOfferAndPausesAutoSpin()
    {
        var bonus = new Offers();
        Services.Add(bonus);
        Enter();
        Chance.Next(Outcomes.Nothing, times: 3);
        Chance.Next(FiveBaskets);
        Chance.Next(Outcomes.Nothing, times: 12);
        Machine.StartSpin(EAutoSpinType.Normal, 16);
        Game.AdvanceUntil(() => bonus.Count > 0);
        Machine.StartSpin(EAutoSpinType.Normal, 5);
        Advance(2);
        Assert.Equal(14, SpinsSent);
        Game.AdvanceUntil(() => !Machine.IsAutoSpin);
        Assert.Equal((16, 1), (SpinsSent, bonus.Count));
    }

    [Fact]
    public void WinInFreeSpins_ResetsLossCount()
    {
        var bonus = new Offers();
        Services.Add(bonus);
        Enter();
        Chance.Next(Outcomes.Nothing, times: 9);
        Chance.Next(step => SevenFreeSpins(step) && step.Outcome.Win == 0, FiveBaskets);
        Chance.Next(Outcomes.Nothing, times: 6 + 9);
        Machine.StartSpin(EAutoSpinType.Normal, 19);
        Game.AdvanceUntil(() => !Machine.IsAutoSpin);
        Assert.Equal((19 + 7, 0), (SpinsSent, bonus.Count));
    }

    [Theory]
    [InlineData("spin"), InlineData("apply"), InlineData("stop"), InlineData("win"), InlineData("complete"), InlineData("win display cancelled")]
    public void FailureAtAnyStep_ShowsNoticeAndReloadsMachine(string step)
    {
        Enter();
        var first = Machine;
        Chance.Next(FiveBaskets);
        Faults[step] = () => throw new InvalidOperationException("broken");
        if (step == "win display cancelled")
            Faults["win"] = () => { using var cancelled = (Flow)Stage.RealSeconds(1); return cancelled; };
        Machine.StartSpin(EAutoSpinType.Infinity);
        Advance(1.2f);
        if (step == "stop")
            Press("StopEndless");
        Assert.Equal(NotifPopup.SomethingWentWrong, Game.AnswerNotice("OK"));
        if (step != "win display cancelled")
            AssertSingleFailure("broken");
        AssertReady();
        Assert.NotSame(first, Machine);
        Assert.Equal(step == "spin" ? 0 : 1, SpinsSent);
    }

    [Fact]
    public void LostResponseWithFreeSpins_PlaysThemAfterReload()
    {
        Enter();
        Chance.Next(SevenFreeSpins);
        Chance.Next(FiveBaskets, times: 7);
        Network.LosesResponse = path => path.EndsWith("/spin");
        Press("Spin");
        Game.AdvanceUntil(() => Machine.IsLeaving);
        Network.LosesResponse = null;
        Game.AnswerNotice("OK");
        WaitForState(EGameModeState.ReadyToSpin);
        Assert.Equal(8, SpinsSent);
        AssertReady();
    }

    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true)]
    public void ShortServerRestart_KeepsAutoSpinRunning(bool hasProxy, bool isNoticedBetweenSpins)
    {
        Enter();
        var machine = Machine;
        Network.HasProxy = hasProxy;
        Machine.StartSpin(EAutoSpinType.Infinity);
        WaitForState(EGameModeState.ApplySpinResult);
        Sandbox.StopServer();
        if (isNoticedBetweenSpins)
            Headless.Finish(InternetHelper.Instance.PingPublicHost());
        Advance(3);
        Sandbox.StartServer();
        Assert.NotNull(Sandbox.Server);
        Advance(10);
        Assert.Equal([], NotifPopup.Shown.Select(notice => notice.Parameters.content));
        Assert.Same(machine, Machine);
        Assert.True(Machine.IsAutoSpin);
    }

    [Fact]
    public void LongServerOutage_KeepsPlayerInMachine()
    {
        Enter();
        Sandbox.StopServer();
        Machine.StartSpin(EAutoSpinType.Infinity);
        Advance(6);
        Sandbox.StartServer();
        Assert.NotNull(Sandbox.Server);
        Game.AnswerNotice("OK");
        WaitForState(EGameModeState.ReadyToSpin);
        AssertReady();
    }

    [Fact]
    public void LostResponseWithWin_ShowsWinOnceAfterReload()
    {
        Enter();
        Chance.Next(FiveBaskets);
        Network.LosesResponse = path => path.EndsWith("/spin");
        Press("Spin");
        Game.AdvanceUntil(() => Machine.IsLeaving);
        Network.LosesResponse = null;
        Game.AnswerNotice("OK");
        WaitForState(EGameModeState.ReadyToSpin);
        Assert.Contains(Bar.FindAll<Writing>(), text => text.IsLive && text.Text == Machine.RoundWin.ConvertFormatWithComma() && Machine.RoundWin > 0);

        Press("Back");
        AssertInLobby();
        Enter();
        AssertNoWinIsShown();

        Network.LosesRequest = path => path.EndsWith("/spin");
        Press("Spin");
        Game.AdvanceUntil(() => Machine.IsLeaving);
        Network.LosesRequest = null;
        Game.AnswerNotice("OK");
        WaitForState(EGameModeState.ReadyToSpin);
        AssertNoWinIsShown();

        void AssertNoWinIsShown() => Assert.Contains(Bar.FindAll<Label>(), label => label is { IsLive: true, Text: "LET'S SPIN!" });
    }

    [Theory, InlineData(false), InlineData(true)]
    public void WinInterruptedByRestart_IsShownOnNextVisit(bool isLogout)
    {
        Enter();
        Chance.Next(FiveBaskets);
        Press("Spin");
        WaitForState(EGameModeState.ShowWin);
        var win = Machine.RoundWin;
        MainManager.Instance.RestartGame("Test", isLogout);
        AssertInLobby();
        Enter();
        Assert.Contains(Bar.FindAll<Writing>(), text => text.IsLive && text.Text == win.ConvertFormatWithComma() && win > 0);
    }

    [Fact]
    public void UnfinishedRoundOfOtherPlayer_RestoresNoOldWin()
    {
        const string Email = "second@example.com", Password = "long-enough";
        Headless.Finish(UserService.Register(Email, Password));
        SignInByHand();
        Enter();
        Spin(FiveBaskets);

        SignInAs(() => UserService.Login(Email, Password));
        Enter();
        Press("Spin");
        Machine.LeaveGame(isReload: false);
        AssertInLobby();

        SignInAs(UserService.LoginGuest);
        Enter();
        Assert.Contains(Bar.FindAll<Label>(), label => label is { IsLive: true, Text: "LET'S SPIN!" });

        void SignInAs(Func<Flow> signIn)
        {
            MainManager.Instance.RestartGame("Logout", isLogout: true);
            WaitForSignInPopup();
            Stage.Run(signIn());
            AssertPlayable();
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void LevelUpDuringFastAutoSpin_EndsOnServerBalance(bool machineCreditsWins)
    {
        if (machineCreditsWins)
            Register(() => new TypedMachine());
        Enter();
        Chance.Next(FiveBaskets);
        Chance.Next(Outcomes.Nothing, times: 30);
        Machine.SetMaxBet();
        Machine.StartSpin(EAutoSpinType.InfinityFast);
        Game.AdvanceUntil(() => SpinsSent == 25);
        Machine.StopSpin();
        Advance(8);
        Assert.Equal(2, Player.Level);
        AssertReady();
    }

    [Theory, InlineData(new[] { 5, 10, 20, 20 }, 2), InlineData(new[] { 1, 2, 3 }, 1), InlineData(new[] { 1 }, 0)]
    public void ReplacingBets_KeepsSelectedAmountOrNearestIndex(int[] thousands, int expectedIndex)
    {
        Enter();
        Machine.SetCurBetElementIndex(1);
        Machine.UpdateBetElements([.. thousands.Select(total => new BetElement { TotalBet = total * 1000 })]);
        Assert.Equal(expectedIndex, Machine.CurBetElementIndex.Value);
    }

    private sealed class Offers : Behaviour, IAdsBonus
    {
        public int Count { get; private set; }

        public async Flow TryShowCoinBonusGameplay(LargeNumber totalBet)
        {
            Count++;
            await RealSeconds(3);
        }
    }

    private sealed class TypedMachine : GameModeController2<Group1Model, SlotGroup1_MachineDataStart, SlotGroup1_MachineDataSpin>
    {
        protected override Type? GetSoundDefineClass() => null;

        protected override async Flow HandleInitAsync(StartResponse<SlotGroup1_MachineDataStart> start) => await NextFrame;

        protected override void OnInitCompleted() => GameModeState.Value = EGameModeState.ReadyToSpin;

        protected override void StartSpinSlotMachine() { }

        protected override async Flow ApplySpinResultAsync(SpinResponse<SlotGroup1_MachineDataSpin> spin) =>
            WinAmount = spin.Data!.MachineData!.SpinResult.WinAmount;

        protected override async Flow HandleShowWinAsync() => Credit(WinAmount);
    }
}
