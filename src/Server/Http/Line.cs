using System.Buffers;
using System.IO.Pipelines;

namespace Server.Http;

/// <summary>
/// A connection, below HTTP and WebSockets. It gives its thread back before each reading, since whoever sends without a pause would keep it
/// from the others. A stranger is heard for a while, whatever it is that they send, and then treated as if they had hung up.
/// </summary>
internal sealed class Line(IDuplexPipe transport, CancellationToken closed) : PipeReader, IDuplexPipe
{
    /// <summary>In bytes. All that a newcomer's game says on its way to the lobby is less than a quarter of it.</summary>
    public const int MostOfAStranger = 2 * Request.LargestBody;

    /// <summary>So long is a flood kept on its line, or it would be back on another one at once.</summary>
    private static readonly TimeSpan TimeOnHold = TimeSpan.FromSeconds(10);

    private ReadOnlySequence<byte> latest;
    private long heard;
    private bool hasMoreToSay;

    /// <summary>Whether a player has shown their token on it.</summary>
    public bool IsKnown { get; set; }

    private bool IsOver => !IsKnown && heard > MostOfAStranger;

    public PipeReader Input => this;
    public PipeWriter Output => transport.Output;

    /// <summary>Whoever waits for each answer is told while there is still room for a whole call, and so loses none.</summary>
    public static Task TellOfEnd(HttpContext context)
    {
        if (context.Features.Get<Line>() is { IsKnown: false, hasMoreToSay: false, heard: > MostOfAStranger - Request.LargestBody })
            context.Response.Headers.Connection = "close";
        return Task.CompletedTask;
    }

    public override async ValueTask<ReadResult> ReadAsync(CancellationToken cancellationToken = default)
    {
        await Task.Yield();
        if (IsOver)
            return await HangUp();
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
        heard += latest.Slice(0, consumed).Length;
        hasMoreToSay = !latest.Slice(consumed).IsEmpty;
        transport.Input.AdvanceTo(consumed, examined);
    }

    public override void CancelPendingRead() => transport.Input.CancelPendingRead();

    public override void Complete(Exception? exception = null) => transport.Input.Complete(exception);

    /// <summary>Whoever still talks is kept waiting first.</summary>
    private async Task<ReadResult> HangUp()
    {
        transport.Input.CancelPendingRead(); // then the reading does not wait
        var rest = (await transport.Input.ReadAsync(CancellationToken.None)).Buffer;
        if (!rest.IsEmpty)
            await Task.Delay(TimeOnHold, closed).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        latest = rest.Slice(0, 0);
        return new(latest, isCanceled: false, isCompleted: true);
    }
}
