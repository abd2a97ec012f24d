using Slot.Core.ContentBundleModule;

namespace Slot.Core;

/// <summary>What a play does when its clip is playing already.</summary>
public enum EAudioOverlapType { None, StopPrevious, Skip }

/// <summary>A clip, and how it is to be played. For an address, a <see cref="PlaybackAttribute"/> says so.</summary>
public sealed record SoundSO(SoundClip? clip)
{
    public float volume { get; init; } = 1;

    /// <summary>Unless told otherwise, a clip loops if it was made to.</summary>
    public bool loop { get; init; } = clip?.IsLoop ?? false;

    public float pitch { get; init; } = 1;

    /// <summary>Draws the pitch for each play, between the two bounds.</summary>
    public bool randomPitch { get; init; }

    public float minRandomPitch { get; init; } = 1;

    public float maxRandomPitch { get; init; } = 1;

    public bool ignoreListenerPause { get; init; }

    /// <summary>Ignored for music.</summary>
    public EAudioOverlapType overlapType { get; init; }

    /// <summary>Seconds of fading in.</summary>
    public float fadeTime { get; init; }

    public string? Play() => SoundManager.Instance.Play(this);

    internal float DrawPitch() => randomPitch ? float.Lerp(minRandomPitch, maxRandomPitch, Random.Shared.NextSingle()) : pitch;
}

public sealed record AssetReferenceAudioClip(string RuntimeKey) : AssetReference(RuntimeKey);

public sealed record AssetReferenceSoundSO(string RuntimeKey) : AssetReference(RuntimeKey);
