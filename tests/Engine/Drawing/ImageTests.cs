/*
 * Shows images, backdrops and a faulty node on a stage without a window and checks the pixels of
 * screenshots. A Screenshot is indexed in canvas pixels from the centre with the y axis up,
 * whereas PaintedBounds and Pixels count from the upper left corner. The canvas is 1920 × 1080, so
 * its centre is at (960, 540), and what nothing covers stays black. The sprites have plain colours
 * in known places, so a few samples show how a picture was stretched, cropped or tinted.
 */
using SkiaSharp;

namespace Engine.Tests;

public sealed class ImageTests : PictureTest
{
    /// <summary>
    /// Lime is the full green (0, 255, 0), while SKColors.Green is only half as bright.
    /// </summary>
    private static readonly SKColor Red = SKColors.Red, Green = SKColors.Lime, Black = SKColors.Black;

    /// <summary>Creates a sprite with a green middle, a red border of 20 canvas pixels, and around that a blue overhang of 10.</summary>
    private static Sprite Bordered(Edges? frame, float density = 1) => new(Sprite.Paint((int)(120 * density), (int)(120 * density), canvas =>
    {
        // Lets the shapes below keep their canvas measures at any density.
        canvas.Scale(density);
        canvas.Clear(SKColors.Blue);
        canvas.DrawRect(10, 10, 100, 100, new() { Color = Red });
        canvas.DrawRect(30, 30, 60, 60, new() { Color = Green });
    }).Image)
    {
        // The overhang does not count towards the size: 120 - 2 × 10 = 100.
        Overhang = new(10), Frame = frame, Density = density,
    };

    [Theory]
    [InlineData(1, 600, 300, 20)]
    [InlineData(2, 600, 300, 20)]
    [InlineData(1, 600, 20, 10)] // too low for the corners, so they shrink in both directions
    public void ResizingFramedImage_KeepsBorderWidthIfItFits(float density, int width, int height, int border)
    {
        var image = Show(new Image(Bordered(new(20), density)));
        Assert.Equal(new(100), image.Size);
        // Lets a step pass at the old size, so that the first screenshot is taken right after a
        // change of size. It must show the same borders as the later one.
        Stage.Step(0);
        image.Size = new(width, height);
        using (var moving = Headless.TakeScreenshot())
            Check(new(SKBitmap.FromImage(moving), Stage));
        Check(Capture());

        void Check(Screenshot photo)
        {
            // The overhang is half as wide as the border and lies on both sides, so together they
            // add one border: 600 × 300 gives 620 × 320. At height 20, two corners of 20 need 40,
            // so all is halved: border 10, overhang 5, painted area 610 × 30.
            Assert.Equal(new SKSizeI(width + border, height + border), photo.PaintedBounds.Size);
            AssertNear(SKColors.Blue, photo[-width / 2 - 3, 0]);
            AssertNear(Red, photo[-width / 2 + border - 3, 0]);
            // In the low image the borders take up the whole height, so there is no green left to
            // check.
            if (height > border * 2)
                AssertNear(Green, photo[-width / 2 + border + 8, 0]);
        }
    }

    [Fact]
    public void FrameWithOnlySideBorders_ScalesTheirWidthWithHeight()
    {
        Show(new Image(Bordered(new(20, 0, 20, 0))) { Size = new(600, 200) });
        var photo = Capture();
        // The height is twice the sprite's 100, so the side borders grow from 20 to 40 and reach
        // from -300 to -260. Unscaled, they would end at -280 and -265 would be green.
        Assert.Equal((Red, Green), (photo[-265, 0], photo[-250, 0]));
    }

    /// <summary>Checks the quarters of an image, clockwise from the upper right one: # if it is shown, and a dot if not.</summary>
    [Theory]
    [InlineData(ImageFill.FromLeft, 0.5f, "..##")]
    [InlineData(ImageFill.FromRight, 0.5f, "##..")]
    [InlineData(ImageFill.FromBottom, 0.5f, ".##.")]
    [InlineData(ImageFill.FromTop, 0.5f, "#..#")]
    [InlineData(ImageFill.Clockwise, 0.75f, "###.")]
    [InlineData(ImageFill.CounterClockwise, 0.25f, "...#")]
    [InlineData(ImageFill.Clockwise, 0, "....")]
    [InlineData(ImageFill.Clockwise, 1.2f, "####")]
    public void PartialFill_ShowsOnlyFilledPart(ImageFill fill, float amount, string quarters)
    {
        Show(new Image(Bordered(new(20))) { Size = new(400, 200), Fill = fill, FillAmount = amount });
        var photo = Capture();
        // Samples close to the centre, in the order of the expected string: upper right, lower
        // right, lower left, upper left.
        SKColor[] seen = [photo[5, 5], photo[5, -5], photo[-5, -5], photo[-5, 5]];
        Assert.Equal(quarters, string.Concat(seen.Select(colour => colour == Black ? '.' : '#')));
    }

    [Theory]
    [InlineData(ImageFit.Stretch, 400, 200)]
    [InlineData(ImageFit.KeepAspect, 200, 200)]
    [InlineData(ImageFit.Cover, 400, 200)]
    public void FitMode_DeterminesPaintedArea(ImageFit fit, int width, int height)
    {
        Show(new Image(Plain(Red)) { Size = new(400, 200), Fit = fit });
        Assert.Equal(SKRectI.Create(960 - width / 2, 540 - height / 2, width, height), Capture().PaintedBounds);
    }

    [Fact]
    public void ShadeAndGrey_AffectChildrenUnlikeTint()
    {
        var parent = Show(new Image(Plain(SKColors.White)) { Tint = Red, Children = [new Image(Plain(SKColors.Yellow)) { X = 200 }] });
        Assert.Equal((Red, SKColors.Yellow), (Capture()[0, 0], Capture()[200, 0]));
        parent.Shade = SKColors.Cyan;
        // Shade multiplies each channel. Cyan has no red, so red turns black, and yellow keeps
        // only its green.
        Assert.Equal((Black, Green), (Capture()[0, 0], Capture()[200, 0]));
        parent.IsGrey = true;
        // The shade applies before the grey: full green has a luminance of 0.7152 × 255 = 182,
        // while yellow would give about 237.
        AssertNear(new(182, 182, 182), Capture()[200, 0]);
    }

    /// <summary>Checks fine stripes. If single pixels were picked from them, they would become black, white or bands instead of grey.</summary>
    [Fact]
    public void StronglyShrunkImage_AveragesPixels()
    {
        Show(new Image(Stripes()) { Size = new(70) });
        var photo = Capture();
        // 256 stripe pairs share 70 pixels, so each pixel covers more than three pairs and
        // averages to about half white.
        Assert.All(Enumerable.Range(-30, 60), x => AssertNear(SKColors.Gray, photo[x, 0], within: 12));
    }

    [Fact]
    public void ResizedWindow_ShowsImageAtOnceAndBetterCopyLater()
    {
        Show(new Image(Stripes()) { Size = new(70) });
        var finished = Capture().Pixels;
        // Without time for background work, the next screenshots must do with what is there at
        // once.
        Stage.TaskTimeout = default;
        Headless.Resize(960, 540);
        Assert.Equal(35, Capture().PaintedBounds.Height);
        Headless.Resize(1920, 1080);
        // The better copy arrives at an unknown time, so screenshots are repeated until one equals
        // the finished picture.
        Assert.True(SpinWait.SpinUntil(() => Capture().Pixels.SequenceEqual(finished), TimeSpan.FromMinutes(1)));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1023, 767)]
    [InlineData(1721, 719)]
    [InlineData(641, 899)]
    [InlineData(1721, 719, 0.5f, false)]
    public void Backdrop_FillsAnyWindowAndCropsLowerEdgeOnlyWithGroundLoss(int width, int height, float groundLoss = 0, bool keepsLowerEdge = true)
    {
        // At density 0.1 this is 1920 × 1080 canvas pixels, with a green strip along the lower
        // edge. In a window of 1721 × 719 the picture is 968 pixels high, 249 too many, and the
        // strip is 36 high. It stays visible only if the excess is cut mainly at the top.
        var land = Sprite.Paint(192, 108, canvas =>
        {
            canvas.Clear(SKColors.Blue);
            canvas.DrawRect(0, 104, 192, 4, new() { Color = Green });
        });
        Show(new Backdrop(new Sprite(land.Image) { Density = 0.1f, IsOpaque = true }) { GroundLoss = groundLoss });
        Headless.Resize(width, height);
        var pixels = Capture().Pixels;
        Assert.DoesNotContain(Black, pixels);
        Assert.Equal((SKColors.Blue, keepsLowerEdge ? Green : SKColors.Blue), (pixels[0], pixels[^1]));
    }

    [Fact]
    public void DrawingError_NamesNodeAndLeavesOthersVisible()
    {
        Show(new ThrowsWhileClipping());
        Show(new Box(Green));
        // The faulty node leaves a clip of one pixel and an unmatched Save behind. Unless the
        // canvas is restored after the exception, the box drawn next would be missing here.
        Assert.Equal(Green, Capture()[500, 300]);
        Assert.StartsWith("In ThrowsWhileClipping: ", Headless.Failures[0].WithPlace);
        AssertSingleFailure("on purpose");
    }

    private static Sprite Stripes() => Sprite.Paint(1024, 1024, canvas =>
    {
        canvas.Clear(Black);
        for (int x = 0; x < 1024; x += 4)
            canvas.DrawRect(x, 0, 2, 1024, new() { Color = SKColors.White });
    });

    private sealed class ThrowsWhileClipping : Node
    {
        protected override void OnDraw(Painter painter)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(new(0, 0, 1, 1));
            throw new InvalidDataException("on purpose");
        }
    }
}
