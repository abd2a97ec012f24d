using System.Net.WebSockets;

namespace Server.Tests;

public class SocketTests : ServerTest
{
    [Fact]
    public async Task SecondSignIn_LogsOutEarlierSessionButNoOtherPlayer()
    {
        var (player, otherPlayer) = (await Guest(), await Guest());
        using var socket = await player.OpenSocket();
        using var otherSocket = await otherPlayer.OpenSocket();
        await new TestClient(Server.Address) { DeviceId = player.DeviceId }.SignIn();

        Assert.Equal("force_logout", (await socket.Receive()).Action);
        await Refused(ErrorCode.INVALID_TOKEN, player.Info());
        using var refused = await player.OpenSocket(accepted: false);

        Server.Maintenance = "Back at noon";
        Assert.True(await otherSocket.Receive() is { Action: "maintenance_logout", Message: "Back at noon" });
        Server.Maintenance = null;
        Server.Maintenance = "Back at two";
        Assert.True(await otherSocket.Receive() is { Action: "maintenance_logout", Message: "Back at two" });
    }

    [Fact]
    public async Task InvalidMessage_GetsErrorAndHugeMessageClosesSocket()
    {
        using var socket = await AnonymousClient().OpenSocket(accepted: false);
        await socket.SendText("{not json");
        Assert.False((await socket.Receive()).Status);

        await socket.SendText(new string(' ', 5000));
        Assert.Equal(WebSocketCloseStatus.MessageTooBig, await socket.ReceiveClose());
    }

    [Fact]
    public async Task SignedInPlayer_HasNoTrafficLimit()
    {
        var player = await Guest();
        using var socket = await player.OpenSocket();
        for (int i = 0; i < 10; i++)
        {
            await socket.SendText(new string(' ', 4000));
            Assert.False((await socket.Receive()).Status);
        }
        await Server.ActFor(player.User.Id, call => call.Push("news", 1));
        Assert.Equal("news", (await socket.Receive()).Action);
    }

    [Theory]
    [InlineData("POST", Paths.LOGOUT)]
    [InlineData("DELETE", Paths.DELETE_ACCOUNT)]
    public async Task LogoutOrAccountDeletion_ClosesSocket(string method, string path)
    {
        var player = await Guest();
        using var socket = await player.OpenSocket();
        await player.Send<object>(new(method), path).Data();

        Assert.Equal(WebSocketCloseStatus.NormalClosure, await socket.ReceiveClose());
    }

    [Fact]
    public async Task NewSocket_ReplacesOlderAndGetsOnlyCommittedPushes()
    {
        var player = await Guest();
        using var older = await player.OpenSocket();
        using var newer = await player.OpenSocket();
        Assert.Equal(WebSocketCloseStatus.NormalClosure, await older.ReceiveClose());
        await older.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default); // the server must still know the newer one

        await Assert.ThrowsAsync<IOException>(() => Server.ActFor(player.User.Id, call =>
        {
            call.Push("undone", 1);
            throw new IOException();
        }));
        await Server.ActFor(player.User.Id, call => call.Push("done", 2));
        Assert.Equal("done", (await newer.Receive()).Action);

        // On another computer, a copy of the game's data restores the same session with new tokens.
        string? olderToken = player.AccessToken;
        Clock.Now += TimeSpan.FromSeconds(1);
        Task<AccessTokenData> Renew() => player.Post<AccessTokenData>(Paths.REFRESH_ACCESS_TOKEN, new { player.User.RefreshToken }).Data();
        player.AccessToken = (await Renew()).AccessToken;
        string? twinToken = (await Renew()).AccessToken;
        using var copy = await player.OpenSocket();
        Assert.Equal("force_logout", (await newer.Receive()).Action);

        // Another copy is started in the same second.
        player.AccessToken = twinToken;
        using var twin = await player.OpenSocket();
        Assert.Equal("force_logout", (await copy.Receive()).Action);

        // The older token logs nobody out: it may come late, from a connection that the same game has given up.
        player.AccessToken = olderToken;
        using var late = await player.OpenSocket();
        Assert.Equal(WebSocketCloseStatus.NormalClosure, await twin.ReceiveClose());
    }
}
