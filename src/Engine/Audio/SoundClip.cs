namespace Engine;

/// <summary>A finished sound, shared by all who play it: 16-bit samples of one channel, or of two in turn.</summary>
public sealed class SoundClip(short[] samples, int channels, int rate)
{
    /// <summary>Stands in for a sound that is missing. It ends as soon as it begins.</summary>
    public static SoundClip Silence { get; } = new([], channels: 1, rate: 48000);

    public ReadOnlySpan<short> Samples => samples;

    public int Channels => channels;

    /// <summary>Frames in a second.</summary>
    public int Rate => rate;

    public int Frames { get; } = samples.Length / channels;

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / rate;

    /// <summary>It was made so that its end leads into its beginning.</summary>
    public bool IsLoop { get; init; }
}
