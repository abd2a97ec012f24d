using System.Text.Json;
using System.Text.Json.Nodes;

namespace Slot.Core;

/// <summary>Connects to the server's WebSocket and passes its messages to handlers, which stay until their owner is destroyed.</summary>
public sealed class SocketManager : SingletonBehaviour<SocketManager>
{
    private const float ConnectTimeout = 15;

    private readonly Dictionary<string, Signal<SocketResponse>> handlers = [];

    /// <summary>Whether the server has accepted the session. Stays true during reconnections, until <see cref="Clear"/>.</summary>
    public bool IsConnected { get; private set; }

    public WebSocketBehaviour? WebSocket { get; private set; }

    /// <summary>Connects, and ends when the server has accepted the session. If that takes too long, a notice offers a retry.</summary>
    public async Flow Init()
    {
        while (await Flow.First(Retrying.UntilPassed(TryConnect), RealSeconds(ConnectTimeout)) != 0)
        {
            Clear();
            if (!UserService.IsForceLogout)
                await NotifPopup.ShowError(new()
                {
                    title = NotifPopup.Oops, content = "Connection to WebSocket could not be established!", button1Data = new(NotifPopup.Retry),
                });
        }
    }

    public void Clear()
    {
        WebSocket?.Destroy();
        WebSocket = null;
        IsConnected = false;
    }

    public void On(string action, Actor owner, Action<SocketResponse> handler)
    {
        handlers.TryAdd(action, new());
        handlers[action].Listen(owner, handler);
    }

    public void Off(string action, Actor owner) => handlers.GetValueOrDefault(action)?.Unlisten(owner);

    public void Emit(string action, object? data = null, Action<SocketResponse>? onResponse = null) => Run(EmitAsync(action, data, onResponse));

    /// <param name="onResponse">Called with the next message from the server, whatever its action is.</param>
    public async Flow EmitAsync(string action, object? data = null, Action<SocketResponse>? onResponse = null)
    {
        if (WebSocket == null)
            return;
        if (onResponse != null)
            WebSocket.OnMessageStringOnce.Listen(this, text => onResponse(Parse(text)));
        await WebSocket.SendAsync(Compose(action, data));
    }

    /// <summary>Sends the access token, and returns whether the server has accepted it. A refused token is renewed for the next try.</summary>
    public async Flow<bool> VerifyAccess()
    {
        string request = Compose(SocketActions.VerifyAccessToken, new VerifyAccessRequest { AccessToken = APISupport.Token });
        if (WebSocket == null || await WebSocket.SendAndReceive(request) is not { } response)
            return false;
        if (Parse(response).Status)
            return IsConnected = true;
        await UserService.RefreshAccessToken();
        return false;
    }

    private static string Compose(string action, object? data)
    {
        var message = data == null ? [] : JsonObject.Create(Json.ToElement(data))!;
        message["action"] = action;
        return message.ToJsonString();
    }

    private static SocketResponse Parse(string text)
    {
        try
        {
            return text == "" ? new() : Json.Read<SocketResponse>(text);
        }
        catch (JsonException error)
        {
            Log.Error($"Invalid message from the socket: {error.Message}");
            return new();
        }
    }

    private async Flow<bool> TryConnect()
    {
        Clear();
        if (!UserService.IsLoggedIn)
            return false;
        WebSocket = WebSocketBehaviour.Create(Env.WS_URL, Node);
        WebSocket.ReTryHandler = VerifyAccess;
        WebSocket.OnMessageString.Listen(WebSocket, OnMessage);
        return await WebSocket.OpenAsync() && await VerifyAccess();
    }

    private void OnMessage(string text)
    {
        var message = Parse(text);
        handlers.GetValueOrDefault(message.Action ?? "")?.Raise(message);
    }
}
