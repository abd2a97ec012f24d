using Packing;

namespace Art.Tests;

public sealed class PackingTests
{
    private static readonly Dictionary<string, Func<int, int>> Signals = new()
    {
        ["silence"] = _ => 0,
        ["tone"] = i => (int)(20_000 * Math.Sin(i / 2 * 0.05)),
        ["noise"] = i => new Random(i).Next(),
        ["extremes"] = i => i / 2 % 2 == 0 ? short.MinValue : short.MaxValue,
        ["clicks"] = i => i % 700 == 0 ? short.MinValue : 0,
    };

    [Theory]
    [InlineData("silence", 0, 2, 1)]
    [InlineData("silence", 5000, 1, 0.1)]
    [InlineData("tone", 5000, 2, 0.3)]
    [InlineData("tone", 2, 2, 1)]
    [InlineData("noise", 5001, 1, 1.1)]
    [InlineData("extremes", 1024, 2, 1.1)]
    [InlineData("clicks", 5000, 2, 0.7)]
    public void PackAndUnpack_RestoresEverySample(string signal, int count, int channels, double largestShare)
    {
        const int Header = 16;
        short[] samples = [.. Enumerable.Range(0, count).Select(i => (short)Signals[signal](i))];

        byte[] packed = PackedSound.Pack(new(samples, channels, SampleRate: 44_100));
        var back = PackedSound.Unpack(packed);

        Assert.Equal(samples, back.Samples);
        Assert.Equal((channels, 44_100), (back.Channels, back.SampleRate));
        Assert.InRange(packed.Length, 0, Header + largestShare * count * sizeof(short));
        Assert.Throws<InvalidDataException>(() => PackedSound.Unpack(packed.AsSpan(0, packed.Length / 2)));
    }
}
