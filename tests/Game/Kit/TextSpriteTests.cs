using SkiaSharp;
using Slot.TS;
using static Slot.TS.TextSprite.TextAlignment;

namespace Slot.Tests.Kit;

public sealed class TextSpriteTests : StageTest
{
    private readonly TextSprite box = new() { Size = new(100, 200), size = 100 };

    public TextSpriteTests()
    {
        using var digit = SKSurface.Create(new SKImageInfo(40, 50));
        digit.Canvas.Clear(SKColors.White);
        var sprite = new Sprite(digit.Snapshot());
        box.TextReferences.AddRange("0123456789,".Select(character => new TextSprite.TextReference { text = $"{character}", sprite = sprite }));
        Headless.Resize(1920, 1080);
        Show(box);
    }

    [Theory]
    [InlineData(UpLeft, -50, 100, -50)]
    [InlineData(DownRight, -70, 0, 10)]
    [InlineData(MiddleCenter, -60, 50, -20)]
    public void AlignedText_WrapsAfterGlyphThatCrossesEdge(TextSprite.TextAlignment alignment, int left, int top, int secondLeft)
    {
        box.text = "8888";
        box.textAlignment = alignment;

        Assert.Equal([], WhitePixelsAt(top + 2));
        Assert.Equal(Enumerable.Range(left, 120), WhitePixelsAt(top - 2));
        Assert.Equal(Enumerable.Range(secondLeft, 40), WhitePixelsAt(top - 52));
    }

    [Fact]
    public void MissingGlyph_IsReportedAndLeavesGap()
    {
        box.text = "1.5";

        Assert.Equal([.. Enumerable.Range(-50, 40), .. Enumerable.Range(10, 40)], WhitePixelsAt(75));
        Assert.Contains(Headless.LoggedLines, line => line.ToString()!.Contains("TextReference not found for .", StringComparison.Ordinal));
        AssertSingleFailure("A sprite font has no '.'");
    }

    [Theory]
    [InlineData("", 72)]
    [InlineData("8", 72)]
    [InlineData("8888", 50)]
    [InlineData("88888888888888888888", 18)]
    public void AutoSize_FillsWidthWithinLimits(string text, float size)
    {
        box.autoSize = true;
        box.spacing = 10;
        box.SetTextManual(text);
        Assert.Equal(size, box.size);
    }

    [Fact]
    public void FitLayout_FitsBoxToTextSpacingAndFontSize()
    {
        box.fitLayout = true;
        box.spacing = 10;
        box.SetTextManual("8888");
        Assert.Equal(new(190, 50), box.Size);
        box.SetTextManual("8");
        Assert.Equal(new(40, 50), box.Size);
        box.size = 50;
        Assert.Equal(new(20, 25), box.Size);
        box.maxSize = 200;
        box.autoSize = true;
        Assert.Equal(new(80, 100), box.Size);
    }

    [Fact]
    public void CountUp_AllocatesNothing()
    {
        box.autoSize = true;
        Stage.Run(box.Count(1_000_000, 9_000_000, box.RealSeconds(3)));
        Advance(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Advance(1);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>Returns the x of each white pixel in the row at y. Both count from the middle of the screen, and only digits are white.</summary>
    private int[] WhitePixelsAt(int y)
    {
        Advance(Headless.Frame);
        using var picture = Headless.TakeScreenshot();
        using var pixels = SKBitmap.FromImage(picture);
        return [.. Enumerable.Range(-200, 400).Where(x => pixels.GetPixel(960 + x, 540 - y) == SKColors.White)];
    }
}
