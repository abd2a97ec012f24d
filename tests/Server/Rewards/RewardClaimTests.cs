namespace Server.Tests;

/// <summary>Checks that rewards which the player claims are paid only if they are earned, and only once.</summary>
public class RewardClaimTests : ServerTest
{
    [Theory]
    [InlineData(Paths.DAILY_GIFT_CLAIM, null, 500_000)]
    [InlineData(Paths.LOGIN_REWARD, null, 200_000)]
    [InlineData(Paths.LOGIN_REWARD_CLAIM, """{"id":1}""", 500_000)]
    [InlineData(Paths.ACHIEVEMENT_CLAIM, """{"id":"LOGIN_1"}""", 300_000)]
    [InlineData(Paths.TUTORIAL_REWARD_CLAIM, """{"type":"newbie"}""", 10_000_000)]
    [InlineData(Paths.TUTORIAL_REWARD_CLAIM, """{"type":"newbie","from":0}""", 10_000_000)]
    public async Task RepeatedOrConcurrentClaim_PaysOnce(string path, string? body, long coins)
    {
        var player = await Guest();
        for (int day = 0; day < 7; day++)
        {
            Sql($"UPDATE players SET level = {day + 1}"); // all but the tutorial's gift grow with the level, and have doubled at level 6
            await player.Claim<object>(Paths.LOGIN_REWARD).Data();
            await AdvanceDays(player, 1);
        }
        var before = await player.Balance();

        var responses = await Task.WhenAll(Enumerable.Range(0, 12).Select(call => player.Post<object>(path, body, $"{call / 3}")));
        Assert.All(responses.Chunk(3), repeats => Assert.Single(repeats.DistinctBy(response => response.RawData.ToString())));

        await Restart();
        int granted = Array.FindIndex(responses, response => response.IsSuccess);
        Assert.True(granted >= 0, responses[0].Message);
        Assert.Equal(responses[granted].RawData.ToString(), (await player.Post<object>(path, body, $"{granted / 3}")).RawData.ToString());
        await player.Claim<object>(path, body);
        foreach (int daysAgo in new[] { 40, 7000 })
        {
            await AdvanceDays(player, -daysAgo);
            await player.Claim<object>(path, body);
            await AdvanceDays(player, daysAgo);
            await player.Claim<object>(path, body);
        }

        Assert.Equal(before + coins, await player.Balance());
        Assert.Equal(before + coins, Audit.Of(Folder, player.User.Id).Balance);
    }

    [Theory]
    [InlineData(ErrorCode.NOT_EARNED, Paths.LOGIN_REWARD_CLAIM, """{"id":1}""")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.LOGIN_REWARD_CLAIM, """{"id":0}""")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.LOGIN_REWARD_CLAIM, """{"id":4294967297}""")]
    [InlineData(ErrorCode.NOT_EARNED, Paths.ACHIEVEMENT_CLAIM, """{"id":"SPINS_1"}""")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.ACHIEVEMENT_CLAIM, """{"id":"SPINS_6"}""")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.ACHIEVEMENT_CLAIM, """{"id":null}""")]
    [InlineData(ErrorCode.BAD_REQUEST, Paths.TUTORIAL_REWARD_CLAIM, """{"type":"shop"}""")]
    public async Task UnearnedOrUnknownReward_IsRefused(ErrorCode code, string path, string body)
    {
        var player = await Guest();
        await Refused(code, player.Claim<object>(path, body));
        Assert.Equal(10_000_000, await player.Balance());
    }
}
