namespace Art;

/// <summary>Verbs that paint the large shapes of a landscape. The same <c>seed=</c> always gives the same shape.</summary>
[Verbs]
public static class LandVerbs
{
    private const float CrestStep = 6;
    private const int Octaves = 4;

    /// <summary>
    /// Paints hills or mountains, which fill the area below their crest and take the settings of <see cref="Dress"/>. The crest rises and falls by
    /// <c>rise</c>, about once in <c>every</c> units. <c>rough</c> is from 0 for rolling hills to 1 for crags.
    /// </summary>
    public static void Ridge(Step step)
    {
        var area = step.Area;
        var random = new SeededRandom(step);
        float rise = step.Number("rise", 40), every = step.Number("every", 500, least: CrestStep), rough = step.Number("rough", 0);
        float[] knots = [.. Enumerable.Range(0, (int)(area.Width / every) + 3).Select(_ => random.Between(-1, 1))];
        var crest = Enumerable.Range(0, (int)(area.Width / CrestStep) + 2)
            .Select(i => new SKPoint(i * CrestStep, rise * (1 - Height(knots, i * CrestStep / every, rough))));
        Dress.Paint(step, Shapes.Polygon([.. crest, new(area.Right, area.Bottom), new(0, area.Bottom)]));
    }

    /// <summary>Paints a cloud with a flat base. The two colours of <c>fill</c> are those of its lit and its shaded side.</summary>
    public static void Cloud(Step step)
    {
        const int Puffs = 46;
        var area = step.Area;
        var random = new SeededRandom(step);
        var tones = step.Colours("fill", SKColors.White, Paints.Hex(0xC8D8F0));
        for (int i = 0; i < Puffs; i++)
        {
            float low = (float)i / Puffs, side = random.Between(-1, 1) * float.Lerp(0.3f, 0.88f, low);
            float radius = area.Height * random.Between(0.16f, 0.3f) * (1.15f - 0.7f * MathF.Abs(side));
            float heap = area.Height * (0.28f + 0.5f * low + 0.3f * side * side), foot = area.Height * 0.94f - radius * 0.7f;
            var centre = new SKPoint(area.MidX * (1 + side), Math.Min(heap, foot));
            SKColor[] shading = [Tones.At(tones, low * 0.25f), Tones.At(tones, 0.1f + low * 0.4f), Tones.At(tones, 0.45f + low * 0.55f)];
            using var puff = Shapes.Oval(Shapes.Around(centre, new(radius * 2.7f, radius * 1.8f)));
            var litSpot = centre - new SKPoint(radius * 0.4f, radius * 0.7f);
            step.Canvas.Paint(puff, Paints.Fill(Paints.RadialGradient(litSpot, radius * 1.9f, shading)).Blurred(radius * 0.07f));
        }
    }

    private static float Height(float[] knots, float place, float rough)
    {
        float height = 0;
        for (int octave = 0; octave < Octaves; octave++, place *= 2)
        {
            int knot = (int)place;
            float fraction = place - knot, eased = float.Lerp(fraction * fraction * (3 - 2 * fraction), fraction, rough);
            height += float.Lerp(knots[knot % knots.Length], knots[(knot + 1) % knots.Length], eased) * MathF.Pow(0.12f + 0.42f * rough, octave);
        }
        return height;
    }
}
