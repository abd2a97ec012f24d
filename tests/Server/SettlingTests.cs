using Microsoft.Data.Sqlite;
using Server.Machines;

namespace Server.Tests;

public class SettlingTests : ServerTest
{
    private const string GoodBody = """{"bet":10000}""";

    [Theory]
    [InlineData(ErrorCode.UNKNOWN_GAME, "/api/v1/slot-99-1/game/spin", GoodBody)]
    [InlineData(ErrorCode.UNKNOWN_GAME, "/api/v1/slot-16-1/game/spin", GoodBody)]
    [InlineData(ErrorCode.NOT_FOUND, Paths.CHEAT_SPIN, GoodBody)]
    [InlineData(ErrorCode.INVALID_BET, Paths.SLOT_SPIN, """{"bet":200000}""")]
    [InlineData(ErrorCode.INVALID_BET, Paths.SLOT_SPIN, """{"bet":-10000}""")]
    [InlineData(ErrorCode.INVALID_BET, Paths.SLOT_SPIN, "")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.SLOT_SPIN, """{"bet":""")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.SLOT_SPIN, """{"bet":1e30}""")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.SLOT_SPIN, "null")]
    [InlineData(ErrorCode.REQUEST_TOO_LARGE, Paths.SLOT_SPIN, GoodBody, 40_000)]
    [InlineData(ErrorCode.REQUEST_ID_MISSING, Paths.SLOT_SPIN, GoodBody, 0, null)]
    [InlineData(ErrorCode.NO_FREE_SPIN, Paths.SLOT_FREE_SPIN, GoodBody)]
    [InlineData(ErrorCode.NO_BONUS_GAME, Paths.GAME_START_BONUS, "")]
    [InlineData(ErrorCode.NO_BONUS_GAME, Paths.GAME_PLAY_BONUS, "")]
    public async Task BadInputIsRefusedAndCostsNothing(ErrorCode code, string path, string body, int padding = 0, string? id = "1")
    {
        var player = await Guest();
        Chance.Add(Draws.Nothing);
        await Refused(code, player.Post<object>(path, body.PadRight(padding), id));

        Assert.Equal(Draws.Nothing.Length, Chance.Remaining);
        Assert.Equal(9_990_000, (await player.Spin(id: "1").Data()).Gateway!.UserBalance);
    }

    [Fact]
    public async Task TheLastCoinsCanBeStakedButNoMore()
    {
        var player = await Guest();
        Sql("UPDATE players SET coins = '20000'");
        Chance.Add(Draws.Nothing);

        await Refused(ErrorCode.NOT_ENOUGH_COINS, player.Spin(50_000));
        Assert.Equal(0, (await player.Spin(20_000).Data()).Gateway!.UserBalance);
    }

    [Fact]
    public async Task ARepeatGetsTheFirstAnswerAndOnlyItsOwnerDoes()
    {
        var (player, other) = (await Guest(), await Guest());
        var first = await player.Spin(id: "a");
        await player.Spin().Data();
        await Restart();

        Assert.Equal(first.RawData.ToString(), (await player.Spin(id: "a")).RawData.ToString());
        await Refused(ErrorCode.REQUEST_ID_REUSED, player.Spin(20_000, id: "a"));
        await Refused(ErrorCode.REQUEST_ID_REUSED, player.TurnWheel(id: "a"));
        Assert.Equal(20_000, (await other.Spin(20_000, id: "a").Data()).MachineData!.SpinResult.TotalBet);
        Assert.Equal(2, Audit.Of(Folder, player.User.Id).RequestIds.Count);
    }

    [Fact]
    public async Task CallsAtTheSameMomentAreEachSettledOnce()
    {
        var player = await Guest();
        var answers = await Task.WhenAll(Enumerable.Range(0, 120).Select(call => player.Spin(id: $"{call / 3}")));

        var audit = Audit.Of(Folder, player.User.Id);
        Assert.Equal(40, audit.RequestIds.Count);
        Assert.Equal(audit.Balance, (await player.Info().Data()).Coin);
        Assert.All(answers.Chunk(3), repeats => Assert.Single(repeats.DistinctBy(answer => answer.RawData.ToString())));
    }

    [Theory]
    [InlineData("CREATE TRIGGER fault BEFORE INSERT ON ledger BEGIN SELECT RAISE(ABORT, 'disk full'); END", "DROP TRIGGER fault")]
    [InlineData("UPDATE machine_states SET state = replace(state, 'meter', 'x')", "UPDATE machine_states SET state = replace(state, 'x', 'meter')")]
    public async Task AFailureInMidSpinLeavesNothingBehind(string damage, string repair)
    {
        var player = await Guest();
        await player.Spin().Data();
        var (entry, user) = (await player.Enter(), await player.Info());

        Sql(damage);
        await Refused(ErrorCode.SERVER_ERROR, player.Spin());
        Sql(repair);

        Assert.Equal(entry.RawData.ToString(), (await player.Enter()).RawData.ToString());
        Assert.Equal(user.RawData.ToString(), (await player.Info()).RawData.ToString());
        Assert.DoesNotContain(player.AccessToken!, Assert.Single(Failures));
        Failures.Clear();
    }

    [Theory]
    [InlineData(1, 1_980_000, 10_000, 1, 1_990_000, 0, 100_000)]
    [InlineData(1, 1_990_000, 10_000, 2, 0, 20_000, 100_000)]
    [InlineData(4, 7_990_000, 50_000, 5, 40_000, 80_000, 200_000)]
    [InlineData(50, 99_000_000, 200_000_000, 52, 97_000_000, 2_020_000, 200_000_000)]
    public async Task StakesRaiseTheLevelAndOpenBets(int level, long exp, long bet, int newLevel, long newExp, long reward, long highestBet)
    {
        var player = await Guest();
        Sql($"UPDATE players SET level = {level}, experience = {exp}, coins = '{bet}', piggy_bank = 19999800");
        Chance.Add(Draws.Nothing);
        var spin = await player.Spin(bet).Data();

        var user = spin.UserResult!;
        Assert.Equal((newLevel, newExp, 2_000_000L * newLevel), (user.Level, (long)user.Exp, (long)user.NextLevelExp));
        Assert.Equal((reward > 0, reward), (user.IsLevelUp, (long)user.TotalReward));
        Assert.Equal((reward, highestBet), ((long)spin.Gateway!.UserBalance, (long)spin.Bets[^1].TotalBet));
        Assert.Equal(new() { kittyBank = bet > 10_000 ? 20_000_000 : 19_999_900, isMaxedOut = bet > 10_000 }, spin.KittyBank);
    }

    [Theory]
    [InlineData("UPDATE ledger SET win = '1'")]
    [InlineData("DELETE FROM ledger")]
    public async Task TheLedgerCannotBeRewritten(string statement)
    {
        await Guest();
        Assert.Contains("append-only", Assert.Throws<SqliteException>(() => Sql(statement)).Message);
    }
}
