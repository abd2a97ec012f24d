namespace AudioSystem;

public enum AudioRolloffMode { Logarithmic, Linear }

/// <summary>How one sound is played.</summary>
public sealed record SoundData
{
    internal static readonly SoundData None = new();

    public SoundClip? clip { get; init; }

    /// <summary>Without one, the effects.</summary>
    public MixerGroup? mixerGroup { get; init; }

    public bool loop { get; init; }

    /// <summary>An emitter that has these settings plays whenever it is switched on.</summary>
    public bool playOnAwake { get; init; }

    /// <summary>Only so many of these sound at once; the oldest gives way.</summary>
    public bool frequentSound { get; init; }

    public bool mute { get; init; }

    public float volume { get; init; } = 1;

    public float pitch { get; init; } = 1;

    public float panStereo { get; init; }

    /// <summary>How much its distance from the middle of the stage counts: 0 to 1.</summary>
    public float spatialBlend { get; init; }

    /// <summary>From here on it grows fainter. In world units of 100 canvas pixels.</summary>
    public float minDistance { get; init; } = 1;

    /// <summary>The distance from which on it grows no fainter.</summary>
    public float maxDistance { get; init; } = 500;

    public AudioRolloffMode rolloffMode { get; init; }

    public bool ignoreListenerPause { get; init; }

    internal float VolumeAt(Vector3 place)
    {
        const float PixelsPerUnit = 100;
        float distance = MathF.Min(place.Length() / PixelsPerUnit, maxDistance);
        float heard = distance <= minDistance ? 1
            : rolloffMode == AudioRolloffMode.Linear ? (maxDistance - distance) / (maxDistance - minDistance)
            : minDistance / distance;
        return mute ? 0 : volume * float.Lerp(1, heard, spatialBlend);
    }
}
