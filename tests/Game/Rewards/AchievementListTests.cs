using Protocol.DailyQuests;
using Slot.Lobby;
using Slot.Rewards;

namespace Tests.Rewards;

public sealed class AchievementListTests : RewardTest
{
    [Theory]
    [InlineData(false, "C ad C ad C I ad I I ad I")]
    [InlineData(true, "C C C I I I I")]
    public void AdsStandBetweenTheRowsUnlessTheyWereRemoved(bool hasRemovedAds, string page)
    {
        Begin();
        Services.Add(new BlankAds());
        Player.SetRemoveAds(hasRemovedAds);
        Staging.Do(TypeQuest.BIGWIN, times: 100);
        Open<AchievementButton, AchievementUI>();
        Game.Press("SLOTS");
        var rows = The<AchievementTabContent>().Content.Children;
        Assert.Equal(page, string.Join(' ', rows.Select(row => row is AchievementItem item ? $"{item.Status}"[..1] : "ad")));

        Game.Press("CAREER");
        Pass(1);
        Game.Press("SLOTS");
        Assert.Same(rows[0], The<AchievementTabContent>().Content.Children[0]);
    }

    private sealed class BlankAds : Behaviour, INativeAds
    {
        public Node Create(Node viewPort) => new();
    }
}
