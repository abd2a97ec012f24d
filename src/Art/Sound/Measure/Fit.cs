namespace Art.Sound;

/// <summary>Measures how well the effects suit each piece of music, in different keys: how much of the time they clash by a semitone.</summary>
internal static class Fit
{
    public static IEnumerable<string> Of(IReadOnlyList<Recipe> recipes)
    {
        var effects = recipes.Where(recipe => recipe.Score is null
            && recipe.Layers.Any(layer => layer.Instrument.FixedPitch is null)).ToList();
        yield return "semitone clashes   in the chosen key    all left in C      best key    worst key";
        foreach (var music in recipes.Where(recipe => recipe.IsMusic))
        {
            var sounding = new Sounding(music);
            double In(int tonic) => effects.Average(effect => Clash(effect.In(Key.Major(tonic)), music, sounding));
            int own = Sequencer.KeyForEffects(music).Tonic;
            var keys = Enumerable.Range(0, 12).OrderBy(In).ToArray();
            yield return $"{music.Name,-18} {Cell(own)} {Cell(0),20} {Cell(keys[0]),13} {Cell(keys[^1]),12}";
            string Cell(int tonic) => $"{In(tonic),6:0.0%} {Pitch.Names[tonic],-2}";
        }
    }

    private static double Clash(Recipe effect, Recipe music, Sounding sounding)
    {
        int clashes = 0, all = 0;
        var notes = Sequencer.Tuned(effect).ToList();
        for (double at = 0; at < music.Length; at += 30 / music.Score!.Tempo)
        {
            foreach (var note in notes)
            {
                // Struck notes ring on after their written length.
                for (double time = 0; time < Math.Max(note.Length, .25); time += Sounding.Slot, all++)
                    if (sounding.ClashesWith((int)note.Pitch, at + note.Start + time))
                        clashes++;
            }
        }
        return all == 0 ? 0 : (double)clashes / all;
    }
}
