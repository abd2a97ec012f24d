using System.Text.Json.Serialization;

namespace Protocol;

// A position counts the cells row by row: row x reels + reel.

public sealed record PayLine
{
    /// <summary>Line n is entry n - 1 of its list.</summary>
    public int Id { get; init; }

    /// <summary>One position for each reel.</summary>
    [JsonPropertyName("payLine")] public int[] PayLinePos { get; init; } = [];

    public string Color { get; init; } = "";
}

public sealed record WinLine
{
    /// <summary>The positions that form the win.</summary>
    public int[] Icons { get; init; } = [];

    public LargeNumber WinAmount { get; init; }
    public int payLine { get; init; }
}

public sealed record Multiplier
{
    public int Id { get; init; }
    [JsonPropertyName("multiplier")] public int MultiplierValue { get; init; }
}

/// <summary>Something that happens in one cell.</summary>
public sealed record Feature
{
    /// <summary>The cell's position.</summary>
    public int TriggerId { get; init; }

    public string TriggerType { get; init; } = "";
    public string Value { get; init; } = "";
    public string TargetType { get; init; } = "";
}

/// <summary>Something that lasts from spin to spin, such as a meter.</summary>
public sealed record FeatureState
{
    public int FeatureId { get; init; }
    public string FeatureType { get; init; } = "";
    public FeatureStateValue[] Values { get; init; } = [];
}

public sealed record FeatureStateValue
{
    public string Name { get; init; } = "";
    public LargeNumber Value { get; init; }
}
