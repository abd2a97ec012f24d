using System.Collections.Concurrent;
using System.IO.Pipelines;
using System.Net;
using System.Net.Sockets;

namespace Playtesting;

/// <summary>A request that the game has sent. Its id is the idempotency key, or null if it has none.</summary>
public sealed record SentRequest(string Path, string Query, string? Id, bool HasToken);

/// <summary>Sends the game's requests over the real network, with faults that can be switched on. Its callbacks run on other threads.</summary>
public sealed class FaultyNetwork : DelegatingHandler
{
    private const int MaxRemembered = 1000;

    private readonly ConcurrentDictionary<Socket, bool> sockets = [];
    private readonly ConcurrentQueue<SentRequest> sent = [];
    private int underWay;

    public FaultyNetwork() => InnerHandler = new SocketsHttpHandler { ConnectCallback = Connect, UseProxy = false };

    /// <summary>Whether nothing gets through. Setting it to true also breaks all open connections, such as the game's WebSocket.</summary>
    public bool IsDown
    {
        get;
        set
        {
            field = value;
            if (value)
                Cut();
        }
    }

    /// <summary>Whether there is a proxy in front of the server. While the server is stopped, the proxy responds with an error page.</summary>
    public bool HasProxy { get; set; }

    /// <summary>Decides by a request's path whether the request is lost before it reaches the server. If null, none is.</summary>
    public Func<string, bool>? LosesRequest { get; set; }

    /// <summary>Decides by a request's path whether its response is lost after the server has carried it out. If null, none is.</summary>
    public Func<string, bool>? LosesResponse { get; set; }

    /// <summary>Returns a mock response's body for a request's path, or null to send that request to the server.</summary>
    public Func<string, string?>? MockResponse { get; set; }

    /// <summary>Changes the JSON body of each response before the game receives it.</summary>
    public Func<string, string>? ChangeResponse { get; set; }

    /// <summary>The share of a bundle, from 0 to 1, at which its download pauses until this is 1 again, or fails if the network goes down.</summary>
    public float StallsAt { get; set; } = 1;

    /// <summary>The latest 1,000 requests, the oldest first.</summary>
    public IEnumerable<SentRequest> Sent => sent;

    public List<SentRequest> SentTo(string pathEnd) => [.. sent.Where(request => request.Path.EndsWith(pathEnd, StringComparison.Ordinal))];

    /// <summary>Breaks all open connections. New ones can be made.</summary>
    public void Cut()
    {
        foreach (var socket in sockets.Keys)
            socket.Dispose();
        sockets.Clear();
    }

    /// <summary>Blocks until every request that the game has sent is answered or lost.</summary>
    public void WaitUntilIdle()
    {
        for (var wait = new SpinWait(); Volatile.Read(ref underWay) > 0;)
            wait.SpinOnce();
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        Interlocked.Increment(ref underWay);
        using (new Scope(() => Interlocked.Decrement(ref underWay)))
            return await Carry(request, cancellationToken).ConfigureAwait(false);
    }

    private async Task<HttpResponseMessage> Carry(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        string path = request.RequestUri!.AbsolutePath;
        request.Headers.TryGetValues(Headers.RequestId, out var id);
        sent.Enqueue(new(path, request.RequestUri.Query, id?.Single(), request.Headers.Authorization != null));
        if (sent.Count > MaxRemembered)
            sent.TryDequeue(out _);
        if (LosesRequest?.Invoke(path) == true || IsDown)
            throw new HttpRequestException("Simulated fault: the request was lost");
        if (MockResponse?.Invoke(path) is { } body)
            return new(HttpStatusCode.OK) { Content = new StringContent(body, null, body.StartsWith('<') ? "text/html" : "application/json") };

        var response = await Reach(request, cancellationToken).ConfigureAwait(false);
        if (StallsAt < 1 && response.Content.Headers.ContentType?.MediaType == "application/zip")
            response.Content = Stalling(response.Content, cancellationToken);
        if (ChangeResponse is { } change && response.Content.Headers.ContentType?.MediaType == "application/json")
            response.Content = new StringContent(change(await response.Content.ReadAsStringAsync(cancellationToken).ConfigureAwait(false)));
        if (LosesResponse?.Invoke(path) != true)
            return response;
        response.Dispose();
        throw new HttpRequestException("Simulated fault: the response was lost");
    }

    private async Task<HttpResponseMessage> Reach(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        try
        {
            return await base.SendAsync(request, cancellationToken).ConfigureAwait(false);
        }
        catch (HttpRequestException) when (HasProxy)
        {
            return new(HttpStatusCode.BadGateway) { Content = new StringContent("<html>") };
        }
    }

    private StreamContent Stalling(HttpContent whole, CancellationToken cancelled)
    {
        var pipe = new Pipe();
        _ = Task.Run(Feed, cancelled);
        return new(pipe.Reader.AsStream()) { Headers = { ContentLength = whole.Headers.ContentLength, ContentRange = whole.Headers.ContentRange } };

        async Task Feed()
        {
            await using var outlet = pipe.Writer.AsStream();
            byte[] bytes = await whole.ReadAsByteArrayAsync(cancelled);
            int first = (int)(StallsAt * bytes.Length);
            await outlet.WriteAsync(bytes.AsMemory(..first), cancelled);
            while (StallsAt < 1 && !IsDown)
                await Task.Delay(1, cancelled);
            if (!IsDown)
                await outlet.WriteAsync(bytes.AsMemory(first..), cancelled);
        }
    }

    private async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancelled)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        sockets[socket] = true;
        await socket.ConnectAsync(context.DnsEndPoint, cancelled).ConfigureAwait(false);
        return new NetworkStream(socket, ownsSocket: true);
    }
}
