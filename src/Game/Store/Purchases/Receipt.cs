using System.Text.Json;
using System.Text.Json.Nodes;

namespace Slot.Store;

/// <summary>What the server must be told of an order. In a store's receipt it is JSON in a text, in JSON in a text, in JSON.</summary>
public sealed record Receipt(string? PurchaseToken, string? OrderId)
{
    public static Receipt Of(StoreOrder order) => DeviceInfo.IsAndroid ? Read(order.Receipt) : new(order.Receipt, order.TransactionId);

    public string Write() => Wrap("Payload", Wrap("json", Json.Write(this)));

    /// <summary>What cannot be read is left out, and the server decides.</summary>
    private static Receipt Read(string text)
    {
        try
        {
            if (Unwrap("Payload", text) is { Length: > 0 } payload)
                return Json.Read<Receipt>(Unwrap("json", payload) ?? "");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Error($"Error parsing receipt: {error.Message}");
        }
        return new(null, null);
    }

    private static string Wrap(string key, string inner) => new JsonObject { [key] = inner }.ToJsonString();

    private static string? Unwrap(string key, string outer) => JsonNode.Parse(outer)?[key]?.ToString();
}
