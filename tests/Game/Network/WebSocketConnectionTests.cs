using System.Net;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Slot.Tests.Network;

/// <summary>Checks a single WebSocket connection, to a server that sends everything back.</summary>
public sealed class WebSocketConnectionTests : GameTest
{
    private const string Header = "X-Room";

    private string room = "";

    [Fact]
    public void TextAndBinaryFrames_ReachListenersInOrder()
    {
        using var echo = StartServer();
        var socket = WebSocketBehaviour.Create(echo.Urls.Single().Replace("http", "ws"), Stage);
        List<string> events = [];
        socket.SetHeader(Header, "old");
        socket.SetHeader(Header, "7");
        socket.AddSubProtocols(["chat", "echo"]);
        socket.OnMessageStringOnce.Listen(Stage, text => events.Add($"once {text}"));
        socket.OnMessageBinaryOnce.Listen(Stage, bytes => events.Add($"once {bytes[0]}"));
        socket.OnMessageString.Listen(Stage, events.Add);
        socket.OnMessageBinary.Listen(Stage, bytes => events.Add($"{bytes[0]}"));
        socket.OnClose.Listen(Stage, code => events.Add($"{code}"));

        Assert.True(Headless.Finish(socket.OpenAsync()));
        socket.Send("a");
        socket.Send([1]);
        socket.Send("b");
        socket.Send([2]);
        Game.WaitForPush(() => events.Count == 6);
        Headless.Finish(socket.CloseAsync());
        socket.Send("into the void");

        Assert.Equal("chat echo in 7", room);
        Assert.Equal(["a", "once a", "1", "once 1", "b", "2", "NormalClosure"], events);
    }

    private WebApplication StartServer()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        var server = builder.Build();
        server.UseWebSockets();
        server.Run(Echo);
        server.StartAsync().Wait();
        return server;
    }

    private async Task Echo(HttpContext context)
    {
        room = $"{string.Join(' ', context.WebSockets.WebSocketRequestedProtocols)} in {context.Request.Headers[Header]}";
        using var socket = await context.WebSockets.AcceptWebSocketAsync("echo");
        byte[] buffer = new byte[16];
        while (await socket.ReceiveAsync(buffer, default) is { MessageType: not WebSocketMessageType.Close } frame)
            await socket.SendAsync(buffer.AsMemory(..frame.Count), frame.MessageType, frame.EndOfMessage, default);
    }
}
