using System.Text.Json;
using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>Writes an amount as a JSON string, so that no reader rounds it to a double. Reads strings and numbers, and null as 0.</summary>
public sealed class LargeNumberConverter : JsonConverter<LargeNumber>
{
    public override LargeNumber Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        LargeNumber.TryParse(reader.ScalarText(), out var number)
            ? number
            : throw new JsonException($"An amount must be a decimal number with fewer than {LargeNumber.MaxLength} digits.");

    public override void Write(Utf8JsonWriter writer, LargeNumber value, JsonSerializerOptions options) =>
        writer.WriteStringValue(value.ToExactString());
}
