using System.Diagnostics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Slot.Core;

/// <summary>Logs all requests, for developers. Calls to the log methods are compiled only if the symbol ENABLE_NETWORK_LOG is defined.</summary>
public static partial class APISupport
{
    private const string LogSymbol = "ENABLE_NETWORK_LOG";

    private static readonly JsonSerializerOptions Indented = new() { WriteIndented = true };

    /// <summary>The JSON members that are left out of the log, in lower case, because their values give access to an account.</summary>
    private static readonly HashSet<string> Secrets =
        ["password", "deviceid", "accesstoken", "refreshtoken", "codeverifier", "identitytoken"];

    public static IReadOnlyDictionary<Request, NetworkLog> Logs => Calls.Entries;

    /// <summary>Raised with all log entries when one has been added or changed.</summary>
    public static Signal<NetworkLog[]> OnLogUpdate => Calls.Changed;

    private static CallLog Calls => PerStage<CallLog>.Value ??= new();

    [Conditional(LogSymbol)]
    public static void AddLog(Request request)
    {
        var now = GameSetup.Instance.Time.GetUtcNow();
        string body = WithoutSecrets(request.Body ?? "");
        Log.Info($"Send Request to: {request.Url} with data: {body}");
        Calls.Set(request, new()
        {
            Url = request.Url, Name = new Uri(request.Url).AbsolutePath, Method = $"{request.Method}", PreviewSendData = body,
            TimeCreated = now, TimeFinished = now,
        });
    }

    /// <summary>Adds the response to the log entry of a request.</summary>
    [Conditional(LogSymbol)]
    public static void LogResponse(Request request, string body, ResponseData response)
    {
        if (!Logs.TryGetValue(request, out var sent))
            return;
        string text = WithoutSecrets(body);
        Log.Info($"Data response from {request.Url}: {text}");
        Calls.Set(request, sent with
        {
            Status = $"{response.StatusCode}",
            Response = text,
            Message = response.Message,
            Size = $"{Encoding.UTF8.GetByteCount(body)} byte",
            TimeFinished = GameSetup.Instance.Time.GetUtcNow(),
            IsSuccess = response.IsSuccess,
            IsFinished = true,
        });
    }

    /// <summary>Returns JSON text with indentation and without its secrets. Any other text is returned unchanged.</summary>
    private static string WithoutSecrets(string text)
    {
        if (!ResponseData.IsJson(text))
            return text;
        var json = JsonNode.Parse(text);
        Redact(json);
        return json?.ToJsonString(Indented) ?? text;
    }

    private static void Redact(JsonNode? node)
    {
        if (node is JsonObject members)
            foreach (string key in members.Select(member => member.Key).Where(key => Secrets.Contains(key.ToLowerInvariant())).ToArray())
                members.Remove(key);
        foreach (var inner in node is JsonObject rest ? rest.Select(member => member.Value) : node as JsonArray ?? [])
            Redact(inner);
    }

    private sealed class CallLog
    {
        private readonly Dictionary<Request, NetworkLog> entries = [];

        public IReadOnlyDictionary<Request, NetworkLog> Entries => entries;

        public Signal<NetworkLog[]> Changed { get; } = new();

        public void Set(Request request, NetworkLog entry)
        {
            entries[request] = entry;
            Changed.Raise([.. entries.Values]);
        }
    }
}
