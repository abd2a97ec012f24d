using System.Net.WebSockets;
using Protocol.DailyQuests;
using Server.Features;
using static Playtesting.OrchardineOutcomes;

namespace Server.Tests;

public class QuestTests : ServerTest
{
    private const long Unit = 50_000;

    [Fact]
    public async Task NormalQuests_AdvanceOneAtATime()
    {
        var player = await Guest();
        using var socket = await player.OpenSocket();
        await Spin(player, FiveBaskets);
        await OpenChest(player);
        Assert.Equal("COLLECT FINISHED 1/1, SPIN INPROGRESS 0/50 | SPIN INPROGRESS 1/100", await ReceiveQuests(socket));

        await PlayFreeRun(player);
        Assert.Equal(1, (await Quests(player)).NormalQuest[1].ProcessUnit);
        for (int spin = 1; spin < 50; spin++)
            await Spin(player, Outcomes.Nothing);
        Assert.StartsWith("SPIN FINISHED 50/50, BIGWIN INPROGRESS 0/2 |", await ReceiveQuests(socket));

        await Spin(player, FiveBaskets);
        Assert.Equal(1, (await Quests(player)).NormalQuest[2].ProcessUnit);
        await Spin(player, FiveBaskets);
        Assert.StartsWith("BIGWIN FINISHED 2/2, USEBONUS INPROGRESS 0/1 |", await ReceiveQuests(socket));

        await PlayFreeRun(player);
        Assert.StartsWith("USEBONUS FINISHED 1/1, WIN_COIN INPROGRESS 0/5000000 |", await ReceiveQuests(socket));

        await Spin(player, FiveBaskets, bet: 200_000);
        Assert.StartsWith("WIN_COIN FINISHED 5000000/5000000 | SPIN INPROGRESS", await ReceiveQuests(socket));
        Assert.Equal(18 * Unit, QuestCoins());
        Assert.Equal(Audit.Of(Folder, player.User.Id).Balance, await player.Balance());

        // An update during the day has removed quests that the player had completed.
        Sql("UPDATE daily_quests SET state = json_set(state, '$.normal.done', 7, '$.big.done', 3)");
        await Spin(player, Outcomes.Nothing);
        Assert.All((await Quests(player)).NormalQuest, quest => Assert.True(quest.Status));
        Assert.Empty((await player.Post<Data>(Paths.DAILY_BIG_QUEST).Data()).MachineData.BigQuest);
    }

    [Fact]
    public async Task BigQuest_PaysOnceInResponseOfFinishingSpin()
    {
        var player = await Guest();
        using var socket = await player.OpenSocket();
        await Quests(player);
        Sql("UPDATE daily_quests SET state = json_set(state, '$.big.progress', 99); UPDATE players SET experience = 1990000");

        Chance.Next(Outcomes.Nothing);
        var spins = await Task.WhenAll(player.Spin(id: "a").Data(), player.Spin(id: "a").Data());
        Assert.All(spins, spin => Assert.Equal(9_990_000 + 20_000 + 8 * Unit, spin.Gateway!.UserBalance));
        Assert.Equal("COLLECT INPROGRESS 0/1 | SPIN FINISHED 100/100, BET INPROGRESS 0/5000000", await ReceiveQuests(socket));
        Assert.Equal(TypeQuest.BET, (await player.Post<Data>(Paths.DAILY_BIG_QUEST).Data()).MachineData.BigQuest[0]!.TypeQuest);

        // The new level doubles the unit, but today's quests keep the old one.
        Sql("UPDATE players SET level = 5, experience = 11990000; UPDATE daily_quests SET state = json_set(state, '$.big.progress', 4990000)");
        await Spin(player, Outcomes.Nothing);
        Assert.Equal("COLLECT INPROGRESS 0/1 | BET FINISHED 5000000/5000000, null", await ReceiveQuests(socket));
        await OpenChest(player);
        Assert.Equal("COLLECT FINISHED 1/1, SPIN INPROGRESS 0/50 | ", await ReceiveQuests(socket));
        Assert.Equal(19 * Unit, QuestCoins());

        // The next day, goals in coins and their prizes are in the player's usual bet, since it is lower than the unit.
        await AdvanceDays(player, 1);
        var bet = (await Quests(player)).BigQuest[1]!;
        Assert.Equal((100 * TestClient.Bet, 10 * TestClient.Bet), ((long)bet.TotalUnit, (long)bet.Rewards[0].Value));
    }

    [Fact]
    public async Task Quests_ResetOnlyOnLaterDay()
    {
        var player = await Guest();
        foreach (var (days, paid) in new[] { (0, 1), (-1, 1), (1.49, 1), (0.02, 2) })
        {
            await AdvanceDays(player, days);
            await OpenChest(player);
            Assert.Equal(paid * Unit, QuestCoins());
        }
    }

    private static async Task<MachineData> Quests(TestClient player) => (await player.Post<Data>(Paths.DAILY_QUEST).Data()).MachineData;

    private static async Task<string> ReceiveQuests(WebSocket socket)
    {
        var frame = await socket.Receive();
        Assert.Equal("check_daily_quest_res", frame.Action);
        var quests = Json.Read<MachineData>(frame.Data!.Value);
        return $"{Line(quests.NormalQuest)} | {Line(quests.BigQuest)}";

        static string Line(IEnumerable<QuestData?> chain) => string.Join(", ", chain.Select(quest =>
            quest is null ? "null" : $"{quest.TypeQuest} {quest.ActiveStatus} {quest.ProcessUnit}/{quest.TotalUnit}"));
    }

    private long QuestCoins() => (long)Scalar("SELECT sum(reward) FROM ledger WHERE cause LIKE 'quest %'")!;

    private Task OpenChest(TestClient player) => Server.ActFor(player.User.Id, call => call.Raise(new ChestOpened()));

    private async Task Spin(TestClient player, Predicate<Trial> outcome, long bet = TestClient.Bet)
    {
        Chance.Next(outcome);
        await player.Spin(bet).Data();
    }

    private async Task PlayFreeRun(TestClient player)
    {
        await Spin(player, SevenFreeSpins);
        while ((await player.Spin().Data()).MachineData!.SpinResult.FreeSpins > 0) { }
    }
}
