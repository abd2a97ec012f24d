namespace AudioSystem;

public enum AudioRolloffMode { Logarithmic, Linear }

/// <summary>A sound clip and the settings with which it is played.</summary>
public sealed record SoundData
{
    internal static readonly SoundData None = new();

    public SoundClip? clip { get; init; }

    /// <summary>The mixer group of the sound, or null for the stage's effects group.</summary>
    public MixerGroup? mixerGroup { get; init; }

    public bool loop { get; init; }

    /// <summary>Whether an emitter with these settings plays the sound each time that it is activated.</summary>
    public bool playOnAwake { get; init; }

    /// <summary>Whether the sound is frequent. Only a limited number of frequent sounds play at the same time: new ones stop the oldest.</summary>
    public bool frequentSound { get; init; }

    public bool mute { get; init; }

    public float volume { get; init; } = 1;

    public float pitch { get; init; } = 1;

    public float panStereo { get; init; }

    /// <summary>How much the volume depends on the distance from the middle of the stage, from 0 (not at all) to 1.</summary>
    public float spatialBlend { get; init; }

    /// <summary>The distance beyond which the sound gets quieter, in units of 100 canvas pixels.</summary>
    public float minDistance { get; init; } = 1;

    /// <summary>The distance beyond which the sound does not get any quieter, in units of 100 canvas pixels.</summary>
    public float maxDistance { get; init; } = 500;

    public AudioRolloffMode rolloffMode { get; init; }

    public bool ignoreListenerPause { get; init; }

    internal float VolumeAt(Vector3 place)
    {
        const float PixelsPerUnit = 100;
        float distance = MathF.Min(place.Length() / PixelsPerUnit, maxDistance);
        float distanceGain = distance <= minDistance ? 1
            : rolloffMode == AudioRolloffMode.Linear ? (maxDistance - distance) / (maxDistance - minDistance)
            : minDistance / distance;
        return mute ? 0 : volume * float.Lerp(1, distanceGain, spatialBlend);
    }
}
