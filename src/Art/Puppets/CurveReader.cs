using Puppetry;

namespace Art;

/// <summary>Reads the three notations for an animated property: keys, wave and sway. Each gives a table of offsets from the value at rest.</summary>
internal readonly record struct CurveReader(float Seconds, bool Loops)
{
    public const float MaxSeconds = 60;

    private const float Rate = 120, UsualHertz = 3.5f, Damping = 0.36f, SettlingSeconds = 0.2f;

    private static readonly Dictionary<string, Func<float, float>> Eases = new()
    {
        ["soft"] = t => 0.5f - 0.5f * MathF.Cos(t * MathF.PI),
        ["in"] = t => t * t,
        ["out"] = t => t * (2 - t),
        ["lin"] = t => t,
        ["back"] = t => 1 - (1 - t) * (1 - t) * (1 - 2.70158f * t),
        ["hold"] = t => t < 1 ? 0 : 1,
    };

    private int Steps => (int)MathF.Ceiling(Seconds * Rate);

    /// <summary>Reads keyframes, written as "time:value". An easing word between them applies to all keys after it.</summary>
    /// <param name="rest">The value of the property at rest, which is subtracted from the values of the keys.</param>
    /// <param name="closes">Whether a looping clip returns to its first value after the last key, instead of keeping the last one.</param>
    public float[] Keys(RecipeLine line, float rest, bool closes)
    {
        List<Key> keys = [];
        var ease = Eases["soft"];
        foreach (string word in line.Rest(2))
        {
            if (word.Split(':') is [var time, var value])
                keys.Add(new((float)line.Parse("time", time), (float)line.Parse("value", value) - rest, ease));
            else if (!Eases.TryGetValue(word, out ease))
                throw line.Error($"'{word}' is neither TIME:VALUE nor one of: {string.Join(' ', Eases.Keys)}");
        }
        if (keys is [] || keys[0].Time < 0 || keys[^1].Time > Seconds || keys.Zip(keys.Skip(1)).Any(pair => pair.First.Time >= pair.Second.Time))
            throw line.Error($"expected one or more keys TIME:VALUE with rising times, from 0 to at most {Seconds}");
        if (keys[0].Time > 0)
            keys.Insert(0, new(0, 0, ease));
        if (keys[^1].Time < Seconds)
            keys.Add(new(Seconds, Loops && closes ? keys[0].Value : keys[^1].Value, ease));
        return Table(time => Between(keys, time));
    }

    /// <summary>Reads "wave HEIGHT TIMES [PHASE]": a sine wave from -HEIGHT to HEIGHT, with TIMES cycles per clip and a phase from 0 to 1.</summary>
    public float[] Wave(RecipeLine line)
    {
        float height = line.NumberAt(3), hertz = line.NumberAt(4) / Seconds, phase = line.NumberAt(5, otherwise: 0);
        return Table(time => height * MathF.Sin(MathF.Tau * (time * hertz + phase)));
    }

    /// <summary>Reads "sway PEAK [HERTZ]": the part swings like on a spring, by at most PEAK, when the whole figure moves.</summary>
    public float[] Sway(RecipeLine line, Part part, Part figure, Func<Property, float[]?> curveOfFigure)
    {
        const int Reach = 4; // in steps; spreads each push, so that an abrupt change between keys does not cause a jolt
        float peak = line.NumberAt(3), swing = MathF.Tau * line.NumberAt(4, UsualHertz), step = Seconds / Steps, angle = 0, speed = 0;
        float[] positions = JointPositions(part, figure, curveOfFigure), angles = new float[Steps + 1];
        for (int i = 0; i < angles.Length; i++)
        {
            float push = (positions[Within(i + Reach)] - 2 * positions[i] + positions[Within(i - Reach)]) / MathF.Pow(Reach * step, 2);
            speed -= (swing * swing * angle + Damping * swing * speed + push) * step;
            angle += speed * step;
            angles[i] = angle * Math.Min((Steps - i) * step / SettlingSeconds, 1);
        }
        float widest = angles.Max(MathF.Abs);
        return widest > 0
            ? Array.ConvertAll(angles, it => it / widest * peak)
            : throw line.Error($"'{line.First}' cannot sway, since the whole figure ('{ClipFile.Whole}') does not move it in this clip");
    }

    private static float Between(List<Key> keys, float time)
    {
        int next = keys.FindIndex(key => key.Time > time);
        if (next < 0)
            return keys[^1].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        return float.Lerp(from.Value, to.Value, to.Ease((time - from.Time) / (to.Time - from.Time)));
    }

    /// <summary>Returns the position of a part's joint at each step, as the whole figure moves it: the sum of its x and y coordinates.</summary>
    private float[] JointPositions(Part part, Part figure, Func<Property, float[]?> curveOfFigure)
    {
        float across = part.JointX - figure.JointX, down = part.JointY - figure.JointY;
        return [.. Enumerable.Range(0, Steps + 1).Select(i =>
        {
            float Offset(Property property) => curveOfFigure(property)?[i] ?? 0;
            float height = (1 + Offset(Property.Size)) * (1 - Offset(Property.Squash));
            return Offset(Property.X) + Offset(Property.Y) + down * height + (across - down) * float.DegreesToRadians(Offset(Property.Turn));
        })];
    }

    private int Within(int step) => Loops ? (step % Steps + Steps) % Steps : Math.Clamp(step, 0, Steps);

    private float[] Table(Func<float, float> at)
    {
        float seconds = Seconds;
        int steps = Steps;
        return [.. Enumerable.Range(0, steps + 1).Select(i => at((float)i / steps * seconds))];
    }

    private sealed record Key(float Time, float Value, Func<float, float> Ease);
}
