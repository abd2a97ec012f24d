/*
 * Checks helpers that position, scale, reorder, scroll and animate nodes, plus a few for camera
 * and surfaces. The constructor puts a 100x50 node inside a 400x200 parent, and the layout tests
 * start from that pair. The parent is moved 50 units to the right, so mixing up local and world
 * coordinates gives wrong numbers.
 */
using Libs.NExtensions.NTools.NHelpers;
using NExtensions.NTools.NExtensions.Rc;
using SkiaSharp;

namespace Slot.Tests.Foundation;

public sealed class NodeHelperTests : StageTest
{
    private readonly Node parent = new() { X = 50, Size = new(400, 200) }, node = new() { Size = new(100, 50) };

    public NodeHelperTests() => Show(parent).Add(node);

    [Fact]
    public void LocalPosition_StartsAtParentPivotAndZSetsDrawOrder()
    {
        // A corner anchor must not affect LocalPosition, which counts from the parent's pivot: 50
        // + 7 = 57. A depth of 5 becomes order -5.
        node.Anchor = new(0, 0);
        node.LocalPosition = new(7, 8, 5);
        node.SetLocalPositionY(2);
        Assert.Equal((new Vector3(57, 2, 5), -5), (node.WorldPoint, node.Order));
        node.Reset(useWorldSpace: true);
        Assert.Equal((Vector3.Zero, 0), (node.WorldPoint, node.Order));
    }

    [Fact]
    public void RotationAroundY_NarrowsNodeAndRestoresWidth()
    {
        node.Scale = 2;
        // The turn is shown as a narrower width: 2 * cos 60° = 1.
        node.SetLocalEulerAnglesY(60);
        Assert.Equal(1, node.ScaleX, 0.001);
        // At 90° the width is 0, so the way back to 2 cannot be worked out from the current scale.
        node.SetLocalEulerAnglesY(90);
        node.SetLocalEulerAnglesY(0);
        Assert.Equal(2, node.ScaleX, 0.001);
    }

    [Fact]
    public void ScaleForTargetSize_IncludesParentScale()
    {
        parent.Scale = 2;
        // The parent doubles the node to 200x100, so reaching 400x400 takes factors of 2 and 4.
        Assert.Equal(new(2, 4, 0), node.ScaleObjectBasedOnBounds(new(400, 400, 1)));
    }

    [Fact]
    public void StretchedNode_KeepsInsetsWhenParentGrows()
    {
        node.StretchFullParent();
        node.NSetRight(10);
        node.NSetBottom(20);
        parent.Size = new(600, 300);
        // The stretched size follows the parent in the next frame's layout.
        Advance(Headless.Frame);
        // The parent now starts at 50 - 300 = -250 and -150. The bottom inset raises the lower
        // edge to -130, and the insets reduce the size to 590x280. OffsetMax stores the right
        // inset as -10.
        Assert.Equal(new(-250, -130, 590, 280), node.WorldBounds);
        Assert.Equal((new Vector2(0, 20), new Vector2(-10, 0)), (node.OffsetMin, node.OffsetMax));
    }

    [Fact]
    public void SetPivot_MovesRectangleUnlikeSetPivotOnly()
    {
        // The rectangle keeps its left edge at 0, so X moves by half the width to make up for the
        // new pivot.
        node.SetPivotOnlyX(0);
        Assert.Equal((-50, 0), (node.X, node.WorldBounds.X));
        // Here X stays and the rectangle moves by its full width of 100 instead.
        node.SetPivotX(1);
        Assert.Equal((-50, -100), (node.X, node.WorldBounds.X));
    }

    /// <summary>
    /// Content of 1000 in a view of 200 can move 400 either way. An item at 480 therefore stops 80
    /// short of the centre, while one at 100 reaches it. The last case checks that scaled content
    /// is centred too.
    /// </summary>
    [Theory]
    [InlineData(Axis.Horizontal, 100, 100)]
    [InlineData(Axis.Vertical, 100, 100)]
    [InlineData(Axis.Vertical, 480, 400)]
    [InlineData(Axis.Horizontal, 300, 300, 2)]
    public void FocusedItem_IsCentredWithinScrollRange(Axis axis, float place, float moved, float scale = 1)
    {
        var along = axis == Axis.Horizontal ? Vector2.UnitX : Vector2.UnitY;
        var item = new Node { Position = along * place, Size = new(10) };
        var view = Show(new ScrollView(axis, new Node { Size = new(1000), Scale = scale, Children = [item] }) { Size = new(200) });
        // With game time stopped, the scrolling must run on real time to finish within the limit.
        Stage.GameTime.Speed = 0;
        Headless.Finish(view.FocusOnItemRoutine(item, speed: 2), atMost: 0.6f);
        Assert.Equal(along * (place - moved), Vector2.Round(item.WorldPosition));
    }

    [Fact]
    public void MovingAmongSiblings_StopsAtEnds()
    {
        Node first = new() { Name = "first" }, last = new() { Name = "last" };
        Show(new Node { Children = [first, last] });
        // The node is already first, so this must do nothing. Likewise, the second of the two
        // moves forward below has no place left to go.
        first.SetToPreviousSibling();
        Assert.Equal((null, last), (first.GetPreviousSiblingTransform(), first.GetNextSiblingTransform()));
        first.SetToNextSibling();
        first.SetToNextSibling();
        Assert.Equal((last, null), (first.GetPreviousSiblingTransform(), first.GetNextSiblingTransform()));
        Assert.Equal([last], first.GetAllSiblingObjects(includeThis: false));
    }

    [Fact]
    public void MoveFromTo_StopsJustShortOfTargetButFadeReachesIt()
    {
        node.Run(NMovement.MoveFromTo(node, default, new(600, 0, 0), 1, Ease.Linear));
        node.Run(NFade.FadeCanvasGroup(node, 1, targetAlpha: 0.5f));
        // Both animations last 1 second, so they are over by now and the gap before 600 is where
        // the move ends.
        Advance(2);
        Assert.InRange(node.WorldPoint.X, 570, 599);
        Assert.Equal(0.5f, node.Opacity);
    }

    [Fact]
    public void NarrowedCamera_SeesOnlyItsPartOfWindow()
    {
        Assert.True(NHelpers.IsOnScreen(new(-900, 0, 0)));
        // The camera now begins at pixel 960, which leaves the left point outside its part but
        // keeps the right one.
        NHelpers.Camera.SetPixelRectXMin(960);
        Assert.Equal((false, true), (NHelpers.IsOnScreen(new(-900, 0, 0)), NHelpers.IsOnScreen(new(900, 0, 0))));
    }

    [Fact]
    public void SurfaceToSprite_IncludesPixelsOutsideClip()
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 4));
        surface.Canvas.Clear(SKColors.Red);
        // The clip is set after the whole surface is painted. A copy that respected it would lose
        // the pixel at (7, 3).
        surface.Canvas.ClipRect(new(0, 0, 2, 2));
        using var pixels = SKBitmap.FromImage(surface.ToSprite(SKColorType.Rgba8888).Image);
        Assert.Equal((8, 4, SKColors.Red), (pixels.Width, pixels.Height, pixels.GetPixel(7, 3)));
    }
}
