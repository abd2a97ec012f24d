using System.Buffers;
using System.IO.Pipelines;

namespace Server.Http;

/// <summary>A connection that protects the server from floods. Without a valid token, a client may send only a limited number of bytes.</summary>
internal sealed class GuardedConnection(IDuplexPipe transport, CancellationToken closed) : PipeReader, IDuplexPipe
{
    /// <summary>The most bytes that a client may send without a valid token. A new player's game needs less than a quarter for its start.</summary>
    public const int UnauthenticatedByteLimit = 2 * Request.MaxBodyBytes;

    /// <summary>How long a flooding connection stays open before it is closed. Without the delay, the client would reconnect immediately.</summary>
    private static readonly TimeSpan FloodDelay = TimeSpan.FromSeconds(10);

    private ReadOnlySequence<byte> latest;
    private long received;
    private bool hasUnread;

    public bool IsAuthenticated { get; set; }

    private bool IsOverLimit => !IsAuthenticated && received > UnauthenticatedByteLimit;

    public PipeReader Input => this;
    public PipeWriter Output => transport.Output;

    /// <summary>Closes the connection after this response if the client is near its byte limit, so that its next request is not cut off.</summary>
    public static Task AddCloseHeader(HttpContext context)
    {
        var connection = context.Features.Get<GuardedConnection>();
        if (connection is { IsAuthenticated: false, hasUnread: false, received: > UnauthenticatedByteLimit - Request.MaxBodyBytes })
            context.Response.Headers.Connection = "close";
        return Task.CompletedTask;
    }

    public override async ValueTask<ReadResult> ReadAsync(CancellationToken cancellationToken = default)
    {
        await Task.Yield(); // so that a client that sends without a pause does not block the others
        if (IsOverLimit)
            return await Close();
        var reading = await transport.Input.ReadAsync(cancellationToken);
        latest = reading.Buffer;
        return reading;
    }

    public override bool TryRead(out ReadResult result)
    {
        bool hasRead = transport.Input.TryRead(out result);
        latest = result.Buffer;
        return hasRead;
    }

    public override void AdvanceTo(SequencePosition consumed) => AdvanceTo(consumed, consumed);

    public override void AdvanceTo(SequencePosition consumed, SequencePosition examined)
    {
        received += latest.Slice(0, consumed).Length;
        hasUnread = !latest.Slice(consumed).IsEmpty;
        transport.Input.AdvanceTo(consumed, examined);
    }

    public override void CancelPendingRead() => transport.Input.CancelPendingRead();

    public override void Complete(Exception? exception = null) => transport.Input.Complete(exception);

    /// <summary>Returns the result that ends the connection. If the client is still sending, this takes <see cref="FloodDelay"/>.</summary>
    private async Task<ReadResult> Close()
    {
        transport.Input.CancelPendingRead(); // makes the next read return immediately
        var rest = (await transport.Input.ReadAsync(CancellationToken.None)).Buffer;
        if (!rest.IsEmpty)
            await Task.Delay(FloodDelay, closed).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        latest = rest.Slice(0, 0);
        return new(latest, isCanceled: false, isCompleted: true);
    }
}
