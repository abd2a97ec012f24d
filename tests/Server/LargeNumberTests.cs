using System.Numerics;
using System.Text.Json;

namespace Server.Tests;

public class LargeNumberTests
{
    [Theory]
    [InlineData("", "0", "0", 1)]
    [InlineData("-0.5", "0", "-0.5", 1)]
    [InlineData("-001234.250", "-1234", "-1234.25", 4)]
    [InlineData("1.5E+3", "1500", "1500", 4)]
    [InlineData("1e-30", "0", "0", 1)]
    [InlineData("1234567890123456789012345678901234567890.1", "1234567890123456789012345678901234567890", null, 40)]
    public void ValidText_IsParsedAndFormatted(string text, string digits, string? exact, int count)
    {
        var number = new LargeNumber(text);
        Assert.Equal((digits, exact ?? text, count), (number.ToString(), number.ToExactString(), number.DigitCount));
        Assert.Equal(number, JsonSerializer.Deserialize<LargeNumber>(JsonSerializer.Serialize(number)));
    }

    [Fact]
    public void MalformedOrHugeText_FailsToParse() =>
        Assert.All(["-", ".", "1,000", "1.2.3", "e5", "NaN", "1e999", new string('9', 201)], text => Assert.False(LargeNumber.TryParse(text, out _)));

    [Fact]
    public void Arithmetic_MatchesBigInteger()
    {
        var random = new Random(1);
        BigInteger Any() => (random.Next(2) * 2 - 1) * (BigInteger.One + random.NextInt64() >> random.Next(62) | 1) << random.Next(70);
        static LargeNumber Large(BigInteger value) => new(value.ToString());

        for (int i = 0; i < 5000; i++)
        {
            var (a, b) = (Any(), Any());
            Assert.Equal(Large(a + b), Large(a) + Large(b));
            Assert.Equal(Large(a - b), Large(a) - Large(b));
            Assert.Equal(Large(a * b), Large(a) * Large(b));
            Assert.Equal(Large(a / b), (Large(a) / Large(b)).Whole);
            Assert.Equal(a < b, Large(a) < Large(b));
        }
    }

    [Fact]
    public void Interpolation_AllocatesNoMemory()
    {
        static int Step(LargeNumber from, LargeNumber to) => (from + (to - from) * 0.7f).DigitCount;
        Step(1, 2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Step(10_000_000, 5_000_000_000_000);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(70, new LargeNumber(100) * 0.7f);
    }
}
