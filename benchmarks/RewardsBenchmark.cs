using Protocol;
using Protocol.DailyQuests;
using Slot.Core;
using Slot.Lobby;
using Slot.Profile;
using Slot.Rewards;

namespace Benchmarks;

/// <summary>Measures complete frames of the tutorial, the rewards and the profile, drawn without a graphics card.</summary>
internal sealed class RewardsBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720;
    private const float Seconds = 1.5f, Arrival = 1, CoinFlight = 4;

    private static readonly QuestData Quest = new() { TypeQuest = TypeQuest.SPIN, TotalUnit = 50, Rewards = [Reward.Coins(50_000)] };

    private Playtest game = null!;
    private FrameMeter frames = null!;
    private Table table = null!;

    private static UIManager Views => UIManager.Instance;

    public void Measure(Table table)
    {
        this.table = table;
        using (game = new(Width, Height))
        {
            game.Sandbox.KeepsTutorial = true;
            game.ReachLobby();
            using (frames = new(game, Width, Height))
            {
                Tutorial();
                Rewards();
                Calendar();
                Profile();
            }
        }
    }

    private static void OpenCompletedQuest() =>
        Views.Run(Views.OpenAsync<DailyQuestRewardPopup>(DailyQuestRewardPopup.Id, popup => popup?.DoOpenPopup(Quest, Quest)));

    private void Tutorial()
    {
        foreach (string button in (string[])["HELLO!", "NEXT", "OPEN", "COLLECT"])
        {
            Row($"the tutorial's page with {button}");
            game.Press(button);
        }
        game.Headless.Advance(CoinFlight);
        Row("the tutorial's hint at the tile");
        game.Headless.Tap(game.TileOf(Shipped.Machines[0].id));
        game.AdvanceUntil(() => Staging.IsIdle);
        Row("the tutorial's hint at the spin button");
        game.Headless.Tap(game.Headless.Stage.FindAll<TutorialBtn>()[0]);
        game.Headless.Advance(Arrival);
        game.Headless.Finish(GameModeManager.Instance.BackToMain());
    }

    private void Rewards()
    {
        Window("the daily gift", Tap<DailyGiftButton>);
        Window("the quests", Tap<DailyQuestButton>);
        Window("a completed quest", OpenCompletedQuest);
        Window("the piggy bank", Tap<KittyBankButton>);
        Window("the achievements", Tap<AchievementButton>);
        game.Press("RANKS");
        Row("the ladder of ranks");
    }

    private void Calendar()
    {
        var staging = new RewardStaging(game.Sandbox);
        staging.BeginMonth();
        for (int day = 1; day < 7; day++)
        {
            game.Headless.Finish(LoginRewardService.FetchLoginReward(APIConfig.Default));
            staging.AdvanceDays(1);
        }
        LoginRewardManager.Instance.Reset();
        Window("the login calendar", Tap<LoginRewardButton>);
        Tap<LoginRewardGiftBox>();
        Row("a milestone's gift");
    }

    private void Profile()
    {
        Window("the profile", Tap<UserProfileButton>);
        game.Press("AVATAR");
        Row("the avatars");
        game.Press("FRAMES");
        Row("the frames");
        Window("the rating", () => Views.Run(Views.OpenAsync(GUIRatingPopup.Id)));
        Window("a reminder's card", Remind);
    }

    private void Remind()
    {
        game.Headless.Stage.FocusChanged.Raise(false);
        var words = LocalNotificationConfig.GetRandomData(ENoftificationId.Gifts)!;
        LocalNotificationManager.Instance.SendNotification(LocalNotification.Now.AddSeconds(1), words);
    }

    private void Tap<T>() where T : Node => game.Headless.Tap(game.Headless.Stage.FindAll<T>()[0]);

    /// <summary>Closes the open window, opens another one, and measures its frames once it is open.</summary>
    private void Window(string name, Action open)
    {
        Views.CloseAllInLayer(EUILayer.Popup, destroy: true);
        game.Headless.Advance(Arrival);
        open();
        Row(name);
    }

    private void Row(string name)
    {
        game.Headless.Advance(Arrival);
        string figures = FrameMeter.Figures(() => frames.Play(game.Headless.Stage.RealSeconds(Seconds)));
        table.Row($"a frame of {name}: median / 95 % / worst", figures, "8 ms");
    }
}
