namespace Engine;

/// <summary>A smooth cubic curve through keys. Its highest and lowest points are always keys, so it never overshoots.</summary>
internal sealed class KeyedCurve
{
    private readonly (float Time, float Value)[] keys;
    private readonly float[] slopes;

    public KeyedCurve((float Time, float Value)[] keys)
    {
        if (keys.Length == 0 || keys.Zip(keys.Skip(1)).Any(pair => pair.First.Time >= pair.Second.Time))
            throw new ArgumentException("A curve needs at least one key, and each must be later than the one before", nameof(keys));
        this.keys = keys;
        slopes = new float[keys.Length];
        for (int i = 1; i < keys.Length - 1; i++)
        {
            float before = SlopeAfter(i - 1), after = SlopeAfter(i);
            slopes[i] = before * after > 0 ? 2 * before * after / (before + after) : 0;
        }
    }

    public float At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
            if (time < keys[i].Time)
                return Between(i - 1, time);
        return keys[^1].Value;
    }

    private float SlopeAfter(int key) => (keys[key + 1].Value - keys[key].Value) / (keys[key + 1].Time - keys[key].Time);

    private float Between(int key, float time)
    {
        var (from, to) = (keys[key], keys[key + 1]);
        float span = to.Time - from.Time, t = (time - from.Time) / span;
        float bend = span * t * (1 - t) * ((1 - t) * slopes[key] - t * slopes[key + 1]);
        return float.Lerp(from.Value, to.Value, t * t * (3 - 2 * t)) + bend;
    }
}
