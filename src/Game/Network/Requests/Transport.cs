using System.Net;
using System.Net.Http.Headers;
using System.Security.Authentication;
using System.Text;

namespace Slot.Core;

/// <summary>An HTTP request. If it is sent again, its id stays the same, so that the server handles it only once.</summary>
public sealed class Request(HttpMethod method, string url)
{
    public HttpMethod Method => method;

    public string Url => url;

    public string Id { get; } = $"{Guid.NewGuid():N}";

    /// <summary>The body, as JSON text.</summary>
    public string? Body { get; init; }

    /// <summary>The fields of a form, which are sent if <see cref="Body"/> is null.</summary>
    public Dictionary<string, string>? Form { get; init; }

    /// <summary>Returns the method and the URL, without the query, since that may contain a secret.</summary>
    public override string ToString() => $"{method} {url.Split('?')[0]}";
}

/// <summary>The response to a request. If there was none from the server, the status is 0, and the reason says why.</summary>
public sealed record Reply(int Status, string Reason, string Body = "")
{
    /// <summary>The URL to which the response redirects, or null. Redirects are not followed automatically.</summary>
    public string? Location { get; init; }

    /// <summary>When the response was sent, by the clock of its sender.</summary>
    public DateTimeOffset? Date { get; init; }

    public bool IsLost => Status == 0;

    /// <summary>
    /// Whether the request has not reached the server, so that it can be sent again. If a proxy is wrong about this, the server answers the repeated
    /// request with its first response.
    /// </summary>
    public bool NeverArrived { get; init; }

    public bool IsOk => Status is >= 200 and < 400;
}

/// <summary>The content of a request with a JSON body.</summary>
public sealed class UploadJsonDataStream(string json) : StringContent(json, Encoding.UTF8, "application/json");

/// <summary>Sends HTTP requests. It knows neither sessions nor notices, and it never throws.</summary>
public sealed class Transport(HttpMessageHandler network) : SingletonBehaviour<Transport>
{
    public const float RequestTimeout = 60;

    /// <summary>The maximum size of a response, in bytes: ten times the server's largest one. An endless one could use up the memory.</summary>
    private const int MaxResponseBytes = 10_000_000;

    /// <summary>The client for all HTTP traffic, including downloads and the socket. It has no timeout: each caller sets its own.</summary>
    public HttpClient Http { get; } = new(network, disposeHandler: false)
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = MaxResponseBytes,
        DefaultRequestHeaders = { { "User-Agent", UserAgentFetcher.GetUserAgent() } },
    };

    /// <summary>The seconds by which each response except a download is delayed, to simulate a slow network.</summary>
    public float Delay { get; set; }

    public async Flow<Reply> Send(Request request, string token = "", float timeout = RequestTimeout) =>
        await Await(cancelled => Exchange(request, token, cancelled), timeout) ?? new(0, "Time-out");

    /// <summary>Waits for network work, and cancels it if this flow ends first. Returns null after the timeout, which is in seconds.</summary>
    public async Flow<T?> Await<T>(Func<CancellationToken, Task<T>> work, float timeout) where T : class
    {
        using var cancellation = new CancellationTokenSource();
        using var leaving = new Scope(cancellation.Cancel);
        var result = Delayed(work(cancellation.Token));
        return await Flow.First(result, RealSeconds(timeout)) == 0 ? await result : null;
    }

    protected override void OnDestroyed() => Http.Dispose();

    private async Flow<T> Delayed<T>(Task<T> work)
    {
        var result = await WaitForTask(work);
        if (Delay > 0)
            await RealSeconds(Delay);
        return result;
    }

    /// <summary>Sends the request and reads the response. Does not run on the game's thread.</summary>
    private async Task<Reply> Exchange(Request request, string token, CancellationToken cancelled)
    {
        try
        {
            using var message = new HttpRequestMessage(request.Method, request.Url) { Headers = { { Headers.RequestId, request.Id } } };
            if (token != "")
                message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
            if (request.Body != null)
                message.Content = new UploadJsonDataStream(request.Body);
            else if (request.Form != null)
                message.Content = new FormUrlEncodedContent(request.Form);
            using var response = await Http.SendAsync(message, cancelled).ConfigureAwait(false);
            byte[] body = await response.Content.ReadAsByteArrayAsync(cancelled).ConfigureAwait(false);
            bool isForeign = IsForeign(response);
            string reason = isForeign ? $"A web server responded, but not the game server ({response.ReasonPhrase})" : response.ReasonPhrase ?? "";
            return new(isForeign ? 0 : (int)response.StatusCode, reason, Encoding.UTF8.GetString(body))
            {
                Date = response.Headers.Date,
                Location = response.Headers.Location is { } place ? new Uri(message.RequestUri!, place).AbsoluteUri : null,
                NeverArrived = response.StatusCode is HttpStatusCode.BadGateway or HttpStatusCode.ServiceUnavailable,
            };
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException || IsBadAddress(error))
        {
            string reason = error.InnerException is AuthenticationException insecure ? $"No secure connection: {insecure.Message}" : error.Message;
            return new(0, reason) { NeverArrived = error is HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError } };
        }
    }

    /// <summary>Returns whether a response is a redirect or a web page, such as a Wi-Fi's sign-in page. The game server sends neither.</summary>
    private static bool IsForeign(HttpResponseMessage response) =>
        response.Headers.Location != null || response.Content.Headers.ContentType?.MediaType == "text/html";

    /// <summary>Returns whether the URL was invalid. Some URLs come from the server, and may be anything.</summary>
    private static bool IsBadAddress(Exception error) => error is FormatException or InvalidOperationException or NotSupportedException;
}
