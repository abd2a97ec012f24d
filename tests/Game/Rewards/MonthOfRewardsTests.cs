using Protocol.DailyQuests;
using Slot.Lobby;
using Slot.Rewards;

namespace Slot.Tests.Rewards;

public sealed class MonthOfRewardsTests : RewardTest
{
    [Fact]
    public void FourWeeksOfPlay_PayEveryRewardAndRaiseRank()
    {
        Begin();
        var start = Player.Coin;
        CompleteDailyQuests();
        for (int day = 1; day <= 28; day++)
        {
            Staging.AdvanceDays(day == 1 ? 0 : 1);
            Advance(1);
            CollectLoginDay(day);
            CollectGift();
        }
        const int quests = 36, days = 4 * 24, milestones = 45, gifts = 28 * 5;
        var balance = start + (quests + days + milestones + gifts) * Unit;
        AssertSettled(balance);

        Headless.Finish(MainNetworkService.GetList());
        Assert.Equal(6, Find<AchievementButton>().Icon.Count);
        var board = Open<AchievementButton, AchievementUI>();
        Assert.Equal("0/30", Collect(board, times: 0));
        Assert.Contains("150K", TextsOf(board));
        Assert.Equal("10/60", Collect(board, times: 3));
        Assert.Contains(board.FindAll<Image>(), title => title.Sprite == AchievementRankConfig.GetRankTitle("Bronze1"));
        Assert.Equal(["Bronze1", "Bronze2"], board.FindAll<AchievementRankButton>().Select(shield => shield.Data!.RankName));
        Assert.Equal(3, Find<AchievementButton>().Icon.Count);
        Assert.Equal(3, board.FindAll<Slot.Kit.CountBadge>().Sum(badge => int.Parse(badge.FindAll<Label>().Single().Text)));
        Game.Press("RANKS");
        Assert.Contains("Daily gift +50%", TextsOf(Find<AchievementRankPanel>()));
        Headless.Tap(Find<AchievementRankPanel>().FindAll<AchievementRankInfoButton>().Single(rank => rank.Data!.RankName == "Bronze2"));
        Assert.Contains("Daily gift +100%", TextsOf(Find<AchievementRankPanel>()));
        Close(board);
        Close(board);
        AssertSettled(balance += (3 + 5 + 3) * Unit);

        Staging.AdvanceDays(1);
        Advance(1);
        CollectGift();
        AssertSettled(balance + 75 * Unit / 10);
    }

    private void CompleteDailyQuests()
    {
        (string Type, int Times, string Words, string? Next)[] quests =
        [
            (TypeQuest.COLLECT, 1, "Open a Big or Mega chest", "NEW QUEST"),
            (TypeQuest.SPIN, 50, "Play 50 paid spins", "NEW QUEST"),
            (TypeQuest.BIGWIN, 2, "Hit 2 Big Wins or better", "NEW QUEST"),
            (TypeQuest.USEBONUS, 1, "Start free spins or a bonus game", "NEW QUEST"),
            (TypeQuest.WIN_COIN, 1, "Win 5M coins on the machines", "SUPER QUEST"),
            (TypeQuest.SPIN, 50, "Play 100 paid spins", "SUPER QUEST"),
            (TypeQuest.BET, 1, "Bet 5M coins in total", null),
        ];
        foreach (var (done, (type, times, words, next)) in quests.Index())
        {
            string[] list = QuestList();
            Assert.Contains(words, list);
            Assert.Contains($"{Math.Min(done + 1, 5)}/5", list);
            var before = ServerBalance;
            Staging.Do(type, times);
            Game.WaitForPush(() => Views.GetOpenedView(DailyQuestRewardPopup.Id) != null);
            var popup = WaitFor<DailyQuestRewardPopup>();
            Assert.Contains(words, TextsOf(popup));
            string paid = (ServerBalance - before).ToShortNumber();
            Assert.Contains(paid, TextsOf(popup));
            Assert.Contains(paid, list);
            if (next != null)
            {
                Game.Press("NEXT QUEST");
                Advance(1);
                Assert.Contains(next, TextsOf(popup));
                Assert.Contains(quests[done + 1].Words, TextsOf(popup));
            }
            Game.Press(next != null ? "CONTINUE" : "COLLECT");
            Advance(1);
        }
        Assert.Equal(2, QuestList().Count(words => words == "All done for today!"));
    }

    private string[] QuestList()
    {
        var list = Open<DailyQuestButton, DailyQuestPopup>();
        string[] words = TextsOf(list);
        Close(list);
        return words;
    }

    private void CollectLoginDay(int day)
    {
        var calendar = Open<LoginRewardButton, LoginRewardPopup>();
        Game.AdvanceUntil(() => Views.Interactable);
        Assert.Contains(day == 1 ? "1 DAY" : $"{day} DAYS", TextsOf(calendar));
        Assert.Equal((day - 1) % 7 + 1, calendar.FindAll<LoginRewardDay>().Count(loginDay => loginDay.IsClaimed));
        var ready = calendar.FindAll<LoginRewardGiftBox>().Where(box => box.CanClaim).Reverse().ToArray();
        Assert.Equal(((day - 1) % 14 + 1) / 7, ready.Length);
        foreach (var gift in ready.Length == 2 ? ready : []) // the later gift first
        {
            var before = Player.Coin;
            Headless.Tap(gift);
            Headless.WaitForButton("CLAIM");
            string[] words = TextsOf(calendar);
            Game.Press("CLAIM");
            Game.AdvanceUntil(() => !gift.CanClaim);
            Assert.Contains($"+{(Player.Coin - before).ToShortNumber()} Coin for You", words);
        }
        Close(calendar);
    }

    /// <summary>Claims the first achievement on the list this many times, and returns the text on the rank's bar.</summary>
    private string Collect(AchievementUI board, int times)
    {
        for (int time = 0; time < times; time++)
        {
            Headless.Tap(board.FindAll<AchievementItem>()[0].BtnClaim);
            Advance(4);
        }
        return TextsOf(Find<AchievementRankHandler>())[0];
    }
}
