using AudioSystem;

namespace Tests;

public sealed class PooledAudioTests : StageTest
{
    [Fact]
    public void The_oldest_frequent_sound_gives_way_and_ended_ones_come_back()
    {
        var manager = Show(new AudioSystem.SoundManager { maxSoundInstances = 2 });
        SoundClip[] clips = [Seconds(1), Seconds(1), Seconds(1)];
        foreach (var clip in clips)
            manager.CreateSoundBuilder().Play(new() { clip = clip, frequentSound = true });
        Assert.Equal(clips[1..], Stage.Mixer.Voices.Select(voice => voice.Clip));
        Pass(1.1f);
        Assert.Empty(manager.FrequentSoundEmitters);
        Assert.Equal([false, false], Stage.FindAll<AudioSystem.SoundEmitter>().Select(emitter => emitter.Active));
    }

    [Fact]
    public void Tracks_fade_in_and_follow_each_other()
    {
        SoundClip first = Seconds(2), second = Seconds(9);
        MusicManager.Instance.AddToPlaylist(first);
        MusicManager.Instance.AddToPlaylist(second);
        Pass(0.5f);
        Assert.Equal(MathF.Log10(5.5f), Assert.Single(Stage.Mixer.Voices).Volume, 0.01);
        Pass(3);
        var playing = Assert.Single(Stage.Mixer.Voices);
        Assert.Equal((second, 1f), (playing.Clip, playing.Volume));
    }

    private static SoundClip Seconds(int seconds) => new(new short[seconds * 100], channels: 1, rate: 100);
}
