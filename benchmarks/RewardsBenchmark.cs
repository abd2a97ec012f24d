using Protocol;
using Protocol.DailyQuests;
using Slot.Core;
using Slot.Rewards;

namespace Benchmarks;

/// <summary>The frames of each reward window while it is open over the lobby, without a graphics card.</summary>
internal sealed class RewardsBenchmark : IBenchmark
{
    private const int Width = 1280, Height = 720, Seconds = 4;

    private static readonly QuestData Quest = new() { TypeQuest = TypeQuest.SPIN, TotalUnit = 50, Rewards = [Reward.Coins(50_000)] };

    private static readonly (string Name, Func<Flow> Open)[] Windows =
    [
        ("the quests", () => UIManager.Instance.OpenAsync(DailyQuestPopup.Id)),
        ("a completed quest", OpenCompletedQuest),
        ("the login calendar", () => LoginRewardManager.Instance.OpenPopup()),
        ("the achievements", () => UIManager.Instance.OpenAsync(AchievementUI.Id)),
    ];

    public void Measure(Table table)
    {
        using var game = new Playtest(Width, Height).ReachLobby();
        using var frames = new FrameMeter(game, Width, Height);
        foreach (var (name, open) in Windows)
            table.Row($"a frame of {name}, 1280 x 720: median / 95 % / worst", FrameMeter.Figures(() => frames.Play(Show(open))), "8 ms");
    }

    private static Flow OpenCompletedQuest() =>
        UIManager.Instance.OpenAsync<DailyQuestRewardPopup>(DailyQuestRewardPopup.Id, popup => popup?.DoOpenPopup(Quest, Quest));

    private static async Flow Show(Func<Flow> open)
    {
        await open();
        await Stage.Current.RealSeconds(Seconds);
        UIManager.Instance.CloseAllInLayer(EUILayer.Popup, destroy: true);
    }
}
