namespace Art.Sound;

/// <summary>Parses the kinds of settings that only sound recipes have.</summary>
internal static class SoundSettings
{
    /// <summary>Parses a constant value such as <c>800</c>, or a changing one such as <c>4000>800:.3</c> (from, to, seconds).</summary>
    public static Sweep Sweep(this RecipeLine line, string name, double otherwise)
    {
        if (line.Text(name) is not { } text)
            return otherwise;
        return text.Replace("x", "").Split('>', ':') switch
        {
            [var steady] => line.Parse(name, steady),
            [var from, var to, var seconds] => new Sweep(line.Parse(name, from), line.Parse(name, to), line.Parse(name, seconds)),
            _ => throw line.Error($"{name}={text}: expected a number, or from>to:seconds"),
        };
    }

    public static Cutoff? Cutoff(this RecipeLine line, string name) =>
        line.Text(name) is { } text ? new(line.Sweep(name, 0), text.Contains('x')) : null;

    public static double Pitch(this RecipeLine line, string name, string otherwise)
    {
        string text = line.Text(name) ?? otherwise;
        return Sound.Pitch.Find(text) ?? throw line.Error($"{name}={text}: expected a pitch such as C5 or F#3");
    }

    public static Key? Key(this RecipeLine line, string name) =>
        line.Text(name) is { } text ? Sound.Key.Find(text) ?? throw line.Error($"{name}={text}: expected a key such as G, Am or D-dorian") : null;

    public static bool IsYes(this RecipeLine line, string name) => line.Text(name) switch
    {
        "yes" => true,
        "no" or null => false,
        var text => throw line.Error($"{name}={text}: expected yes or no"),
    };
}
