using System.Net.WebSockets;
using System.Text;

namespace Server.Tests;

public class SocketTests : ServerTest
{
    private readonly CancellationToken patience = new CancellationTokenSource(TimeSpan.FromMinutes(1)).Token;

    [Fact]
    public async Task ASignInElsewhereThrowsOutThatPlayerAlone()
    {
        var (player, bystander) = (await Guest(), await Guest());
        using var socket = await Listen(player, accepted: true);
        using var otherSocket = await Listen(bystander, accepted: true);
        await new Caller(Server.Address) { DeviceId = player.DeviceId }.SignIn();

        Assert.Equal("force_logout", (await Next(socket)).Action);
        await Refused(ErrorCode.INVALID_TOKEN, player.Info());
        using var refused = await Listen(player, accepted: false);

        Server.Maintenance = "Back at noon";
        Assert.True(await Next(otherSocket) is { Action: "maintenance_logout", Message: "Back at noon" });
    }

    [Fact]
    public async Task NonsenseIsAnsweredAndAFloodIsHungUpOn()
    {
        using var socket = await Listen(Stranger(), accepted: false);
        await Say(socket, "{not json");
        Assert.False((await Next(socket)).Status);

        await Say(socket, new string(' ', 5000));
        Assert.Equal(WebSocketCloseStatus.MessageTooBig, (await socket.ReceiveAsync(new byte[16], patience)).CloseStatus);
    }

    private async Task<WebSocket> Listen(Caller caller, bool accepted)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(new(Server.Address.Replace("http", "ws") + Paths.Socket), Caller.Http, patience);
        await Say(socket, Json.Write(new { caller.AccessToken, action = "verify_access_token" }));
        Assert.Equal(new() { Action = "verify_access_token", Status = accepted }, await Next(socket));
        return socket;
    }

    private Task Say(WebSocket socket, string text) => socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, patience);

    private async Task<SocketResponse> Next(WebSocket socket)
    {
        var buffer = new byte[1024];
        return Json.Read<SocketResponse>(Encoding.UTF8.GetString(buffer, 0, (await socket.ReceiveAsync(buffer, patience)).Count));
    }
}
