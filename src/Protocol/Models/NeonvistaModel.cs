namespace Protocol.Models;

/// <summary>A machine whose bonus game has no numbers to set: two fair dice multiply the pool by their sum.</summary>
public sealed record NeonvistaModel : Group1Model
{
    public const int DieFaces = 6, LowestSum = 2, HighestSum = 2 * DieFaces;

    /// <summary>The target type of the features that tell how many free spins a symbol brings.</summary>
    public const string SpinsFeature = "NEONVISTA_FEATURE";
}
