using SkiaSharp;

namespace Engine.Tests;

public sealed class TextTests : PictureTest
{
    private static readonly TextStyle Style = new(Fonts.SemiBold, 40, SKColors.White) { LineSpacing = 1 };

    /// <summary>A font with a narrow red "1" and a wide green "8". Their blue edges are drawn first, and overlap the next digit.</summary>
    private static readonly SpriteFont Digits = new(size: 50, capHeight: 40, new Dictionary<char, SpriteGlyph>
    {
        ['1'] = Glyph(20, SKColors.Red), ['8'] = Glyph(40, SKColors.Lime),
    });

    [Fact]
    public void TextWidth_RespectsKerningAndTabularDigits()
    {
        Assert.True(WidthOf("AV") < WidthOf("A") + WidthOf("V") - 1);
        Assert.True(WidthOf("111") < WidthOf("888"));
        Assert.Equal(new Label(Style with { TabularDigits = true }, "888").Size, new Label(Style with { TabularDigits = true }, "111").Size);
    }

    [Fact]
    public void ChangingNumber_IsShownInSameBoundsAsAtRest()
    {
        var label = Show(new Label(TextStyle.Outlined(48) with { TabularDigits = true }));
        label.SetText("1");
        Advance(Headless.Frame);
        label.SetText("1 234 567");
        var running = Capture().PaintedBounds;
        Advance(1);
        var resting = Capture().PaintedBounds;
        Assert.All([running.Left - resting.Left, running.Top - resting.Top, running.Right - resting.Right], gap => Assert.InRange(gap, -2, 2));
        label.SetText("7 654 321");
        Assert.Equal("7 654 321", label.Text);
    }

    [Theory]
    [InlineData(TextAlign.Left, 760)]
    [InlineData(TextAlign.Centre, 960)]
    [InlineData(TextAlign.Right, 1160)]
    public void SizedLabel_AlignsTextAndShrinksItToFit(TextAlign align, int edge)
    {
        var label = Show(new Label(Style, "HHH") { Size = new(400, 100), Align = align });
        var painted = Capture().PaintedBounds;
        Assert.InRange(painted.Left + painted.Width * (int)align / 2, edge - 4, edge + 4);
        Assert.InRange(painted.MidY, 539, 541);
        label.Text = new('H', 40);
        Assert.InRange(Capture().PaintedBounds.Width, 394, 400);
    }

    [Theory]
    [InlineData("aaa aaa aaa aaa", "aaa aaa aaa", "aaa aaa", 2)] // two lines of two words, not one of three and one of one
    [InlineData("aaa\n\naaa aaa", "aaa aaa aaa", "aaa aaa", 3)]
    [InlineData("a aaaaaaaa a", "aaaa", "aaaaaaaa", 3)] // a long word is not cut: the whole text shrinks
    [InlineData("", "aaa", "", 1)]
    public void WrappedText_BalancesLinesWithoutCuttingWords(string text, string room, string longestLine, int lines)
    {
        var label = new Label(Style, text) { Wraps = true, MaxWidth = WidthOf(room) + 1 };
        Assert.Equal(WidthOf(longestLine), label.PreferredSize.X, tolerance: 0.1);
        Assert.Equal(lines * Style.Size, label.PreferredSize.Y);
        Assert.True(label.Size.X <= label.MaxWidth + 0.01f);
    }

    [Fact]
    public void TextAboveMaxHeight_ShrinksAndStillFillsWidth()
    {
        var label = new Label(Style, string.Join(' ', Enumerable.Repeat("word", 60))) { Wraps = true, MaxWidth = 400, MaxHeight = 120 };
        Assert.InRange(label.Size.X, 330, 400.01);
        Assert.InRange(label.Size.Y, 90, 120.01);
        Show(label);
        var painted = Capture().PaintedBounds;
        label.MaxWidth = float.PositiveInfinity;
        label.MaxHeight = float.PositiveInfinity;
        label.Size = new(400, 120);
        Assert.InRange(Capture().PaintedBounds.Height, painted.Height - 1, painted.Height + 1);
    }

    [Theory]
    [InlineData("<color=#ff0000>H</color>", 0xFFFF0000)]
    [InlineData("<color=#00ff00ff><color=red></color>H", 0xFF00FF00)]
    [InlineData("<color=blue></color></color></size></b>H", 0xFFFFFFFF)]
    [InlineData("<color=nonsense><size=-3>H", 0xFFFFFFFF)]
    [InlineData("<sprite name=\"coin\">", 0xFFFFFF00)]
    public void RichTextTags_DetermineColour(string text, uint colour)
    {
        Show(new Label(Style, text) { IsRich = true, Pictures = new Dictionary<string, Sprite> { ["coin"] = Plain(SKColors.Yellow) } });
        Assert.Equal(colour, Capture().Pixels.MaxBy(pixel => pixel.Red + pixel.Green + pixel.Blue));
    }

    [Fact]
    public void Tags_ApplyOnlyInRichTextAndOnlyIfKnown()
    {
        Assert.Equal(new Label(Style, "Hi").Size * 2, Rich("<size=200%>Hi</size>").Size);
        Assert.Equal(new Label(Style with { Face = Fonts.Bold }, "Hi\nHo").Size, Rich("<b>Hi<br>Ho</b>").Size);
        Assert.Equal(WidthOf("1 < 2 <i>"), Rich("1 < 2 <i>").Size.X);
        Assert.True(WidthOf("<b>Hi</b>") > WidthOf("Hi") * 3);

        static Label Rich(string text) => new(Style, text) { IsRich = true };
    }

    [Fact]
    public void CaretIndex_ReachesEveryCharacterButNeverSplitsOne()
    {
        var label = new Label(Style, "fi \U0001F600 To ");
        int[] places = [0, 1, 2, 3, 5, 6, 7, 8, 9];
        Assert.Equal(places, places.Select(index => label.IndexAt(label.OffsetOf(index) + 1)));
        Assert.Equal(places, Enumerable.Range(-50, 400).Select(x => label.IndexAt(x)).Distinct());
    }

    [Fact]
    public void SpriteDigits_HaveEqualWidthAndOutlinesBehindAllFaces()
    {
        var number = Show(new SpriteText(Digits, "88"));
        var size = number.Size;
        number.SetText("81");
        var photo = Capture();
        Assert.Equal((size, "81"), (number.Size, number.Text));
        Assert.Equal([SKColors.Lime, SKColors.Blue, SKColors.Red, SKColors.Black], [photo[-2, 18], photo[5, 0], photo[20, -18], photo[20, 22]]);
    }

    [Fact]
    public void SpriteDigits_ShrinkToFitAndReportMissingGlyph()
    {
        var number = Show(new SpriteText(Digits, new string('8', 40)) { MaxWidth = 500, Spacing = 10 });
        Assert.InRange(Capture().PaintedBounds.Width, 450, 515);
        number.Text = "8K";
        Assert.Contains(SKColors.Magenta, Capture().Pixels);
        AssertSingleFailure("A sprite font has no 'K'");
    }

    private static float WidthOf(string text) => new Label(Style, text).Size.X;

    private static SpriteGlyph Glyph(int width, SKColor face) => new(width,
    [
        new(Sprite.Paint(width + 40, 40, canvas => canvas.Clear(SKColors.Blue)), new(-20, -40)),
        new(Sprite.Paint(width, 40, canvas => canvas.Clear(face)), new(0, -40)),
    ]);
}
