namespace Engine;

/// <summary>A number that chance picks between two. Write it as <c>(200, 400)</c>, or as a single number.</summary>
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float always) => new(always, always);

    public static implicit operator Spread((float Least, float Most) between) => new(between.Least, between.Most);

    public float Pick(Random chance) => float.Lerp(Least, Most, chance.NextSingle());
}
