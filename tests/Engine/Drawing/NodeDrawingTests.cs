/*
 * Checks how nodes combine when drawn: masks, clips, hidden nodes, group opacity, cached groups,
 * pictures of nodes, lines and meshes. Each test shows a small tree of plain colours, takes a
 * screenshot with Capture and samples points, counted from the canvas centre with the y axis up.
 * Many then change the tree and capture again, to see whether the change takes effect.
 */
using SkiaSharp;

namespace Engine.Tests;

public sealed class NodeDrawingTests : PictureTest
{
    private static readonly SKColor Red = SKColors.Red, Green = SKColors.Lime, Black = SKColors.Black;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Mask_ShowsChildrenOnlyInsideOrOutsideShape(bool outside)
    {
        // A corner of 100 makes the box of 200 a circle. The point (90, 90) lies in its square but
        // 127 from the centre, so it counts as outside.
        var masked = Show(new Masked(new Box(SKColors.White, corner: 100) { Size = new(200) }) { ShowsOutside = outside, Children = [new Box(Red)] });
        var (within, beyond) = outside ? (Black, Red) : (Red, Black);
        var photo = Capture();
        Assert.Equal([within, beyond, beyond], [photo[0, 0], photo[90, 90], photo[500, 0]]);
        masked.Shape.X = 500;
        Assert.Equal((beyond, within), (Capture()[0, 0], Capture()[500, 0]));
        // The shape is now off the canvas, so everything in view is outside it.
        masked.Shape.X = 5000;
        Assert.Equal(beyond, Capture()[500, 0]);
    }

    [Fact]
    public void RoundedClip_CutsCornersUnlessIgnored()
    {
        var image = new Image(Plain(Red, 400));
        Show(new Node { Size = new(200), Clips = true, ClipCorner = 60, Children = [image] });
        var photo = Capture();
        // The corner's arc has its centre at (-40, -40) and a radius of 60. (-70, -70) is 42 away
        // from it and stays, (-95, -95) is 78 away and is cut.
        Assert.Equal([Red, Red, Red, Black, Black], [photo[0, 95], photo[-95, 0], photo[-70, -70], photo[-95, -95], photo[105, 0]]);
        image.IgnoresClips = true;
        Assert.Equal(Red, Capture()[150, 0]);
    }

    [Fact]
    public void ClipCornerOfHalfSize_ClipsToCircle()
    {
        Show(new Node { Size = new(800), Clips = true, ClipCorner = 400, Children = [new Image(Plain(Red, 900))] });
        var photo = Capture();
        // The radius is 400: (275, -275) is 389 from the centre, (290, -290) is 410.
        Assert.Equal([Red, Red, Red, Black, Black], [photo[0, 395], photo[-395, 0], photo[275, -275], photo[290, -290], photo[-290, 290]]);
    }

    [Theory]
    [InlineData("solid", false)]
    [InlineData("faded", true)]
    [InlineData("additive", true)]
    [InlineData("moved", true)]
    [InlineData("clipped", true)]
    [InlineData("in a faded group", true)]
    public void NodeBelowImage_IsDrawnUnlessFullyHidden(string kind, bool isDrawn)
    {
        var below = Show(new DrawProbe());
        var cover = new Image(new Sprite(Plain(Red).Image) { IsOpaque = true })
        {
            Size = Stage.Size, Opacity = kind == "faded" ? 0.9f : 1, IsAdditive = kind == "additive", X = kind == "moved" ? 5 : 0,
        };
        float opacity = kind == "in a faded group" ? 0.9f : 1;
        // The group fades as one in every case, so with full opacity that alone must not keep the
        // node below from being skipped. When it clips, its 500 pixels leave most of the stage
        // uncovered.
        Show(new Node { Size = new(500), Clips = kind == "clipped", FadesAsOne = true, Opacity = opacity, Children = [cover] });
        // Drawing before this point must not count, only that of the next screenshot.
        below.WasDrawn = false;
        Capture();
        Assert.Equal(isDrawn, below.WasDrawn);
    }

    [Fact]
    public void GroupFadingAsOne_HidesCoveredPartsAndStaysClickable()
    {
        bool wasPressed = false;
        // Comes first among the children, but its Order puts it above the red image.
        var top = new Image(Plain(Green)) { Order = 5, With = [new Button(() => wasPressed = true)] };
        var group = Show(new Node { Opacity = 0.5f, Children = [top, new Image(Plain(Red))] });
        // Faded one by one, red over black gives (128, 0, 0), and green over that gives (64, 128,
        // 0). As one group, green first hides red completely and is then halved.
        AssertNear(new(64, 128, 0), Capture()[0, 0]);
        group.FadesAsOne = true;
        AssertNear(new(0, 128, 0), Capture()[0, 0]);
        Tap(top);
        Assert.True(wasPressed);
    }

    [Fact]
    public void CachedGroup_ShowsChangesOnlyAfterRepaint()
    {
        Box part = null!;
        part = new Box(Red) { Size = new(100), Position = new(100, 50), With = [new Button(() => part.Tint = Green)] };
        var cached = Show(new CachedGroup { Size = new(400), Pivot = default, Children = [part] });
        var (x, y) = (part.WorldPosition.X, part.WorldPosition.Y);
        // With its pivot at the lower left, the group's middle is at (200, 200). The part is
        // placed from there, so its centre is at (300, 250) and its upper left corner at (250,
        // 300).
        Assert.Equal(SKRectI.Create(960 + 250, 540 - 300, 100, 100), Capture().PaintedBounds);
        Tap(part);
        Assert.Equal(Red, Capture()[x, y]);
        cached.Repaint();
        Assert.Equal(Green, Capture()[x, y]);
    }

    [Fact]
    public void PictureOfNodes_HasSamePixelsAsNodes()
    {
        // At half scale, a picture painted at another resolution would be resampled and differ
        // along the edges of the text.
        Headless.Resize(960, 540);
        var card = new Box(Red)
        {
            Size = new(400, 200), Children = [new Label(TextStyle.Outlined(60), "Win") { X = 60 }, new Box(Green) { Active = false }],
        };
        var copy = Show(new Image(card.TakePicture()));
        var copied = Capture().Pixels;
        // Only one of the two may be on the stage during each screenshot, or they would cover each
        // other.
        copy.Destroy();
        Show(card);
        Assert.Equal(Capture().Pixels, copied);
    }

    [Fact]
    public void Polyline_ConnectsPointsWithYAxisUp()
    {
        var line = Show(new Polyline(new(Green, 10, Red, 5), new(-100, 0), new(0, 0), new(0, 100)) { X = 300 });
        var photo = Capture();
        // The green line reaches 5 to each side of the points, so 7 beside it lies in the red
        // edge.
        Assert.Equal([Green, Green, Red, Black], [photo[250, 0], photo[300, 50], photo[307, 50], photo[300, -50]]);
        line.SetPoints(new(0, 0), new(0, -100));
        Assert.Equal((Black, Green), (Capture()[300, 50], Capture()[300, -50]));
    }

    [Fact]
    public void Cube_ShowsOnlyFacesTowardsEyeAndDarkensUnlitOnes()
    {
        Sprite other = Plain(SKColors.Blue), up = Plain(Red), front = Plain(Green);
        // The eye is in front of the cube and above it, in line with its middle, so all four blue
        // faces are turned away. The light comes from straight above and only grazes the front,
        // which keeps 115 of 255.
        Show(new MeshView { Eye = new(0, 4, 4), Light = new(0, 1, 0), Meshes = { new(Mesh.Cube([other, other, up, other, front, other])) } });
        var photo = Capture();
        Assert.Equal(Red, photo[0, 60]);
        AssertNear(new(0, 115, 0), photo[0, -60]);
        Assert.DoesNotContain(photo.Pixels, pixel => pixel.Blue > 0);
    }

    /// <summary>
    /// Tells whether the painter reached it. It paints nothing, so no pixel could show that.
    /// </summary>
    private sealed class DrawProbe : Node
    {
        public bool WasDrawn { get; set; }

        protected override void OnDraw(Painter painter) => WasDrawn = true;
    }
}
