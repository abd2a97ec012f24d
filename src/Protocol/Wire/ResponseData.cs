using System.Text.Json;
using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>The JSON envelope of a response, even of a failed request: check <see cref="IsSuccess"/> instead of catching exceptions.</summary>
public class ResponseData
{
    private const int Unreadable = 500;

    public bool IsSuccess { get; set; }
    public int StatusCode { get; set; }
    public StatusData? Status { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWriting)] public string Message { get; set; } = "";

    /// <summary>The complete response as JSON, or null if it was no valid JSON or did not fit this class.</summary>
    [JsonIgnore] public JsonElement? FullRawData { get; private set; }

    /// <summary>The "data" value of the response, or null if it has none.</summary>
    [JsonIgnore] public JsonElement? RawData => FullRawData is { } response && response.TryGetProperty("data", out var data) ? data : null;

    /// <summary>Whether no response of the game server was received, for example because there is no connection.</summary>
    [JsonIgnore] public bool IsRequestFailed => StatusCode == 0;

    /// <summary>Creates the envelope from an HTTP response. If the body is not JSON, the HTTP status decides whether the request succeeded.</summary>
    public static T CreateData<T>(string body, int httpStatus, string? reasonPhrase) where T : ResponseData, new() => TryParse(body) is { } response
        ? Read<T>(response, httpStatus)
        : new T { IsSuccess = httpStatus is >= 200 and < 300 or 304, StatusCode = httpStatus, Message = reasonPhrase ?? "" };

    public static T CreateData<T>(string text) where T : ResponseData, new() =>
        TryParse(text) is { } response ? Read<T>(response, Unreadable) : CreateFailedData<T>("Not a json response", Unreadable);

    public static T CreateFailedData<T>(string message, int statusCode) where T : ResponseData, new() =>
        new() { Message = message, StatusCode = statusCode };

    public static bool IsJson(string text) => TryParse(text) is not null;

    /// <summary>Returns the response's "data" as a <typeparamref name="T"/>, or the default value if it is missing or does not fit.</summary>
    public T? GetData<T>()
    {
        try
        {
            return RawData is { } data ? Json.Read<T>(data) : default;
        }
        catch (JsonException)
        {
            return default;
        }
    }

    private static T Read<T>(JsonElement response, int statusOnFailure) where T : ResponseData, new()
    {
        try
        {
            var envelope = Json.Read<T>(response);
            envelope.FullRawData = response;
            envelope.Message = envelope.Status?.Message ?? envelope.Message ?? "";
            return envelope;
        }
        catch (JsonException failure)
        {
            return CreateFailedData<T>(failure.Message, statusOnFailure);
        }
    }

    private static JsonElement? TryParse(string text)
    {
        try
        {
            return JsonElement.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

public class ResponseData<T> : ResponseData
{
    [JsonPropertyOrder(1)] public T? Data { get; set; }
}

/// <summary>The reason why a call was refused.</summary>
public sealed record StatusData
{
    /// <summary>The name of an <see cref="ErrorCode"/>, which is also the key of the message text.</summary>
    public string Code { get; init; } = "";

    public string Message { get; init; } = "";
}
