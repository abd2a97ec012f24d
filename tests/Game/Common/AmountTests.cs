namespace Tests;

public sealed class AmountTests : StageTest
{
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
    public void The_short_form_cuts_and_never_rounds(string amount, int decimals, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertToShortNumber(amount, decimals));

    [Fact]
    public void Each_group_has_its_short_suffix() => Assert.Equal(
        "1 1K 1M 1B 1T 1Qa 1Qi 1Sx 1Sp 1O 1N 1D 1Ud 1Dd 1Td 1Qad 1Qid 1Sxd 1Spd 1Od 1Nd 1V",
        string.Join(' ', Enumerable.Range(0, 22).Select(group => LargeNumberMath.Pow(1000, group).ToShortNumber())));

    [Theory]
    [InlineData("999", "999")]
    [InlineData("1500", "1.5 Thousand")]
    [InlineData("1e18", "1 Qintillion")]
    [InlineData("1e63", "1 Vigintillion")]
    [InlineData("1e93", "1 Trigintillion")]
    [InlineData("1e123", "1 Quadragintillion")]
    [InlineData("1e126", "1 42")]
    public void Long_names_go_on_beyond_the_short_ones(string amount, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertToShortNumber(amount, 1, longSuffix: true));

    [Theory]
    [InlineData("", "")]
    [InlineData("123", "123")]
    [InlineData("1234567", "1,234,567")]
    [InlineData("-123456", "-123,456")]
    [InlineData("1234.5678", "1,234.5678")]
    public void Commas_stand_only_between_whole_digits(string plain, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertFormatWithComma(plain));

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
    public void The_mixed_form_stays_below_its_limit(string amount, int limit, string text) =>
        Assert.Equal(text, LargeNumberUtils.ConvertFormatWithShortNumberComma(amount, limit));

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(40, 32)]
    [InlineData(48, 64)]
    public void The_closest_power_of_two(long value, long power) => Assert.Equal(power, LargeNumberMath.ClosestPowerOfTwo(value));

    [Fact]
    public void Bounds_may_come_in_either_order()
    {
        Assert.Equal(5, LargeNumberMath.Clamp(2, 10, 5));
        Assert.Equal(0.2f, LargeNumberMath.InverseLerp(10, 0, 2));
        Assert.Equal(0, LargeNumberMath.InverseLerp(0, new("1e40"), 2));
    }

    [Fact]
    public void A_count_in_real_time_waits_its_delay_and_ends_on_the_exact_amount_while_the_game_is_paused()
    {
        const string End = "123456789012345678901234567891";
        List<string> shown = [];
        Stage.GameTime.Speed = 0;
        Stage.Run(LargeNumberUtils.RunTweenLargeNumberIgnoresTimeScale("0", End, 1, 0.8f, shown.Add, () => shown.Add("done"), formatComma: false));
        Pass(0.7f);
        Assert.Empty(shown);
        Pass(1.2f);
        Assert.Equal(["0", End, "done"], [shown[0], shown[^2], shown[^1]]);
        Assert.InRange(shown.Count, 60, 64);
    }

    [Theory]
    [InlineData(EaseKind.InCubic, 125)]
    [InlineData(EaseKind.OutQuad, 750)]
    public void A_count_follows_its_kind_of_ease(EaseKind kind, int halfWay)
    {
        string shown = "";
        Stage.Run(LargeNumberUtils.Tween(0, 1000, 1, 0, text => shown = text, ease: kind));
        Pass(0.5f);
        Assert.InRange(int.Parse(shown), halfWay - 1, halfWay + 1);
    }

    [Fact]
    public void A_count_with_an_unsupported_ease_shows_nothing_and_never_calls_back()
    {
        List<string> shown = [];
        Stage.Run(LargeNumberUtils.Tween(0, 1000, 1, 0, shown.Add, () => shown.Add("done"), ease: EaseKind.InSine));
        Pass(1.1f);
        AssertFailed("Unsupported easing type");
        Assert.Empty(shown);
    }

    [Fact]
    public void A_count_that_ends_with_its_view_tells_no_more()
    {
        List<string> shown = [];
        var view = Show(new Node());
        view.Run(LargeNumberUtils.Tween(0, 6000, 1, 0, shown.Add, () => shown.Add("done")));
        Pass(0.5f);
        view.Destroy();
        Pass(1);
        Assert.Equal("3,000", shown[^1]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_running_number_makes_no_garbage(bool inSprites)
    {
        var font = new SpriteFont(10, 10, new Dictionary<char, SpriteGlyph>());
        var digits = Show<Writing>(inSprites ? new SpriteText(font) : new Label(TextStyle.Outlined(40)));
        digits.Run(digits.Count(0, 1_000_000_000_000_000, digits.RealSeconds(10), AmountFormat.Mixed(11)));
        Pass(1.5f); // until every character has been seen
        long before = GC.GetAllocatedBytesForCurrentThread();
        Pass(1);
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
    public void Eases_agree_for_floats_and_amounts_at_their_ends_and_middle(EaseKind kind, float middle)
    {
        float[] times = [0, 1, 2], values = [100, 100 + middle, 1100];
        Assert.Equal(values, times.Select(time => TweeningFunctions.Tween(kind, 100f, 1100f, 2, time)));
        Assert.Equal(values, times.Select(time => (float)TweeningFunctions.Tween(kind, new LargeNumber(100), 1100, 2, time)));
    }

    [Fact]
    public void Only_amounts_ease_in_a_circle_and_nothing_along_a_sine()
    {
        Assert.Equal(200, (double)TweeningFunctions.EaseInCirc(0, 1000, 1, 0.6f), 0.01);
        foreach (var kind in (EaseKind[])[EaseKind.Unset, EaseKind.InSine, EaseKind.InCirc])
            Assert.Equal("Unsupported easing type", Assert.Throws<ArgumentException>(() => TweeningFunctions.Tween(kind, 0f, 1f, 1, 0)).Message);
    }
}
