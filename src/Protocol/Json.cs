using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Protocol;

public static class Json
{
    /// <summary>The current token as text, whether it stands in quotes or not.</summary>
    internal static string? ScalarText(this ref Utf8JsonReader reader) => reader.TokenType switch
    {
        JsonTokenType.Null => null,
        JsonTokenType.String => reader.GetString(),
        JsonTokenType.Number or JsonTokenType.True or JsonTokenType.False =>
            Encoding.UTF8.GetString(reader.HasValueSequence ? reader.ValueSequence.ToArray() : reader.ValueSpan),
        _ => throw new JsonException($"Expected a single value, not {reader.TokenType}."),
    };
}
