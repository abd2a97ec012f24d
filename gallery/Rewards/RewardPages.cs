using Protocol.DailyQuests;
using Slot.Rewards;

namespace Gallery.Rewards;

/// <summary>A page about rewards in the lobby. It can earn them by reporting spins and wins that have not taken place.</summary>
public abstract class RewardPage : GamePage
{
    protected RewardStaging Staging => new(Sandbox);

    protected static void Tap<T>(Film film, int index = 0) where T : Node => film.Headless.TapWhenFree(Stage.Current.FindAll<T>()[index]);
}

public sealed class DailyQuestsPage : RewardPage
{
    public override void Pose(Film film) => film.Take(after: 1.5f);

    protected override void Build()
    {
        Staging.Do(TypeQuest.COLLECT);
        Staging.Do(TypeQuest.SPIN, times: 32);
        Run(UIManager.Instance.OpenAsync(DailyQuestPopup.Id));
    }
}

/// <summary>Shows the daily quests when all normal ones are completed, and only the super quest is left.</summary>
public sealed class QuestsDonePage : RewardPage
{
    public override void Pose(Film film) => film.Take(after: 1.5f);

    protected override void Build()
    {
        foreach (string type in (string[])[TypeQuest.COLLECT, TypeQuest.SPIN, TypeQuest.BIGWIN, TypeQuest.USEBONUS, TypeQuest.WIN_COIN])
            Staging.Do(type, times: 50);
        Staging.Do(TypeQuest.SPIN, times: 50);
        Run(UIManager.Instance.OpenAsync(DailyQuestPopup.Id));
    }
}

/// <summary>Shows the popup of a completed quest with its two pages, and then that of a quest with several rewards.</summary>
public sealed class QuestCompletePage : RewardPage
{
    public override void Pose(Film film)
    {
        film.Take(after: 0.4f);
        film.Take(after: 2.5f);
        film.Take(after: 5);
        Run(Show([Reward.Coins(987_654_321_000), new(TypeReward.GEM, 5), new(TypeReward.TOKEN, 20)], DailyQuestItemType.Super));
        film.Take(after: 4.5f);
    }

    protected override void Build() => Run(Show([Reward.Coins(100_000)], DailyQuestItemType.Normal));

    private static Flow Show(Reward[] rewards, DailyQuestItemType next) =>
        UIManager.Instance.OpenAsync<DailyQuestRewardPopup>(DailyQuestRewardPopup.Id, popup => popup?.DoOpenPopup(
            new() { TypeQuest = TypeQuest.SPIN, TotalUnit = 50, Rewards = rewards },
            new() { TypeQuest = TypeQuest.WIN_COIN, TotalUnit = 5_000_000, DailyQuestItemType = next }));
}

public sealed class DailyGiftPage : RewardPage
{
    public override void Pose(Film film)
    {
        film.Take(after: 2, "Ready");
        Tap<DailyGiftButton>(film);
        film.Take(after: 4, "Claimed");
        film.Press("COLLECT");
        film.Take(after: 1.4f, "Collected");
        film.Take(after: 3, "Waiting for midnight");
    }
}

/// <summary>Shows the login rewards at the eleventh login of a month: today's coins fly, and the first milestone is claimed.</summary>
public class LoginRewardPage : RewardPage
{
    public override void Pose(Film film)
    {
        film.Take(after: 1.9f, "Today's coins fly");
        film.Headless.Advance(3);
        Tap<LoginRewardGiftBox>(film, 2);
        film.Take(after: 0.3f, "Not yet");
        Tap<LoginRewardGiftBox>(film);
        film.Take(after: 1.2f, "A milestone");
        film.Press("CLAIM");
        film.Take(after: 4, "Claimed");
    }

    protected override void Build() => Run(LogIn(days: 11));

    private async Flow LogIn(int days)
    {
        Staging.BeginMonth();
        for (int day = 1; day < days; day++)
        {
            await LoginRewardService.FetchLoginReward(APIConfig.Default);
            Staging.AdvanceDays(1);
        }
        await LoginRewardManager.Instance.OpenPopup();
    }
}

public class AchievementsPage : RewardPage
{
    public override void Pose(Film film)
    {
        film.Headless.Advance(1);
        film.Press("SLOTS");
        film.Take(after: 1);
    }

    protected override void Build() => Run(Open("BIG_WINS_1", "BIG_WINS_2", "BIG_WINS_3", "FEATURES_1", "FEATURES_2", "CHESTS_1", "CHESTS_2"));

    private async Flow Open(params string[] claimed)
    {
        Staging.Do(TypeQuest.BIGWIN, times: 140);
        Staging.Do(TypeQuest.USEBONUS, times: 12);
        Staging.Do(TypeQuest.COLLECT, times: 31);
        Staging.Do(TypeQuest.SPIN, times: 120);
        foreach (string id in claimed)
            await AchievementManager.Instance.ClaimAchievement(id);
        await UIManager.Instance.OpenAsync(AchievementUI.Id);
    }
}

public sealed class RanksPage : AchievementsPage
{
    public override void Pose(Film film)
    {
        film.Headless.Advance(2);
        film.Press("RANKS");
        film.Take(after: 1);
    }
}

/// <summary>Shows the login rewards, which have the widest window, in window shapes from half a screen to 21:9.</summary>
public sealed class LoginRewardShapesPage : LoginRewardPage
{
    public override void Pose(Film film)
    {
        film.Headless.Advance(5);
        film.TakeShapes();
    }
}
