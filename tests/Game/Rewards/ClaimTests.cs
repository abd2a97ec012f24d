using Protocol.DailyQuests;
using Slot.Lobby;
using Slot.Rewards;

namespace Slot.Tests.Rewards;

public sealed class ClaimTests : RewardTest
{
    [Fact]
    public void WrongDeviceClock_RenewsGiftAtServerMidnight()
    {
        Sandbox.DeviceClockSkew = TimeSpan.FromDays(3);
        Begin();
        var start = Player.Coin;
        CollectGift();
        AssertSettled(start + 5 * Unit);
        Assert.StartsWith("11:59:", Find<DailyGiftButton>().Icon.Time.Text);
        Headless.Finish(LobbyFeatures.Instance.Reminders[ENoftificationId.Gifts].Open());
        Assert.Single(Network.SentTo("claim-daily-gift"));

        Sandbox.Time.Advance(TimeSpan.FromHours(12));
        Advance(1);
        CollectGift();
        AssertSettled(start + 10 * Unit);
    }

    [Fact]
    public void ServerClockSetBack_ShowsGiftCountdownAgain()
    {
        var serverTime = new SteppedTime();
        Sandbox.Options = Sandbox.Options with { Time = serverTime };
        Begin();
        CollectGift();
        foreach (var (hours, state) in new[] { (24, EFeatureButtonState.Available), (-24, EFeatureButtonState.Countdown) })
        {
            serverTime.Advance(TimeSpan.FromHours(hours));
            Game.AdvanceUntil(() => Find<DailyGiftButton>().State == state);
        }
    }

    [Theory]
    [InlineData("button")]
    [InlineData("lobby entry")]
    [InlineData("reminder")]
    public void SignOutDuringRewardRequest_KeepsSignInPopupOnTop(string requestedBy)
    {
        Begin();
        SignInByHand();
        LobbyFeatures.Instance.EntrySteps[EntryStep.LoginReward] = LoginRewardManager.Instance.TryShowLoginRewardAndWaitUntilClose;
        Transport.Instance.Delay = 10;
        if (requestedBy == "button")
            Headless.Tap(Find<DailyGiftButton>());
        else if (requestedBy == "lobby entry")
            MainMenuController.StopDelayOnShow();
        else
            PressReminder();
        Advance(0.5f);
        Transport.Instance.Delay = 0;
        ForceSignOut();
        Advance(10);
        Assert.Equal(UserService.LoginPopupId, Views.GetOpenedViews()[^1].Identifier);
    }

    [Theory]
    [InlineData("gift", 5, false)]
    [InlineData("gift", 5, true)]
    [InlineData("achievement", 3, false)]
    [InlineData("achievement", 3, true)]
    [InlineData("milestone", 5, false)]
    [InlineData("milestone", 5, true)]
    public void LostClaimOrResponse_PaysOnceAndShowsCoins(string claim, int units, bool hasReachedServer)
    {
        Begin();
        Staging.Do(TypeQuest.BIGWIN);
        for (int day = 0; day < 7; day++, Staging.AdvanceDays(1))
            Headless.Finish(LoginRewardService.FetchLoginReward(APIConfig.Default));
        Advance(1);
        Close(Open<LoginRewardButton, LoginRewardPopup>());
        var start = ServerBalance;

        Func<string, bool> isClaim = path => path.Contains("/claim-");
        (Network.LosesResponse, Network.LosesRequest) = hasReachedServer ? (isClaim, null) : ((Func<string, bool>?)null, isClaim);
        Try(() => Assert.Equal(Text("NO_INTERNET"), Game.AnswerNotice("OK")));
        (Network.LosesResponse, Network.LosesRequest) = (null, null);
        if (!hasReachedServer)
        {
            AssertSettled(start);
            Try(() => Advance(2));
        }
        AssertSettled(start + units * Unit);
        Assert.Equal(claim == "gift" ? EFeatureButtonState.Countdown : EFeatureButtonState.Available, Find<DailyGiftButton>().State);

        void Try(Action afterPress)
        {
            BaseUIView? view = claim switch
            {
                "achievement" => Open<AchievementButton, AchievementUI>(),
                "milestone" => Open<LoginRewardButton, LoginRewardPopup>(),
                _ => null,
            };
            Headless.Tap(view switch
            {
                AchievementUI => view.FindAll<AchievementTabItem>()[1],
                LoginRewardPopup => view.FindAll<LoginRewardGiftBox>()[0],
                _ => Find<DailyGiftButton>(),
            });
            Advance(1);
            if (view != null)
                Game.Press(view is AchievementUI ? "COLLECT" : "CLAIM");
            afterPress();
            if (view != null)
                Close(view);
            else if (!Player.MayBeOutOfDate && Views.GetOpenedView(GUICollectPopup.Id) != null)
                Game.Press("COLLECT");
        }
    }

    [Fact]
    public void LobbyEntry_ShowsCalendarOncePerDayAndRetriesIfLost()
    {
        Begin();
        LobbyFeatures.Instance.EntrySteps[EntryStep.LoginReward] = LoginRewardManager.Instance.TryShowLoginRewardAndWaitUntilClose;
        var start = Player.Coin;
        Network.LosesRequest = path => path.EndsWith("/login-reward");
        MainMenuController.StopDelayOnShow();
        Game.AnswerNotice("OK");
        Assert.DoesNotContain(Network.Sent, request => request.Path.Contains("/rewards/")); // a reward is paid before its pictures are downloaded
        Network.LosesRequest = null;

        MainMenuController.StopDelayOnShow();
        var popup = WaitFor<LoginRewardPopup>();
        var today = popup.FindAll<LoginRewardDay>()[0];
        Assert.False(today.IsClaimed);
        Game.AdvanceUntil(() => today.IsClaimed);
        Assert.Contains(TextsOf(popup), words => words.StartsWith($"Event time : {Sandbox.Time.GetUtcNow():yyyy'/'MM}/01 to "));
        Assert.Contains("300K", TextsOf(popup.FindAll<LoginRewardDay>()[6]));
        Headless.Tap(popup.FindAll<LoginRewardGiftBox>()[1]);
        Assert.Contains("400K", TextsOf(popup));
        Advance(1.1f);
        Assert.DoesNotContain("400K", TextsOf(popup));
        Close(popup);

        int sent = Network.SentTo("/login-reward").Count;
        MainMenuController.StopDelayOnShow();
        AssertSettled(start + 2 * Unit);
        Assert.True(Open<LoginRewardButton, LoginRewardPopup>().FindAll<LoginRewardDay>()[0].IsClaimed);
        Assert.Equal(sent, Network.SentTo("/login-reward").Count);
    }

    [Fact]
    public void NextPlayer_GetsOwnCalendarAndReward()
    {
        Begin();
        Close(Open<LoginRewardButton, LoginRewardPopup>());
        string first = Player.Id;
        Headless.Finish(UserService.Delete());
        MainManager.Instance.RestartGame("DeleteAccount", isLogout: false);
        Game.AdvanceUntil(() => Player.Id != first && !Gate.IsBusy);
        AssertPlayable();
        var start = Player.Coin;

        Close(Open<LoginRewardButton, LoginRewardPopup>());

        AssertSettled(start + 2 * Unit);
    }

    [Fact]
    public void CalendarOpenAtMidnight_ShowsNewDayOrClosesIfRequestFails()
    {
        Begin();
        var start = Player.Coin;
        Open<LoginRewardButton, LoginRewardPopup>();
        Game.AdvanceUntil(() => Views.Interactable);
        Staging.AdvanceDays(1);
        Game.AdvanceUntil(() => Find<LoginRewardPopup>().FindAll<LoginRewardDay>()[1].IsClaimed);

        Network.LosesRequest = path => path.EndsWith("/login-reward");
        Staging.AdvanceDays(1);
        Game.AnswerNotice("OK");
        Advance(1);
        Assert.Null(Views.GetOpenedView(LoginRewardPopup.Id));
        AssertSettled(start + 4 * Unit);
    }

    [Fact]
    public void SecondMidnightWhileCalendarIsReplaced_AlsoAddsItsCoinsToBar()
    {
        Begin();
        var start = Player.Coin;
        Open<LoginRewardButton, LoginRewardPopup>();
        Transport.Instance.Delay = 2;
        Staging.AdvanceDays(1);
        Advance(5);
        Staging.AdvanceDays(1);
        Game.AdvanceUntil(() => Player.Coin == start + 7 * Unit);
        Transport.Instance.Delay = 0;

        Close(Find<LoginRewardPopup>());
        AssertSettled(start + 7 * Unit);
    }

    [Fact]
    public void LostRequest_ClosesQuestWindowButLeavesAchievementsEmpty()
    {
        Begin();
        Network.LosesRequest = path => path.Contains("/profile/user/");
        Headless.Tap(Find<DailyQuestButton>());
        Game.AnswerNotice("OK");
        Assert.Null(Views.GetOpenedView(DailyQuestPopup.Id));

        Advance(1);
        Headless.Tap(Find<AchievementButton>());
        Game.AnswerNotice("OK");
        Advance(1);
        Game.Press("RANKS");
        Game.Press("SLOTS");
        Assert.Empty(Stage.FindAll<AchievementRankPanel>());
        Close(Find<AchievementUI>());
        AssertSettled(Player.Coin);
    }

    private void PressReminder()
    {
        LobbyFeatures.Instance.Reminders.Remove(ENoftificationId.LottoBonus);
        LobbyFeatures.Instance.Reminders.Remove(ENoftificationId.RandomDice);
        Stage.FocusChanged.Raise(false);
        Sandbox.Time.Advance(TimeSpan.FromSeconds(LocalNotificationManager.NOTIF_REMIND_DELAY));
        Advance(2);
        Game.Press(Text("REMINDER_GIFT"));
    }
}
