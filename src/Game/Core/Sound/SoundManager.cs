namespace Slot.Core;

/// <summary>
/// Plays every sound of the game: a few effects at a time, and one piece of music. A play answers an id for <see cref="Stop"/>, or null
/// if nothing plays. Its callback then never runs, so no flow may wait for one.
/// </summary>
public sealed partial class SoundManager : SingletonBehaviour<SoundManager>
{
    private readonly SoundEmitter bgmEmitter;
    private readonly SoundEmitter[] emitters;

    public SoundManager(int soundEmitterCount = 10)
    {
        bgmEmitter = new(this, Stage.Mixer.Music);
        emitters = [.. Enumerable.Range(0, soundEmitterCount).Select(_ => new SoundEmitter(this, Stage.Mixer.Effects))];
    }

    public string? Play(SoundClip? clip, float volume = 1, bool loop = false, float pitch = 1, bool ignoreListenerPause = false,
        EAudioOverlapType overlapType = EAudioOverlapType.None, float fadeTime = 0, Action? onStop = null)
    {
        if (clip == null || overlapType == EAudioOverlapType.Skip && PlaysOf(clip).Any())
            return null;
        if (overlapType == EAudioOverlapType.StopPrevious)
            PlaysOf(clip).ToList().ForEach(guid => Stop(guid));
        return Array.Find(emitters, static emitter => !emitter.IsBusy)?.Play(clip, volume, loop, pitch, ignoreListenerPause, fadeTime, onStop);
    }

    public string? Play(SoundSO sound, Action? onStop = null) =>
        Play(sound.clip, sound.volume, sound.loop, sound.DrawPitch(), sound.ignoreListenerPause, sound.overlapType, sound.fadeTime, onStop);

    public string? PlayInCacheAudioClip(string address, float volume = 1, bool loop = false, float pitch = 1, bool ignoreListenerPause = false,
        EAudioOverlapType audioOverlapType = EAudioOverlapType.None, float fadeTime = 0, Action? onStop = null) =>
        Play(Cached(address), volume, loop, pitch, ignoreListenerPause, audioOverlapType, fadeTime, onStop);

    public string? PlayInCacheSoundSO(string address, Action? onStop = null) => Play(CachedSoundSO(address), onStop);

    /// <summary>Loads the clip first.</summary>
    public async Flow<string?> Play(string address, float volume = 1, bool loop = false, float pitch = 1, bool ignoreListenerPause = false,
        EAudioOverlapType overlapType = EAudioOverlapType.None, float fadeTime = 0, Action? onStop = null) =>
        Play(await Load(address), volume, loop, pitch, ignoreListenerPause, overlapType, fadeTime, onStop);

    public Flow<string?> Play(AssetReferenceAudioClip reference, float volume = 1, bool loop = false, float pitch = 1,
        bool ignoreListenerPause = false, EAudioOverlapType overlapType = EAudioOverlapType.None, float fadeTime = 0, Action? onStop = null) =>
        Play(reference.RuntimeKey, volume, loop, pitch, ignoreListenerPause, overlapType, fadeTime, onStop);

    /// <summary>Does nothing while other music plays. Music that is fading out makes way at once.</summary>
    public void PlayBGM(SoundClip? clip, float volume = 1, bool loop = false, float pitch = 1, bool ignoreListenerPause = false,
        float fadeTime = 0, Action? onStop = null)
    {
        if (clip == null)
            return;
        if (bgmEmitter.IsFadingOut)
            bgmEmitter.Stop();
        if (!bgmEmitter.IsBusy)
            bgmEmitter.Play(clip, volume, loop, pitch, ignoreListenerPause, fadeTime, onStop);
    }

    public void PlayBGM(SoundSO sound, Action? onStop = null) =>
        PlayBGM(sound.clip, sound.volume, sound.loop, sound.DrawPitch(), sound.ignoreListenerPause, sound.fadeTime, onStop);

    public void PlayBGMInCacheAudioClip(string address, float volume = 1, bool loop = false, float pitch = 1, bool ignoreListenerPause = false,
        float fadeTime = 0, Action? onStop = null) =>
        PlayBGM(Cached(address), volume, loop, pitch, ignoreListenerPause, fadeTime, onStop);

    public void PlayBGMInCacheSoundSO(string address, Action? onStop = null) => PlayBGM(CachedSoundSO(address), onStop);

    /// <summary>Loads the clip in the background, and then plays it.</summary>
    public void PlayBGM(string address, float volume = 1, bool loop = false, float pitch = 1, bool ignoreListenerPause = false,
        float fadeTime = 0, Action? onStop = null)
    {
        Run(LoadAndPlay());

        async Flow LoadAndPlay() => PlayBGM(await Load(address), volume, loop, pitch, ignoreListenerPause, fadeTime, onStop);
    }

    public void PlayBGM(AssetReferenceAudioClip reference, float volume = 1, bool loop = false, float pitch = 1, bool ignoreListenerPause = false,
        float fadeTime = 0, Action? onStop = null) =>
        PlayBGM(reference.RuntimeKey, volume, loop, pitch, ignoreListenerPause, fadeTime, onStop);

    public void StopBGM(float fadeTime = 0) => bgmEmitter.Stop(fadeTime);

    /// <summary>False if that play is over, or never was.</summary>
    public bool Stop(string? guid)
    {
        var playing = guid == null ? null : Array.Find(emitters, emitter => emitter.GUID == guid);
        playing?.Stop();
        return playing != null;
    }

    public void StopAll(bool includeBGM = true)
    {
        if (includeBGM)
            StopBGM();
        foreach (var emitter in emitters)
            emitter.Stop();
    }

    public void PauseSound() => Stage.Mixer.IsPaused = true;

    public void UnpauseSound() => Stage.Mixer.IsPaused = false;

    protected override void OnDestroyed() => StopAll();

    private static Flow<SoundClip?> Load(string address) => ContentBundleModule.ContentBundleManager.I.LoadAsset<SoundClip>(address);

    private IEnumerable<string?> PlaysOf(SoundClip clip) => emitters.Where(emitter => emitter.Clip == clip).Select(emitter => emitter.GUID);
}
