using Protocol.DailyQuests;
using Slot.Lobby;
using Slot.Profile;
using Slot.Rewards;
using Slot.Tests.Framework;

namespace Slot.Tests.Rewards;

/// <summary>Checks how the popup of a quest waits for the machine. The next spin completes the super quest, and a push informs the game.</summary>
public sealed class QuestHoldTests : MachineTest
{
    private const long Prize = 400_000;

    private readonly LargeNumber afterStake;

    public QuestHoldTests()
    {
        Headless.Finish(DailyQuestManager.Instance.Init());
        new RewardStaging(Sandbox).Do(TypeQuest.SPIN, times: 99);
        Enter();
        afterStake = Player.Coin - Bet;
        Chance.Next(Outcomes.Nothing);
    }

    private static BaseUIView? Popup => Views.GetOpenedView(DailyQuestRewardPopup.Id);

    [Fact]
    public void QuestCompletedInAutoSpin_ShowsPopupBetweenSpins()
    {
        Headless.Finish(GUIWinPopUpFactory.ShowAndWait(WinType.BIG_WIN, 1000)); // holds popups back, but only until it closes
        SpinUntilPushed(EAutoSpinType.Infinity);
        WaitForState(EGameModeState.ShowWin);
        Assert.Null(Popup);
        Assert.Equal(afterStake, Player.CoinDisplay.Value);

        Game.AdvanceUntil(() => Popup != null);
        Assert.Equal(afterStake + Prize, Player.CoinDisplay.Value);
        Advance(10);
        Assert.Equal(1, SpinsSent);
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 3);
        Assert.Null(Popup);
    }

    [Fact]
    public void MinimisedWindow_KeepsPopupOpen()
    {
        SpinUntilPushed(EAutoSpinType.Infinity);
        Game.AdvanceUntil(() => Popup != null);
        Advance(1);
        Stage.IsMinimised = true;
        Advance(20);
        Assert.NotNull(Popup);
        Stage.IsMinimised = false;
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 15);
    }

    [Fact]
    public void LatePushWhileSettingsAreOpen_ShowsPopupAfterTheyClose()
    {
        SocketResponse? late = null;
        SocketManager.Instance.Off(SocketActions.CheckDailyQuest, DailyQuestManager.Instance);
        SocketManager.Instance.On(SocketActions.CheckDailyQuest, Stage, push => late = push);
        Press("Spin");
        Game.WaitForPush(() => late != null);
        WaitForState(EGameModeState.ReadyToSpin);
        Headless.Finish(Views.OpenAsync(SettingsPopup.Id));
        DailyQuestManager.Instance.CheckDailyQuest(late!);
        Advance(5);
        Assert.Null(Popup);

        Views.Close(SettingsPopup.Id);
        Game.AdvanceUntil(() => Popup != null, atMost: 1);
    }

    [Fact]
    public void SettingsClosedDuringAutoSpin_ShowsPopupBeforeNextSpin()
    {
        Faults["win"] = async () => await Stage.RealSeconds(1);
        SpinUntilPushed(EAutoSpinType.Infinity);
        WaitForState(EGameModeState.ShowWin);
        Headless.Finish(Views.OpenAsync(SettingsPopup.Id));
        Advance(3);
        Views.Close(SettingsPopup.Id);
        Game.AdvanceUntil(() => Popup != null, atMost: 1);
        Advance(5);
        Assert.Equal(1, SpinsSent);
        Game.AdvanceUntil(() => SpinsSent == 2, atMost: 10);
    }

    [Fact]
    public void SeveralPopupsDueInLobby_OpenOneAtATime()
    {
        Views.Register(nameof(EmptyView), () => new EmptyView());
        LobbyFeatures.Instance.EntrySteps[EntryStep.LoginReward] = async () => await Views.ShowAsync(nameof(EmptyView));
        Services.Add(new RatingPrompt());
        SpinUntilPushed(EAutoSpinType.None);
        Sandbox.Time.Advance(TimeSpan.FromHours(25));
        GUIRatingPopupFactory.CheckShowRating();
        Machine.LeaveGame(isReload: false);

        List<string> seen = [];
        while (seen.Count < 3)
        {
            Game.AdvanceUntil(() => Views.IsPopupShown());
            Advance(1);
            seen.Add(Assert.Single(Views.GetOpenedViewsInLayer(EUILayer.Popup)).Identifier);
            Views.Close(seen[^1]);
        }
        Assert.Equal(DailyQuestRewardPopup.Id, seen[0]);
        Assert.Distinct(seen);
    }

    [Fact]
    public void MachineLeftDuringSpin_ShowsPopupInLobbyAndPaysOnce()
    {
        SpinUntilPushed(EAutoSpinType.None);
        Machine.LeaveGame(isReload: false);
        Game.AdvanceUntil(() => Popup != null);
        Assert.False(Gate.IsBusy);
        Assert.Equal(afterStake + Prize, Player.CoinDisplay.Value);
        AssertInLobby();
    }

    [Fact]
    public void AccountDeletedDuringSpin_ShowsNextPlayerNoPopup()
    {
        SpinUntilPushed(EAutoSpinType.None);
        Headless.Finish(UserService.Delete());
        MainManager.Instance.RestartGame("DeleteAccount", isLogout: false);
        AssertInLobby();
        Assert.Null(Popup);
    }

    [Fact]
    public void LostPush_StillShowsCoins()
    {
        SocketManager.Instance.Off(SocketActions.CheckDailyQuest, DailyQuestManager.Instance);
        Press("Spin");
        WaitForState(EGameModeState.ReadyToSpin);
        Assert.Equal(afterStake + Prize, Player.CoinDisplay.Value);
    }

    private void SpinUntilPushed(EAutoSpinType type)
    {
        bool isPushed = false;
        SocketManager.Instance.On(SocketActions.CheckDailyQuest, Stage, _ => isPushed = true);
        Machine.StartSpin(type);
        Game.WaitForPush(() => isPushed && Player.PendingQuestReward > 0);
    }
}
