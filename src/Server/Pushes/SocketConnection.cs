using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Server.Pushes;

/// <summary>One WebSocket. Sending never waits, so a game that does not read holds nobody up.</summary>
internal sealed class SocketConnection(WebSocket socket, CancellationToken closing)
{
    private const int LargestFrame = 4096, LongestQueue = 64;

    private readonly Channel<SocketResponse> outbox =
        Channel.CreateBounded<SocketResponse>(new BoundedChannelOptions(LongestQueue) { FullMode = BoundedChannelFullMode.DropOldest });

    public string? Player { get; set; }

    public void Send(SocketResponse frame) => outbox.Writer.TryWrite(frame);

    /// <summary>Hands over what arrives and sends what is queued, until either side hangs up.</summary>
    public async Task Run(Func<string, Task> hear)
    {
        var hearing = Hear(hear);
        await Task.WhenAll(hearing, SendQueued());
        await socket.CloseOutputAsync(await hearing, null, closing);
    }

    private async Task<WebSocketCloseStatus> Hear(Func<string, Task> hear)
    {
        var buffer = new byte[LargestFrame];
        try
        {
            for (int length = 0; length < buffer.Length;)
            {
                var piece = await socket.ReceiveAsync(buffer.AsMemory(length), closing);
                if (piece.MessageType == WebSocketMessageType.Close)
                    return WebSocketCloseStatus.NormalClosure;
                length += piece.Count;
                if (!piece.EndOfMessage)
                    continue;
                await hear(Encoding.UTF8.GetString(buffer, 0, length));
                length = 0;
            }
            return WebSocketCloseStatus.MessageTooBig;
        }
        finally
        {
            outbox.Writer.Complete();
        }
    }

    private async Task SendQueued()
    {
        await foreach (var frame in outbox.Reader.ReadAllAsync(closing))
            await socket.SendAsync(Encoding.UTF8.GetBytes(Json.Write(frame)), WebSocketMessageType.Text, endOfMessage: true, closing);
    }
}
