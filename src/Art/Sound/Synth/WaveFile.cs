using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Art.Sound;

internal static class WaveFile
{
    public const int BytesPerSecond = Stereo.Rate * FrameSize;

    private const short Pcm = 1, Channels = 2, Bits = 16, FrameSize = Channels * Bits / 8;
    private const int HeaderSize = 44, FormatSize = 16;

    [MethodImpl(Hot.Loop)]
    public static byte[] Of(Stereo sound)
    {
        byte[] wave = new byte[HeaderSize + sound.Length * FrameSize];
        WriteHeader(wave);
        var samples = MemoryMarshal.Cast<byte, short>(wave.AsSpan(HeaderSize));
        Span<float> left = sound.Left, right = sound.Right;
        for (int i = 0; i < sound.Length; i++)
            (samples[2 * i], samples[2 * i + 1]) = (ToWhole(left[i]), ToWhole(right[i]));
        return wave;
    }

    [MethodImpl(Hot.Inline)]
    private static short ToWhole(float sample) =>
        (short)float.ConvertToIntegerNative<int>(MathF.Round(float.ClampNative(sample, -1, 1) * short.MaxValue));

    private static void WriteHeader(byte[] wave)
    {
        using var file = new BinaryWriter(new MemoryStream(wave));
        file.Write("RIFF"u8);
        file.Write(wave.Length - 8);
        file.Write("WAVEfmt "u8);
        file.Write(FormatSize);
        file.Write(Pcm);
        file.Write(Channels);
        file.Write(Stereo.Rate);
        file.Write(BytesPerSecond);
        file.Write(FrameSize);
        file.Write(Bits);
        file.Write("data"u8);
        file.Write(wave.Length - HeaderSize);
    }
}
