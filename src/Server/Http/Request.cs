using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Server.Http;

/// <summary>A request whose body has been received completely, so that no transaction waits for a slow connection.</summary>
internal sealed class Request(HttpRequest http, string body)
{
    /// <summary>The maximum size of a body. The largest that the game sends is a sign-in with an identity token of about 2 KB.</summary>
    public const int MaxBodyBytes = 16 * 1024;

    private const int MaxIdLength = 64;
    private const string BearerScheme = "Bearer ";

    /// <summary>The idempotency key of a paying call. Reading it refuses the request if the key is missing or too long.</summary>
    public string Id => http.Headers[Headers.RequestId].ToString() switch
    {
        "" => throw new Refusal(ErrorCode.REQUEST_ID_MISSING),
        { Length: > MaxIdLength } => throw new Refusal(ErrorCode.BAD_REQUEST),
        var id => id,
    };

    public string Path => http.Path.ToString();

    /// <summary>The SHA-256 hash of the body. Together with the path, it tells a repeated request from a different one with the same id.</summary>
    public string BodyHash { get; } = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(body)));

    public string? AccessToken =>
        http.Headers.Authorization.ToString() is var header && header.StartsWith(BearerScheme, StringComparison.OrdinalIgnoreCase)
            ? header[BearerScheme.Length..]
            : null;

    /// <summary>The scheme and host that the client used. The Host header is not decoded, since an invalid international name would throw.</summary>
    public string Origin => $"{http.Scheme}://{http.Headers.Host}";

    /// <summary>The URL of the IP address and port that received the request. Unlike <see cref="Origin"/>, a client cannot forge it.</summary>
    public string LocalUrl => $"{http.Scheme}://{new IPEndPoint(http.HttpContext.Connection.LocalIpAddress!, http.HttpContext.Connection.LocalPort)}";

    public static async Task<Request> Receive(HttpRequest http)
    {
        try
        {
            using var reader = new StreamReader(http.Body);
            return new(http, await reader.ReadToEndAsync(http.HttpContext.RequestAborted));
        }
        catch (IOException broken)
        {
            bool isTooLarge = broken is BadHttpRequestException { StatusCode: StatusCodes.Status413PayloadTooLarge };
            throw new Refusal(isTooLarge ? ErrorCode.REQUEST_TOO_LARGE : ErrorCode.BAD_REQUEST);
        }
    }

    /// <summary>Lifts the byte limit of the connection, once its client has sent a valid token.</summary>
    public void MarkAuthenticated()
    {
        if (http.HttpContext.Features.Get<GuardedConnection>() is { } connection)
            connection.IsAuthenticated = true;
    }

    public string Route(string name) => http.RouteValues[name] as string ?? "";

    public string Query(string name) => http.Query[name].ToString();

    /// <summary>Reads the body as JSON. An empty body gives a T with default values.</summary>
    public T Body<T>() where T : new()
    {
        try
        {
            return body.Length == 0 ? new() : Json.Read<T>(body);
        }
        catch (JsonException)
        {
            throw new Refusal(ErrorCode.BAD_REQUEST);
        }
    }
}
