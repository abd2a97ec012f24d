using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Server.Accounts;
using Server.Http;

namespace Server.Pushes;

/// <summary>A WebSocket connection to a game. Messages are queued, so the server never waits for the game. A full queue drops the oldest.</summary>
internal sealed class SocketConnection(WebSocket socket, GuardedConnection connection, CancellationTokenSource closing)
{
    private const int MaxMessageBytes = 4096, MaxQueued = 64;

    /// <summary>How long a client may stay connected without a valid token. A game whose token has expired connects again with a new one.</summary>
    private static readonly TimeSpan AuthenticationTimeout = TimeSpan.FromSeconds(30);

    private static readonly TimeSpan CloseTimeout = TimeSpan.FromSeconds(2);

    private readonly Channel<SocketResponse> sendQueue =
        Channel.CreateBounded<SocketResponse>(new BoundedChannelOptions(MaxQueued) { FullMode = BoundedChannelFullMode.DropOldest });

    private WebSocketCloseStatus closeStatus = WebSocketCloseStatus.NormalClosure;
    private volatile bool isClosed;
    private int messagesSent;

    /// <summary>The valid token that the client has sent, or null if it has sent none.</summary>
    public TokenClaims? Token { get; set; }

    public int MessagesSent => Volatile.Read(ref messagesSent);

    public void Send(SocketResponse message)
    {
        if (sendQueue.Writer.TryWrite(message))
            Interlocked.Increment(ref messagesSent);
    }

    /// <summary>Lifts the time and byte limits of the connection, once its client has sent a valid token.</summary>
    /// <returns>False if the connection is closing already.</returns>
    public bool KeepOpen()
    {
        if (isClosed)
            return false;
        closing.CancelAfter(Timeout.Infinite);
        connection.IsAuthenticated = true;
        return true;
    }

    /// <summary>Closes the connection after the queued messages have been sent, or after <see cref="CloseTimeout"/> at the latest.</summary>
    public void Close()
    {
        isClosed = true;
        sendQueue.Writer.TryComplete();
        closing.CancelAfter(CloseTimeout);
    }

    /// <summary>Passes received messages to the callback, and sends the queued ones, until either side closes the connection.</summary>
    public Task Run(Func<string, Task> handleMessage)
    {
        closing.CancelAfter(AuthenticationTimeout);
        return Task.WhenAll(Receive(handleMessage), SendQueued());
    }

    private async Task Receive(Func<string, Task> handleMessage)
    {
        var buffer = new byte[MaxMessageBytes];
        try
        {
            for (int length = 0; length < buffer.Length;)
            {
                var piece = await socket.ReceiveAsync(buffer.AsMemory(length), closing.Token);
                if (piece.MessageType == WebSocketMessageType.Close)
                    return;
                length += piece.Count;
                if (!piece.EndOfMessage)
                    continue;
                await handleMessage(Encoding.UTF8.GetString(buffer, 0, length));
                length = 0;
            }
            closeStatus = WebSocketCloseStatus.MessageTooBig;
        }
        finally
        {
            Close();
        }
    }

    private async Task SendQueued()
    {
        await foreach (var message in sendQueue.Reader.ReadAllAsync(closing.Token))
            await socket.SendAsync(Encoding.UTF8.GetBytes(Json.Write(message)), WebSocketMessageType.Text, endOfMessage: true, closing.Token);
        await socket.CloseOutputAsync(closeStatus, null, closing.Token);
    }
}
