/*
 * Pins down how large amounts are turned into text, how they count up on screen, and the
 * arithmetic and easing beneath both. The formatting and arithmetic tests are plain calls with
 * expected results. The counting tests start a flow on the stage or on a view, move time forward
 * with Advance, and then look at the texts the flow has handed to a callback or a text node.
 * Nothing is shown until time advances, so the order of Run, Advance and Assert matters.
 */
namespace Slot.Tests.Common;

public sealed class AmountTests : StageTest
{
    /// <summary>
    /// Digits are cut, not rounded: 999999 stays 999.9K instead of becoming 1000K, and 1.05M with
    /// one decimal loses its trailing zero and reads 1M. 1e66 is 1000 to the power 22, one past the
    /// last suffix, so only the 1 is left.
    /// </summary>
    [Theory]
    [InlineData("0", 1, "0")]
    [InlineData("999.9", 1, "999")]
    [InlineData("1000", 2, "1K")]
    [InlineData("1234", 1, "1.2K")]
    [InlineData("1234", 2, "1.23K")]
    [InlineData("1234", 3, "1K")]
    [InlineData("12345", 0, "12K")]
    [InlineData("999999", 1, "999.9K")]
    [InlineData("1050000", 1, "1M")]
    [InlineData("1050000", 2, "1.05M")]
    [InlineData("1999999", 1, "1.9M")]
    [InlineData("1234567", 3, "1.234M")]
    [InlineData("123456789012345", 1, "123.4T")]
    [InlineData("-1500", 1, "1.5K")]
    [InlineData("1e66", 1, "1")]
    public void ShortFormat_TruncatesAndOmitsSignAndUnknownSuffix(string amount, int decimals, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertToShortNumber(amount, decimals));

    /// <summary>
    /// The list position is the power of a thousand, so 1V at position 21 stands for 1e63. A suffix
    /// that is missing or swapped shifts the joined text.
    /// </summary>
    [Fact]
    public void EachPowerOfThousand_HasOwnShortSuffix() => Assert.Equal(
        "1 1K 1M 1B 1T 1Qa 1Qi 1Sx 1Sp 1O 1N 1D 1Ud 1Dd 1Td 1Qad 1Qid 1Sxd 1Spd 1Od 1Nd 1V",
        string.Join(' ', Enumerable.Range(0, 22).Select(group => LargeNumberMath.Pow(1000, group).ToShortNumber())));

    /// <summary>
    /// 1e126 is 1000 to the power 42, the first power without a name, so the power itself is
    /// printed instead.
    /// </summary>
    [Theory]
    [InlineData("999", "999")]
    [InlineData("1500", "1.5 Thousand")]
    [InlineData("1e18", "1 Qintillion")]
    [InlineData("1e63", "1 Vigintillion")]
    [InlineData("1e93", "1 Trigintillion")]
    [InlineData("1e123", "1 Quadragintillion")]
    [InlineData("1e126", "1 42")]
    public void LongFormat_SpellsOutPowersOfThousandBelow1e126(string amount, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertToShortNumber(amount, 1, longSuffix: true));

    /// <summary>
    /// The sign does not count as a digit, so -123456 gets no comma straight after the minus, and
    /// digits behind the point stay as they are.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("123", "123")]
    [InlineData("1234567", "1,234,567")]
    [InlineData("-123456", "-123,456")]
    [InlineData("1234.5678", "1,234.5678")]
    public void CommaFormat_GroupsOnlyIntegerDigits(string plain, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertFormatWithComma(plain));

    /// <summary>
    /// The amount is divided by a thousand until it has fewer digits than the limit. With limit 10,
    /// 1e12 is still ten digits long in K, so it moves on to 1,000,000M. An amount below a thousand
    /// that reaches the limit becomes 0K.
    /// </summary>
    [Theory]
    [InlineData("0", 11, "0")]
    [InlineData("1234567890", 11, "1,234,567,890")]
    [InlineData("12345678901", 11, "12,345,678K")]
    [InlineData("-12345678901", 11, "-12,345,678K")]
    [InlineData("1e12", 11, "1,000,000,000K")]
    [InlineData("1e20", 11, "100,000,000T")]
    [InlineData("1e12", 10, "1,000,000M")]
    [InlineData("123456789012345678", 13, "123,456,789,012M")]
    [InlineData("999", 0, "0K")]
    [InlineData("999", 3, "0K")]
    public void MixedFormat_ShortensAmountThatReachesDigitLimit(string amount, int limit, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertFormatWithShortNumberComma(amount, limit));

    /// <summary>
    /// 40 is nearer to 32 than to 64, while 48 lies exactly between them and goes up. Zero gives 1,
    /// the smallest result.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(40, 32)]
    [InlineData(48, 64)]
    public void ClosestPowerOfTwo_IsPositiveAndRoundsTiesUp(long value, long power) => Assert.Equal(power, LargeNumberMath.ClosestPowerOfTwo(value));

    [Fact]
    public void SwappedBounds_GiveSameClampAndInverseLerp()
    {
        // The bounds are given as 10 and 5, so 2 is raised to the lower one, 5.
        Assert.Equal(5, LargeNumberMath.Clamp(2, 10, 5));
        // Measured from 10 down to 0 the result would be 0.8; it is 0.2 because the bounds are put
        // in order first.
        Assert.Equal(0.2f, LargeNumberMath.InverseLerp(10, 0, 2));
        Assert.Equal(0, LargeNumberMath.InverseLerp(0, new("1e40"), 2));
    }

    [Fact]
    public void RealTimeCountDuringPause_EndsOnExactAmount()
    {
        // Thirty digits are more than a double can hold, so the count has to finish on the given
        // amount and not on an interpolated one.
        const string End = "123456789012345678901234567891";
        List<string> shown = [];
        Stage.GameTime.Speed = 0;
        Stage.Run(LargeNumberUtils.RunTweenLargeNumberIgnoresTimeScale("0", End, 1, 0.8f, shown.Add, () => shown.Add("done"), formatComma: false));
        // The count waits 0.8 seconds first, so nothing may be shown yet. The next step ends at
        // 1.9 seconds, just after the count is due to finish at 1.8.
        Advance(0.7f);
        Assert.Empty(shown);
        Advance(1.2f);
        Assert.Equal(["0", End, "done"], [shown[0], shown[^2], shown[^1]]);
        Assert.InRange(shown.Count, 60, 64);
    }

    /// <summary>
    /// Halfway, InCubic gives 0.5³ = 0.125 of the way and OutQuad 1 - 0.5² = 0.75. The margin of
    /// one allows for time moving in whole frames.
    /// </summary>
    [Theory]
    [InlineData(EaseKind.InCubic, 125)]
    [InlineData(EaseKind.OutQuad, 750)]
    public void CountWithEase_FollowsItsCurve(EaseKind kind, int expectedMiddle)
    {
        string shown = "";
        Stage.Run(LargeNumberUtils.Tween(0, 1000, 1, 0, text => shown = text, ease: kind));
        Advance(0.5f);
        Assert.InRange(int.Parse(shown), expectedMiddle - 1, expectedMiddle + 1);
    }

    [Fact]
    public void CountWithUnsupportedEase_ReportsErrorAndShowsNothing()
    {
        List<string> shown = [];
        Stage.Run(LargeNumberUtils.Tween(0, 1000, 1, 0, shown.Add, () => shown.Add("done"), ease: EaseKind.InSine));
        Advance(1.1f);
        AssertSingleFailure("Unsupported easing type");
        Assert.Empty(shown);
    }

    /// <summary>
    /// Half of 6000 has been reached when the view goes. Its flow ends with it, so neither a later
    /// text nor "done" follows.
    /// </summary>
    [Fact]
    public void CountOfDestroyedView_StopsWithoutCallback()
    {
        List<string> shown = [];
        var view = Show(new Node());
        view.Run(LargeNumberUtils.Tween(0, 6000, 1, 0, shown.Add, () => shown.Add("done")));
        Advance(0.5f);
        view.Destroy();
        Advance(1);
        Assert.Equal("3,000", shown[^1]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RunningCount_AllocatesNothing(bool isSpriteText)
    {
        var font = new SpriteFont(10, 10, new Dictionary<char, SpriteGlyph>());
        var digits = Show<Writing>(isSpriteText ? new SpriteText(font) : new Label(TextStyle.Outlined(40)));
        digits.Run(digits.Count(0, 1_000_000_000_000_000, digits.RealSeconds(10), AmountFormat.Mixed(11)));
        // The first stretch also lets the amount grow to the length it keeps while memory is
        // measured.
        Advance(1.5f); // until every character has been seen
        long before = GC.GetAllocatedBytesForCurrentThread();
        Advance(1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Matches(@"^\d{3},\d{3},\d{3}M$", digits.Text);
    }

    [Theory]
    [InlineData(EaseKind.Linear, 500)]
    [InlineData(EaseKind.InQuad, 250)]
    [InlineData(EaseKind.OutQuad, 750)]
    [InlineData(EaseKind.InCubic, 125)]
    [InlineData(EaseKind.OutQuart, 937.5)]
    [InlineData(EaseKind.InOutQuint, 500)]
    [InlineData(EaseKind.OutBounce, 765.625)]
    public void EachEase_GivesSameValuesForFloatsAndAmounts(EaseKind kind, float middle)
    {
        // The middle is the gain over the start value at half time; OutQuart gives 1 - 0.5⁴ =
        // 0.9375 of 1000.
        float[] times = [0, 1, 2], values = [100, 100 + middle, 1100];
        Assert.Equal(values, times.Select(time => TweeningFunctions.Tween(kind, 100f, 1100f, 2, time)));
        Assert.Equal(values, times.Select(time => (float)TweeningFunctions.Tween(kind, new LargeNumber(100), 1100, 2, time)));
    }

    [Fact]
    public void UnsupportedEase_ThrowsForFloats()
    {
        // The circular curve can be called directly, 1000 × (1 - √(1 - 0.6²)) = 200, although
        // Tween rejects its kind.
        Assert.Equal(200, (double)TweeningFunctions.EaseInCirc(0, 1000, 1, 0.6f), 0.01);
        foreach (var kind in (EaseKind[])[EaseKind.Unset, EaseKind.InSine, EaseKind.InCirc])
            Assert.Equal("Unsupported easing type", Assert.Throws<ArgumentException>(() => TweeningFunctions.Tween(kind, 0f, 1f, 1, 0)).Message);
    }
}
