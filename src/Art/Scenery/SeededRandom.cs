namespace Art;

/// <summary>Chance that falls the same way for the same <c>seed=</c>, on every machine.</summary>
internal sealed class SeededRandom(Step step)
{
    private readonly Random random = new((int)step.Number("seed", 1));

    public float Between(float from, float to) => float.Lerp(from, to, random.NextSingle());

    /// <summary>Anywhere within 1 of the origin.</summary>
    public SKPoint InCircle() => Shapes.OnCircle(default, MathF.Sqrt(Between(0, 1)), Between(0, MathF.Tau));
}
