using System.Net.WebSockets;
using System.Text;

namespace Server.Tests;

public static class TestClientSockets
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private static CancellationToken NewTimeoutToken => new CancellationTokenSource(Patience).Token;

    public static async Task<WebSocket> OpenSocket(this TestClient client, bool accepted = true)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(new(client.Address.Replace("http", "ws") + Paths.Socket), TestClient.Http, NewTimeoutToken);
        await socket.SendText(Json.Write(new { client.AccessToken, action = "verify_access_token" }));
        Assert.Equal(new() { Action = "verify_access_token", Status = accepted }, await socket.Receive());
        return socket;
    }

    public static Task SendText(this WebSocket socket, string text) =>
        socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, NewTimeoutToken);

    public static async Task<SocketResponse> Receive(this WebSocket socket)
    {
        var buffer = new byte[4096];
        var receiving = socket.ReceiveAsync(new ArraySegment<byte>(buffer), CancellationToken.None);
        Assert.True(await Task.WhenAny(receiving, Task.Delay(Patience)) == receiving, "The server has sent no message.");
        return Json.Read<SocketResponse>(Encoding.UTF8.GetString(buffer, 0, (await receiving).Count));
    }

    /// <summary>Waits until the server closes the connection, and returns the status. Null if a message comes instead.</summary>
    public static async Task<WebSocketCloseStatus?> ReceiveClose(this WebSocket socket) =>
        (await socket.ReceiveAsync(new byte[4096], NewTimeoutToken)).CloseStatus;
}
