using SkiaSharp;

namespace Engine.Tests;

public sealed class DrawingAndInputTests : StageTest
{
    private string touched = "";

    /// <summary>Checks two squares at the same position, each with its own parent. The red one comes first in the tree.</summary>
    [Fact]
    public void TapOnOverlappingNodes_HitsTopmostThatTakesInput()
    {
        Check((red, green) => { }, seen: "green", touched: "green");
        Check((red, green) => red.Order = 1, "red", "red");
        Check((red, green) => red.Parent!.Order = 1, "red", "red");
        Check((red, green) => green.Active = false, "red", "red");
        Check((red, green) => green.Destroy(), "red", "red");
        Check((red, green) => green.Parent!.Clips = true, "red", "red");
        Check((red, green) => green.Parent!.TakesInput = false, "green", "red");
        Check((red, green) => green.Parent!.Opacity = 0, "red", "green");

        void Check(Action<Node, Node> change, string seen, string touched)
        {
            Node red = Square(SKColors.Red, "red"), green = Square(SKColors.Lime, "green");
            var both = Show(new Node { Children = [new Node { Size = new(10), Children = [red] }, new Node { Size = new(10), Children = [green] }] });
            change(red, green);
            Stage.Step(0);
            Stage.Pointer.Down(Stage.ToPixel(new(30, 30)));
            Stage.Pointer.Up(Stage.ToPixel(new(30, 30)));
            Assert.Equal((seen, touched), (ColourAt(30, 30) == SKColors.Red ? "red" : "green", this.touched));
            both.Destroy();
        }
    }

    [Fact]
    public void ButtonCoveredHiddenOrLeftDuringPress_DoesNotClick()
    {
        Node button = Show(Square(SKColors.Red, "red")), cover = Show(Square(SKColors.Lime, "green"));
        cover.Active = false;
        Press(() => Stage.Pointer.Move(Stage.ToPixel(new(200, 0))), "");
        Press(() => cover.Active = true, "");
        cover.Active = false;
        Press(() =>
        {
            button.Active = false;
            button.Active = true;
        }, "");
        Press(() => { }, "red");

        void Press(Action meanwhile, string expected)
        {
            Stage.Step(0);
            Stage.Pointer.Down(Stage.ToPixel(default));
            meanwhile();
            Stage.Step(0);
            Stage.Pointer.Up(Stage.ToPixel(default));
            Assert.Equal(expected, touched);
        }
    }

    /// <summary>Checks two taps that arrive in the same frame, as after a slow frame.</summary>
    [Fact]
    public void SecondTapInFrame_DoesNotReachNodeBelowClosedOne()
    {
        Node below = Show(Square(SKColors.Red, "red")), above = null!;
        above = Show(new Box(SKColors.Lime) { Size = new(100), With = [new Button(() => above.Destroy())] });
        Stage.Step(0);
        Tap();
        Tap();
        Stage.Step(0);
        Stage.Step(0); // the second tap is only handled in this frame
        Assert.Equal("", touched);
        Stage.TakesInput = false;
        Tap();
        Assert.Equal("", touched);

        void Tap()
        {
            Stage.Pointer.Down(Stage.ToPixel(default));
            Stage.Pointer.Up(Stage.ToPixel(default));
        }
    }

    [Fact]
    public void ExceptionInOnDraw_IsReportedAndOthersAreDrawn()
    {
        Show(new ThrowsOnDraw());
        Show(Square(SKColors.Red, "red")).Opacity = 1.1f;
        Stage.Step(0);
        Assert.Equal(SKColors.Red, ColourAt(0, 0));
        AssertSingleFailure("on purpose");
    }

    [Fact]
    public void ImageAtRest_SnapsToWholePixels()
    {
        var image = Show(new Image(Sprite.Paint(10, 10, canvas => canvas.Clear(SKColors.Red))) { X = 0.3f });
        Advance(0.1f);
        Assert.Equal(SKColors.Red, ColourAt(-5, 0));
        Assert.Equal(SKColors.Red, ColourAt(4, 0));
        image.X = 0.7f;
        Stage.Step(0);
        Assert.NotEqual(SKColors.Red, ColourAt(-5, 0));
    }

    /// <summary>
    /// Checks a window that the second of two presses closes. Once it is off the stage, its children have lost their sizes and texts, so it must not
    /// be drawn any more.
    /// </summary>
    [Fact]
    public void WindowClosedBySecondPress_IsDrawnWholeOrNotAtAll()
    {
        int presses = 0;
        Node window = null!;
        window = Show(new Box(SKColors.Red) { Margins = new(0), Children = [new Box(SKColors.Lime) { Size = new(100) }], With = [new Button(Press)] });
        Stage.Step(0);
        for (int press = 0; press < 2; press++)
        {
            Stage.Pointer.Down(Stage.ToPixel(default));
            Stage.Pointer.Up(Stage.ToPixel(default));
        }
        while (presses < 2)
        {
            Stage.Step(0);
            Assert.Equal(ColourAt(300, 0) == SKColors.Red, ColourAt(0, 0) == SKColors.Lime);
        }

        void Press()
        {
            if (++presses == 2)
                window.Destroy();
        }
    }

    private sealed class ThrowsOnDraw : Node
    {
        protected override void OnDraw(Painter painter) => throw new InvalidDataException("on purpose");
    }

    private Node Square(SKColor colour, string name) => new Box(colour) { Size = new(100), With = [new Button(() => touched = name)] };

    private SKColor ColourAt(int x, int y)
    {
        using var bitmap = new SKBitmap(1920, 1080);
        using var canvas = new SKCanvas(bitmap);
        Stage.Draw(canvas);
        return bitmap.GetPixel(960 + x, 540 - y);
    }
}
