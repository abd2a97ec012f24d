using Server.Features;
using static Playtesting.OrchardineOutcomes;

namespace Server.Tests;

public class AchievementTests : ServerTest
{
    [Fact]
    public async Task PlayerActivity_AdvancesCurrentAchievements()
    {
        var player = await Guest();
        await player.Claim<object>(Paths.LOGIN_REWARD).Data();
        await player.Claim<object>(Paths.LOGIN_REWARD).Data();
        await Server.ActFor(player.User.Id, call => call.Raise(new ChestOpened()));
        Chance.Next(FiveBaskets);
        await player.Spin().Data();
        Chance.Next(SevenFreeSpins);
        await player.Spin().Data();
        await player.Spin().Data();

        var board = await Board(player);
        Assert.Equal("LEVEL_1 1/5, LOGIN_1 1/3, QUESTS_1 1/5, CHESTS_1 1/5", Line(board.InprogressAchievementPlayerData.Careers));
        Assert.Equal("SPINS_1 2/100, BIG_WINS_2 1/10, FEATURES_2 1/10, MACHINES_1 1/2", Line(board.InprogressAchievementPlayerData.Slots));
        Assert.Equal("BIG_WINS_1 1/1, FEATURES_1 1/1", Line(board.CompletedAchievementPlayerData.Slots));
        Assert.Equal(2, (await List(player)).Achievement.IsAchievementCollectable);

        static string Line(AchievementData[] rows) =>
            string.Join(", ", rows.Select(row => $"{row.Id} {row.CurrentProgress}/{row.TargetProgress}"));
    }

    [Fact]
    public async Task ClaimingAllAchievements_UnlocksEveryRankAndBenefit()
    {
        var player = await Guest();
        string machines = Json.Write(Shipped.Machines.Select(machine => machine.id));
        Sql($$"""
            UPDATE players SET level = 120;
            INSERT INTO achievements SELECT id,
                '{"loginDays":300,"quests":1500,"chests":1500,"paidSpins":200000,"bigWins":2000,"features":2000,"machines":{{machines}}}'
            FROM players
            """);
        var completed = (await Board(player)).CompletedAchievementPlayerData;
        var ranks = new List<AchievementPlayerRankData>();
        var balance = await player.Balance();
        foreach (var row in completed.Careers.Concat(completed.Slots))
        {
            var claim = await player.Claim<AchievementPlayerResponseData>(Paths.ACHIEVEMENT_CLAIM, new { row.Id }).Data();
            balance += long.Parse(row.Coin);
            Assert.Equal(balance, claim.Gateway!.UserBalance);

            var rank = await player.Get<AchievementPlayerRankData>(Paths.ACHIEVEMENT_RANK).Data();
            long percent = long.Parse((await List(player)).dailyGift.Reward) * 100 / 5_000_000 - 100;
            string benefit = rank.AchievementRankDatas.Single(entry => entry.RankName == rank.CurrentRank).Benefit;
            Assert.Equal(percent == 0 ? "" : $"Daily gift +{percent}%", benefit);
            ranks.Add(rank);
        }

        Assert.Equal(10_000_000 + 8 * 78 * 1_000_000, balance);
        Assert.Equal(ranks[0].AchievementRankDatas.Select(entry => entry.RankName), ranks.Select(rank => rank.CurrentRank).Distinct());
        Assert.True(ranks[3] is { CurrentRank: "Bronze2", PointCurrent: "10", PointRequirement: "90" });
        Assert.True(ranks[^1] is { CurrentRank: "Gold2", PointRequirement: "0" });
        Assert.Equal(0, (await List(player)).Achievement.IsAchievementCollectable);
    }

    private static Task<AchievementPlayerResponseData> Board(TestClient player) =>
        player.Get<AchievementPlayerResponseData>(Paths.ACHIEVEMENT).Data();

    private static Task<GetListData> List(TestClient player) => player.Get<GetListData>(Paths.GET_LIST).Data();
}
