using System.Net.WebSockets;
using System.Text;

namespace Slot.Core;

/// <summary>A WebSocket that reconnects automatically. Received messages raise their events once a frame, on the game's thread.</summary>
public sealed class WebSocketBehaviour(string url) : Behaviour
{
    private const int CHECK_INTERVAL_FAIL_MS = 5000;
    private const float MAX_RETRY_TIME = 5, ResponseTimeout = 15;

    private readonly List<string> subProtocols = [];
    private readonly Dictionary<string, string> headers = [];
    private Completion<string> nextText = new();
    private WebSocketConnection? connection;
    private Flow connecting = null!;
    private float retryTime = 1;

    public Signal OnOpen { get; } = new();

    /// <summary>Raised when a connection has closed or could not be opened, with the close code, or null if there is none.</summary>
    public Signal<WebSocketCloseStatus?> OnClose { get; } = new();

    public Signal<string> OnError { get; } = new();

    public Signal<string> OnMessageString { get; } = new();

    public Signal<byte[]> OnMessageBinary { get; } = new();

    /// <summary>Raised with the next text message, after <see cref="OnMessageString"/>. Each listener is called only once.</summary>
    public Signal<string> OnMessageStringOnce { get; private set; } = new();

    public Signal<byte[]> OnMessageBinaryOnce { get; private set; } = new();

    /// <summary>Called after each reconnection. If it returns false, the connection is closed again.</summary>
    public Func<Flow<bool>>? ReTryHandler { get; set; }

    public WebSocketState State { get; private set; } = WebSocketState.None;

    public bool IsOpen => State == WebSocketState.Open;

    public static WebSocketBehaviour Create(string url, Node parent)
    {
        var socket = new WebSocketBehaviour(url);
        parent.Add(socket);
        return socket;
    }

    /// <summary>
    /// Returns whether at least this many messages have arrived on the current connection, even if their events have not been raised yet. Also true
    /// if no connection is open.
    /// </summary>
    public bool HasReceived(int messages) => !IsOpen || connection!.HasReceived(messages);

    public void SetHeader(string name, string value) => headers[name] = value;

    public void AddSubProtocol(string name) => subProtocols.Add(name);

    public void AddSubProtocols(IEnumerable<string> names) => subProtocols.AddRange(names);

    public void Open() => Run(OpenAsync());

    /// <summary>Connects. Returns false if that fails or takes too long. Simultaneous calls share one attempt.</summary>
    public async Flow<bool> OpenAsync()
    {
        if (IsOpen)
            return true;
        if (State != WebSocketState.Connecting)
            Run(connecting = Connect());
        await connecting;
        return IsOpen;
    }

    public void Close() => Drop(WebSocketCloseStatus.NormalClosure);

    public async Flow CloseAsync()
    {
        if (IsOpen)
            await Flow.First(WaitForTask(connection!.CloseOutput()), RealSeconds(ResponseTimeout));
        Close();
    }

    /// <summary>Sends a text message. Does nothing if the connection is not open.</summary>
    public void Send(string text) => Run(SendAsync(text));

    public void Send(byte[] bytes) => Run(SendAsync(bytes));

    public Flow SendAsync(string text) => SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text);

    public Flow SendAsync(byte[] bytes) => SendAsync(bytes, WebSocketMessageType.Binary);

    /// <summary>Sends a text message and returns the next one that arrives, or null if none arrives in time or the connection is not open.</summary>
    public async Flow<string?> SendAndReceive(string text)
    {
        if (!IsOpen)
            return null;
        var response = nextText; // a one-shot listener would be left behind if no text came
        var arrival = connection!.Received.WaitToReadAsync().AsTask();
        Send(text);
        await Flow.First(WaitForTask(arrival), RealSeconds(ResponseTimeout));
        Dispatch();
        return response.IsSet ? await response : null;
    }

    protected override void OnStarted() => Run(ReconnectLoop());

    protected override void OnUpdate() => Dispatch();

    protected override void OnDestroyed() => Close();

    private async Flow Connect()
    {
        var attempt = connection = new(MakeClient());
        State = WebSocketState.Connecting;
        string? error = await Transport.Instance.Await(cancelled => attempt.Connect(new(url), Transport.Instance.Http, cancelled), ResponseTimeout);
        if (connection != attempt)
            return; // closed meanwhile
        if (error != "")
        {
            Drop(null, error ?? "Time-out");
            return;
        }
        State = WebSocketState.Open;
        retryTime = 1;
        OnOpen.Raise();
    }

    private ClientWebSocket MakeClient()
    {
        // Without a keep-alive timeout, a connection that was cut silently would count as open for ever.
        var client = new ClientWebSocket { Options = { KeepAliveTimeout = TimeSpan.FromSeconds(Transport.RequestTimeout) } };
        subProtocols.ForEach(client.Options.AddSubProtocol);
        foreach (var (name, value) in headers)
            client.Options.SetRequestHeader(name, value);
        return client;
    }

    private async Flow SendAsync(byte[] bytes, WebSocketMessageType kind)
    {
        if (IsOpen)
            await WaitForTask(connection!.Send(bytes, kind));
    }

    /// <summary>Raises the events for the messages received so far. Newer ones wait a frame, so an endless stream cannot block the game.</summary>
    private void Dispatch()
    {
        for (int left = connection?.Received.Count ?? 0; left > 0 && IsOpen && connection!.Received.TryRead(out var message); left--)
        {
            if (message.Kind == WebSocketMessageType.Text)
                RaiseMessage(Encoding.UTF8.GetString(message.Bytes));
            else if (message.Kind == WebSocketMessageType.Binary)
                RaiseMessage(message.Bytes);
            else
                Drop(message.Code, message.Error);
        }
    }

    /// <summary>Raises the events for a text message. One-time listeners that are added meanwhile get the next message.</summary>
    private void RaiseMessage(string text)
    {
        var once = OnMessageStringOnce;
        OnMessageStringOnce = new();
        nextText.Set(text);
        nextText = new();
        OnMessageString.Raise(text);
        once.Raise(text);
    }

    private void RaiseMessage(byte[] bytes)
    {
        var once = OnMessageBinaryOnce;
        OnMessageBinaryOnce = new();
        OnMessageBinary.Raise(bytes);
        once.Raise(bytes);
    }

    private void Drop(WebSocketCloseStatus? code, string? error = null)
    {
        if (connection is not { } old)
            return;
        if (IsOpen)
            old.CloseOutput().ContinueWith(_ => old.Dispose(), TaskScheduler.Default);
        else
            old.Dispose();
        connection = null;
        State = WebSocketState.Closed;
        if (error != null)
            OnError.Raise(error);
        OnClose.Raise(code);
    }

    private async Flow ReTryConnect()
    {
        await RealSeconds(retryTime++);
        if (await OpenAsync() && ReTryHandler != null && !await ReTryHandler())
            Close();
    }

    /// <summary>Reconnects after the connection has closed, with growing delays. After five failures, a notice offers to restart the game.</summary>
    private async Flow ReconnectLoop()
    {
        while (true)
        {
            await RealSeconds(CHECK_INTERVAL_FAIL_MS / 1000f);
            if (State != WebSocketState.Closed || !InternetHelper.IsNetworkAvailable || !UserService.IsLoggedIn)
                continue;
            if (retryTime > MAX_RETRY_TIME)
                break;
            await ReTryConnect();
        }
        NotifPopup.Show(new()
        {
            title = NotifPopup.Oops,
            content = NotifPopup.SomethingWentWrong,
            button2Data = new(NotifPopup.Ok, () => MainManager.Instance.RestartGame("Retry Socket Failed", isLogout: false)),
        });
    }
}
