using System.Runtime.InteropServices;

namespace Benchmarks;

internal sealed class SoundBenchmark : IBenchmark
{
    private const int Voices = 64, BlockFrames = 512;

    public void Measure(Table table)
    {
        using var game = new Headless();
        var mixer = game.Stage.Mixer;
        short[] noise = new short[3 * Mixer.SampleRate * 2];
        new Random(1).NextBytes(MemoryMarshal.AsBytes(noise.AsSpan()));
        var clip = new SoundClip(noise, channels: 2, Mixer.SampleRate);
        for (int i = 0; i < Voices; i++)
            mixer.Play(new(clip, mixer.Effects) { Loops = true, Volume = 0.02f, Pitch = 0.5f + (float)i / Voices });
        table.Row($"A frame with {Voices} voices and no speaker", Table.Measure(1000, () => game.Stage.Step(Headless.Frame)));

        mixer.HasSpeaker = true;
        float[] block = new float[2 * BlockFrames];
        var cost = Table.Measure(100, () => mixer.Mix(block));
        table.Row($"Mixing {1000.0 * BlockFrames / Mixer.SampleRate:0.0} ms of sound from {Voices} voices, each at its own pitch", cost);
    }
}
