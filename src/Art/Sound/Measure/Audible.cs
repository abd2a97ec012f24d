namespace Art.Sound;

/// <summary>
/// Measures by how much each effect exceeds the music, in the octave where the difference is largest. Below about 3 dB, the effect is not heard, and
/// above 20 dB it startles.
/// </summary>
internal static class Audible
{
    private static readonly double[] Octaves = [125, 250, 500, 1000, 2000, 4000, 8000];

    public static IEnumerable<string> Of(IReadOnlyList<Recipe> recipes, IReadOnlyList<AudioBuffer> sounds)
    {
        var all = recipes.Zip(sounds).ToList();
        var beds = all.Where(pair => pair.First.IsMusic)
            .Select(pair => (pair.First.Name, Bands: Usual(pair.Second))).ToList();
        if (beds.Count == 0)
            yield break;
        yield return "clear of the music by (dB, in the octave where the effect is clearest), and the music that hides it most";
        foreach (var (effect, sound) in all.Where(pair => !pair.First.IsMusic))
        {
            double[] loudest = Loudest(sound);
            var (lead, name) = beds
                .Select(bed => (loudest.Zip(bed.Bands, (mine, its) => 10 * Math.Log10(mine / its)).Max(), bed.Name)).Min();
            yield return $"{effect.Name,-22} {lead,5:0}  {name}";
        }
    }

    private static double[] Usual(AudioBuffer sound) => Bands(sound, frames => frames.Average());
    private static double[] Loudest(AudioBuffer sound) => Bands(sound, frames => frames.Max());

    private static double[] Bands(AudioBuffer sound, Func<IEnumerable<double>, double> pick)
    {
        var frames = new Spectrum(sound, Spectrum.Size / 4).Frames;
        return [.. Octaves.Select(octave =>
            pick(frames.Select(frame => Sum(frame, octave / 1.414, octave * 1.414))) + 1e-6)];
    }

    private static double Sum(float[] frame, double from, double to)
    {
        double sum = 0;
        for (int i = (int)(from * Spectrum.Size / AudioBuffer.SampleRate); i < to * Spectrum.Size / AudioBuffer.SampleRate; i++)
            sum += frame[i];
        return sum;
    }
}
