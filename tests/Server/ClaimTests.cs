using Server.Claims;
using Server.Http;

namespace Server.Tests;

public class ClaimTests : ServerTest
{
    [Theory]
    [InlineData(14, ErrorCode.TOO_EARLY)]
    [InlineData(15, null)]
    [InlineData(-600, ErrorCode.TOO_EARLY)]
    public async Task Cooldown_BlocksClaimsForFullLength(int minutes, ErrorCode? refusal)
    {
        var cooldown = new Cooldown("chest", TimeSpan.FromMinutes(15));
        var player = await Guest();
        var partOfSecond = TimeSpan.FromSeconds(0.9); // the game counts only whole seconds until the next claim
        Clock.Now += partOfSecond;
        Assert.Null(await Try(player, call => cooldown.Claim(call)));
        Clock.Now += TimeSpan.FromMinutes(minutes) - partOfSecond;

        Assert.Equal(refusal, await Try(player, call => cooldown.Claim(call)));
        Assert.Equal(ErrorCode.TOO_EARLY, await Try(player, call => cooldown.Claim(call)));
    }

    [Theory]
    [InlineData(false, ErrorCode.TOO_EARLY)]
    [InlineData(true, null)]
    public async Task ClockSetBack_ProlongsOnlyUncappedCooldown(bool isCapped, ErrorCode? refusal)
    {
        var cooldown = new Cooldown("chest", TimeSpan.FromMinutes(15)) { IsCapped = isCapped };
        var player = await Guest();
        await Try(player, call => cooldown.Claim(call));
        Clock.Now -= TimeSpan.FromDays(30);
        await Try(player, call => cooldown.EndsAt(call));
        Clock.Now += TimeSpan.FromMinutes(15);

        Assert.Equal(refusal, await Try(player, call => cooldown.Claim(call)));
    }

    [Fact]
    public async Task DailyLimit_ResetsOnlyOnLaterDay()
    {
        var limit = new DailyLimit("ads", Limit: 2);
        var player = await Guest();
        var noon = Clock.Now;
        (double Hours, bool IsGranted)[] claims = [(0, true), (-24, false), (0, true), (11.99, false), (12, true), (0, false), (12, true)];
        foreach (var (hours, isGranted) in claims)
        {
            Clock.Now = noon.AddHours(hours);
            Assert.Equal(isGranted ? null : ErrorCode.DAILY_LIMIT_REACHED, await Try(player, call => limit.Claim(call)));
        }
    }

    private async Task<ErrorCode?> Try(TestClient player, Action<PlayerCall> act) =>
        await Record.ExceptionAsync(() => Server.ActFor(player.User.Id, act)) is { } failure ? Assert.IsType<Refusal>(failure).Code : null;
}
