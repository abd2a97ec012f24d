using System.Net.WebSockets;
using System.Threading.Channels;

namespace Slot.Core;

/// <summary>A complete message, or the end of the connection with its close code and, if it broke, the reason.</summary>
internal sealed record SocketMessage(WebSocketMessageType Kind, byte[] Bytes, WebSocketCloseStatus? Code = null, string? Error = null);

/// <summary>A single WebSocket connection, which does not run on the game's thread. Received messages wait in a queue. No method throws.</summary>
internal sealed class WebSocketConnection(ClientWebSocket client) : IDisposable
{
    /// <summary>
    /// The maximum size of a message in bytes, and of the queue in messages. A longer message breaks the connection. If the queue is full, further
    /// messages are read later.
    /// </summary>
    private const int MaxMessageBytes = 20_000, MaxQueued = 100;

    private readonly Channel<SocketMessage> received = Channel.CreateBounded<SocketMessage>(MaxQueued);
    private Task<bool> sending = Task.FromResult(true);
    private int messagesReceived;
    private volatile bool hasEnded;

    public ChannelReader<SocketMessage> Received => received.Reader;

    /// <summary>Returns whether at least this many messages have been put into the queue. Also true if the connection has ended.</summary>
    public bool HasReceived(int messages) => hasEnded || Volatile.Read(ref messagesReceived) >= messages;

    /// <summary>Connects to the server. Returns an empty text, or what went wrong.</summary>
    public async Task<string> Connect(Uri url, HttpMessageInvoker http, CancellationToken cancelled)
    {
        try
        {
            await client.ConnectAsync(url, http, cancelled).ConfigureAwait(false);
            _ = Listen();
            return "";
        }
        catch (Exception error) when (IsBreak(error))
        {
            return error.Message;
        }
    }

    /// <summary>Sends a message after all previous ones. Returns false if the connection is broken.</summary>
    public Task<bool> Send(byte[] bytes, WebSocketMessageType kind) => sending = After(sending, () => client.SendAsync(bytes, kind, true, default));

    public Task<bool> CloseOutput() => sending = After(sending, () => client.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, default));

    public void Dispose()
    {
        client.Dispose();
        received.Writer.TryComplete(); // ends the receiving loop, which may wait for room in the queue
    }

    private static bool IsBreak(Exception error) =>
        error is WebSocketException or IOException or OperationCanceledException or InvalidOperationException;

    private static async Task<bool> After(Task before, Func<Task> send)
    {
        try
        {
            await before.ConfigureAwait(false);
            await send().ConfigureAwait(false);
            return true;
        }
        catch (Exception error) when (IsBreak(error))
        {
            return false;
        }
    }

    private async Task Listen()
    {
        try
        {
            SocketMessage message;
            do
            {
                message = await ReceiveOrEnd().ConfigureAwait(false);
                await received.Writer.WriteAsync(message).ConfigureAwait(false);
                Interlocked.Increment(ref messagesReceived);
            }
            while (message.Kind != WebSocketMessageType.Close);
        }
        catch (ChannelClosedException)
        {
            // The connection has been disposed, so the message is no longer needed.
        }
        hasEnded = true;
    }

    private async Task<SocketMessage> ReceiveOrEnd()
    {
        try
        {
            return await Receive().ConfigureAwait(false);
        }
        catch (Exception error) when (IsBreak(error))
        {
            return new(WebSocketMessageType.Close, [], Error: error.Message);
        }
    }

    private async Task<SocketMessage> Receive()
    {
        using var message = new MemoryStream();
        byte[] buffer = new byte[4096];
        while (true)
        {
            var piece = await client.ReceiveAsync(buffer, default).ConfigureAwait(false);
            message.Write(buffer, 0, piece.Count);
            if (message.Length > MaxMessageBytes)
                throw new IOException($"The server's message is longer than {MaxMessageBytes} bytes");
            if (piece.EndOfMessage)
                return new(piece.MessageType, message.ToArray(), piece.CloseStatus);
        }
    }
}
