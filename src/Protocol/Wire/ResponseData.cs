using System.Text.Json;
using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>The envelope of every answer. A call that failed has one too, so callers look at <see cref="IsSuccess"/> and never catch.</summary>
public class ResponseData
{
    private const int Unreadable = 500;

    public bool IsSuccess { get; set; }
    public int StatusCode { get; set; }
    public StatusData? Status { get; set; }
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWriting)] public string Message { get; set; } = "";

    /// <summary>The whole answer.</summary>
    [JsonIgnore] public JsonElement? FullRawData { get; private set; }

    /// <summary>The answer's "data".</summary>
    [JsonIgnore] public JsonElement? RawData => FullRawData is { } answer && answer.TryGetProperty("data", out var data) ? data : null;

    /// <summary>No usable answer came.</summary>
    [JsonIgnore] public bool IsRequestFailed => StatusCode == 0;

    /// <summary>The envelope of an HTTP answer. A body that is not JSON leaves the verdict to the HTTP status.</summary>
    public static T CreateData<T>(string body, int httpStatus, string? reasonPhrase) where T : ResponseData, new() => TryParse(body) is { } answer
        ? Read<T>(answer, httpStatus)
        : new T { IsSuccess = httpStatus is >= 200 and < 300 or 304, StatusCode = httpStatus, Message = reasonPhrase ?? "" };

    public static T CreateData<T>(string text) where T : ResponseData, new() =>
        TryParse(text) is { } answer ? Read<T>(answer, Unreadable) : CreateFailedData<T>("Not a json response", Unreadable);

    public static T CreateFailedData<T>(string message, int statusCode) where T : ResponseData, new() =>
        new() { Message = message, StatusCode = statusCode };

    public static bool IsJson(string text) => TryParse(text) is not null;

    /// <summary>The payload as a <typeparamref name="T"/>; the default when it is none.</summary>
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

    private static T Read<T>(JsonElement answer, int statusOnFailure) where T : ResponseData, new()
    {
        try
        {
            var envelope = Json.Read<T>(answer);
            envelope.FullRawData = answer;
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

/// <summary>Why a call was refused.</summary>
public sealed record StatusData
{
    /// <summary>An <see cref="ErrorCode"/> by name, which is also the key of its text.</summary>
    public string Code { get; init; } = "";

    public string Message { get; init; } = "";
}
