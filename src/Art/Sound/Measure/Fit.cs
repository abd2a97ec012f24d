namespace Art.Sound;

/// <summary>
/// Does an effect suit the music it falls into? Plays every effect at every half beat of every loop, on paper, and
/// counts how much of its time it spends a semitone (in any octave) from a note of the music.
/// </summary>
internal static class Fit
{
    private const double Slot = .05;

    public static IEnumerable<string> Of(IReadOnlyList<Recipe> recipes)
    {
        var effects = recipes.Where(recipe => recipe.Score is null
            && recipe.Layers.Any(layer => layer.Instrument.FixedPitch is null)).ToList();
        yield return "semitone clashes   in the music's key   all left in C      best key    worst key";
        foreach (var music in recipes.Where(recipe => recipe.IsMusic))
        {
            var sounding = Sounding(music);
            double In(int tonic) => effects.Average(effect => Clash(effect.In(Key.Major(tonic)), music, sounding));
            int own = Sequencer.KeyForEffects(music).Tonic;
            var keys = Enumerable.Range(0, 12).OrderBy(In).ToArray();
            yield return $"{music.Name,-18} {Cell(own)} {Cell(0),20} {Cell(keys[0]),13} {Cell(keys[^1]),12}";
            string Cell(int tonic) => $"{In(tonic),6:0.0%} {Pitch.Names[tonic],-2}";
        }
    }

    /// <summary>For every twentieth of a second, which of the twelve notes sound.</summary>
    private static bool[,] Sounding(Recipe music)
    {
        int slots = (int)(music.Length / Slot);
        var sounding = new bool[slots, 12];
        foreach (var note in Tuned(music))
            for (double time = note.Start; time < note.Start + note.Length; time += Slot)
                sounding[(int)(time / Slot) % slots, (int)note.Pitch % 12] = true;
        return sounding;
    }

    private static IEnumerable<Note> Tuned(Recipe recipe) => recipe.Layers
        .Where(layer => layer.Instrument.FixedPitch is null).SelectMany(layer => Sequencer.Notes(recipe, layer));

    private static double Clash(Recipe effect, Recipe music, bool[,] sounding)
    {
        int clashes = 0, all = 0, slots = sounding.GetLength(0);
        var notes = Tuned(effect).ToList();
        for (double at = 0; at < music.Length; at += 30 / music.Score!.Tempo)
        {
            foreach (var note in notes)
            {
                // What is struck rings on after its written length.
                for (double time = 0; time < Math.Max(note.Length, .25); time += Slot, all++)
                {
                    int slot = (int)((at + note.Start + time) / Slot) % slots, pitch = (int)note.Pitch % 12;
                    if (sounding[slot, (pitch + 1) % 12] || sounding[slot, (pitch + 11) % 12])
                        clashes++;
                }
            }
        }
        return all == 0 ? 0 : (double)clashes / all;
    }
}
