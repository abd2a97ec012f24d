using System.Text.Json.Serialization;

namespace Protocol;

public sealed class KittyBankResponse : ResponseData<KittyBankData>;

/// <summary>The piggy bank when it is asked for. Spins and the lobby's list carry a <see cref="KittyBank"/>, whose keys differ.</summary>
public sealed record KittyBankData
{
    public LargeNumber kittyBank { get; init; }
    [JsonPropertyName("isMaxedOut")] public bool isMaxOut { get; init; }
}
