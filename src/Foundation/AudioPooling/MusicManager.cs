namespace AudioSystem;

/// <summary>Plays a playlist of music once, with a cross-fade whenever the track changes. The game does not use this class.</summary>
public class MusicManager : PersistentSingleton<MusicManager>
{
    private const float CrossFadeSeconds = 1;

    private readonly Queue<SoundClip> playlist = [];
    private Voice? current, previous;
    private Flow? fading;

    public List<SoundClip> initialPlaylist { get; init; } = [];

    /// <summary>The mixer group of the music, or null for the stage's music group.</summary>
    public MixerGroup? musicMixerGroup { get; init; }

    public void AddToPlaylist(SoundClip clip)
    {
        playlist.Enqueue(clip);
        if (current == null)
            PlayNextTrack();
    }

    public void Clear() => playlist.Clear();

    public void PlayNextTrack()
    {
        if (playlist.TryDequeue(out var next))
            Play(next);
    }

    /// <summary>Cross-fades to a track. If this track is already playing, it simply goes on.</summary>
    public void Play(SoundClip clip)
    {
        if (current is { IsPlaying: true } && current.Clip == clip)
            return;
        previous?.Stop();
        previous = current;
        current = Stage.Mixer.Play(new(clip, musicMixerGroup ?? Stage.Mixer.Music) { Volume = 0 });
        Restart(ref fading, () => CrossFade(previous, current));
    }

    protected override void OnStarted() => initialPlaylist.ForEach(AddToPlaylist);

    protected override void OnUpdate()
    {
        if (current is { IsPlaying: false })
            PlayNextTrack();
    }

    protected override void OnDestroyed()
    {
        previous?.Stop();
        current?.Stop();
    }

    private async Flow CrossFade(Voice? from, Voice to)
    {
        await GameSeconds(CrossFadeSeconds).Animate(Mix, AudioExtensions.ToLogarithmicFraction);
        from?.Stop();

        void Mix(float progress)
        {
            from?.Volume = 1 - progress;
            to.Volume = progress;
        }
    }
}
