/*
 * Plays silent clips through the pooled sound manager and the music playlist, then checks which
 * voices the mixer holds as time passes.
 */
using AudioSystem;

namespace Slot.Tests.Foundation;

public sealed class PooledAudioTests : StageTest
{
    [Fact]
    public void FrequentSoundBeyondLimit_StopsOldestOne()
    {
        var manager = Show(new AudioSystem.SoundManager { maxSoundInstances = 2 });
        SoundClip[] clips = [Seconds(1), Seconds(1), Seconds(1)];
        foreach (var clip in clips)
            manager.CreateSoundBuilder().Play(new() { clip = clip, frequentSound = true });
        // The third sound exceeds the limit of 2, so the first is stopped.
        Assert.Equal(clips[1..], Stage.Mixer.Voices.Select(voice => voice.Clip));
        Advance(1.1f);
        Assert.Empty(manager.FrequentSoundEmitters);
        // Two inactive emitters remain for three sounds, so one was reused.
        Assert.Equal([false, false], Stage.FindAll<AudioSystem.SoundEmitter>().Select(emitter => emitter.Active));
    }

    [Fact]
    public void Playlist_FadesInTracksOneAfterAnother()
    {
        SoundClip first = Seconds(2), second = Seconds(9);
        MusicManager.Instance.AddToPlaylist(first);
        MusicManager.Instance.AddToPlaylist(second);
        Advance(0.5f);
        // Halfway through a one-second fade, the volume is log10(1 + 9 * 0.5), about 0.74.
        Assert.Equal(MathF.Log10(5.5f), Assert.Single(Stage.Mixer.Voices).Volume, 0.01);
        // At 3.5 s the two-second track is over and the second has finished fading in.
        Advance(3);
        var playing = Assert.Single(Stage.Mixer.Voices);
        Assert.Equal((second, 1f), (playing.Clip, playing.Volume));
    }

    /// <summary>
    /// At 100 samples per second, the array length sets the duration.
    /// </summary>
    private static SoundClip Seconds(int seconds) => new(new short[seconds * 100], channels: 1, rate: 100);
}
