namespace Slot.Core;

/// <summary>
/// Gives a constant in the group "SoundSO" of a sound-define class the settings of its <see cref="SoundSO"/>, as in
/// <c>[Playback(Volume = 0.8f, FadeTime = 1)]</c>. Whether it loops is said by the sound's recipe.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PlaybackAttribute : Attribute
{
    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    /// <summary>The lowest and the highest pitch, if one is to be drawn for each play.</summary>
    public float[] RandomPitch { get; set; } = [];

    /// <summary>The sound goes on while the game is paused.</summary>
    public bool IgnoreListenerPause { get; set; }

    public EAudioOverlapType OverlapType { get; set; }

    /// <summary>Seconds of fading in.</summary>
    public float FadeTime { get; set; }

    internal SoundSO ApplyTo(SoundClip? clip) => new(clip)
    {
        volume = Volume,
        pitch = Pitch,
        randomPitch = RandomPitch.Length > 0,
        minRandomPitch = RandomPitch.FirstOrDefault(1),
        maxRandomPitch = RandomPitch.LastOrDefault(1),
        ignoreListenerPause = IgnoreListenerPause,
        overlapType = OverlapType,
        fadeTime = FadeTime,
    };
}
