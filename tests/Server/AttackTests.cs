using System.Net.Sockets;
using System.Text;

namespace Server.Tests;

/// <summary>What anybody can send without an account.</summary>
public class AttackTests : ServerTest
{
    [Theory]
    [InlineData(400, $"POST {Paths.LOGIN_GUEST} HTTP/1.1\r\nHost: here\r\nTransfer-Encoding: chunked\r\n\r\n80000000\r\nx")]
    [InlineData(200, "GET /api/v1/games/metadata/version/1.0.0 HTTP/1.1\r\nHost: xn--\r\n\r\n")]
    public async Task OddHttpIsNoFailureOfTheServer(int status, string request)
    {
        using var connection = new TcpClient("127.0.0.1", Server.Port);
        await connection.GetStream().WriteAsync(Encoding.ASCII.GetBytes(request));

        Assert.StartsWith($"HTTP/1.1 {status}", await new StreamReader(connection.GetStream()).ReadLineAsync());
    }

    [Fact]
    public async Task JunkTokensAreRefusedWhileTheDatabaseIsBusy()
    {
        var player = await Guest();
        var stranger = new Caller(Server.Address) { AccessToken = "a.b.c" };
        var busy = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using var release = new ManualResetEventSlim();
        var transaction = Task.Run(() => Server.ActFor(player.User.Id, _ =>
        {
            busy.SetResult();
            Assert.True(release.Wait(TimeSpan.FromSeconds(15)), "A junk token has waited for the database.");
        }));
        await busy.Task;

        await Refused(ErrorCode.INVALID_TOKEN, stranger.Spin());
        await Refused(ErrorCode.INVALID_REFRESH_TOKEN, stranger.Post<object>(Paths.REFRESH_ACCESS_TOKEN, new { refreshToken = "a.b.c" }));
        using var socket = await stranger.Listen(accepted: false);
        release.Set();
        await transaction;
    }

    [Fact]
    public async Task AFloodOfPasswordsIsTurnedAwayAndLeavesNoQueueBehind()
    {
        var account = new { email = "ann@example.org", password = "orchard-gate" };
        await Stranger().Post<object>(Paths.REGISTER_URL, account).Data();
        var answers = await Task.WhenAll(Enumerable.Range(0, 128).Select(attempt =>
            Stranger().Post<object>(attempt % 2 == 0 ? Paths.LOGIN_URL : Paths.REGISTER_URL, account with { password = "a-wrong-one" })));

        Assert.Contains(answers, answer => answer.Status?.Code == nameof(ErrorCode.TOO_MANY_SIGN_INS));
        await Stranger().Post<object>(Paths.LOGIN_URL, account).Data();
    }
}
