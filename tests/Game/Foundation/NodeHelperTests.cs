using Libs.NExtensions.NTools.NHelpers;
using NExtensions.NTools.NExtensions.Rc;
using SkiaSharp;

namespace Tests;

public sealed class NodeHelperTests : StageTest
{
    private readonly Node parent = new() { X = 50, Size = new(400, 200) }, node = new() { Size = new(100, 50) };

    public NodeHelperTests() => Show(parent).Add(node);

    [Fact]
    public void A_local_position_counts_from_the_pivot_of_the_parent_and_depth_goes_behind()
    {
        node.Anchor = new(0, 0);
        node.LocalPosition = new(7, 8, 5);
        node.SetLocalPositionY(2);
        Assert.Equal((new Vector3(57, 2, 5), -5), (node.WorldPoint, node.Order));
        node.Reset(useWorldSpace: true);
        Assert.Equal((Vector3.Zero, 0), (node.WorldPoint, node.Order));
    }

    [Fact]
    public void A_flipped_node_looks_narrower_and_comes_back_whole()
    {
        node.Scale = 2;
        node.SetLocalEulerAnglesY(60);
        Assert.Equal(1, node.ScaleX, 0.001);
        node.SetLocalEulerAnglesY(90);
        node.SetLocalEulerAnglesY(0);
        Assert.Equal(2, node.ScaleX, 0.001);
    }

    [Fact]
    public void The_scale_for_a_size_counts_in_the_scale_above()
    {
        parent.Scale = 2;
        Assert.Equal(new(2, 4, 0), node.ScaleObjectBasedOnBounds(new(400, 400, 1)));
    }

    [Fact]
    public void A_stretched_node_keeps_its_insets_while_its_parent_grows()
    {
        node.StretchFullParent();
        node.NSetRight(10);
        node.NSetBottom(20);
        parent.Size = new(600, 300);
        Pass(Headless.Frame);
        Assert.Equal(new(-250, -130, 590, 280), node.WorldBounds);
        Assert.Equal((new Vector2(0, 20), new Vector2(-10, 0)), (node.OffsetMin, node.OffsetMax));
    }

    [Fact]
    public void A_new_pivot_moves_the_rectangle_unless_it_is_set_alone()
    {
        node.SetPivotOnlyX(0);
        Assert.Equal((-50, 0), (node.X, node.WorldBounds.X));
        node.SetPivotX(1);
        Assert.Equal((-50, -100), (node.X, node.WorldBounds.X));
    }

    [Theory]
    [InlineData(Axis.Horizontal, 100, 100)]
    [InlineData(Axis.Vertical, 100, 100)]
    [InlineData(Axis.Vertical, 480, 400)]
    [InlineData(Axis.Horizontal, 300, 300, 2)]
    public void An_item_is_brought_to_the_middle_as_far_as_the_end_allows(Axis axis, float place, float moved, float scale = 1)
    {
        var along = axis == Axis.Horizontal ? Vector2.UnitX : Vector2.UnitY;
        var item = new Node { Position = along * place, Size = new(10) };
        var view = Show(new ScrollView(axis, new Node { Size = new(1000), Scale = scale, Children = [item] }) { Size = new(200) });
        Stage.GameTime.Speed = 0;
        Headless.Finish(view.FocusOnItemRoutine(item, speed: 2), atMost: 0.6f);
        Assert.Equal(along * (place - moved), Vector2.Round(item.WorldPosition));
    }

    [Fact]
    public void A_node_changes_places_with_its_neighbours_but_not_beyond_the_ends()
    {
        Node first = new() { Name = "first" }, last = new() { Name = "last" };
        Show(new Node { Children = [first, last] });
        first.SetToPreviousSibling();
        Assert.Equal((null, last), (first.GetPreviousSiblingTransform(), first.GetNextSiblingTransform()));
        first.SetToNextSibling();
        first.SetToNextSibling();
        Assert.Equal((last, null), (first.GetPreviousSiblingTransform(), first.GetNextSiblingTransform()));
        Assert.Equal([last], first.GetAllSiblingObjects(includeThis: false));
    }

    [Fact]
    public void A_movement_by_a_curve_stops_short_of_its_end_and_a_fade_does_not()
    {
        node.Run(NMovement.MoveFromTo(node, default, new(600, 0, 0), 1, Ease.Linear));
        node.Run(NFade.FadeCanvasGroup(node, 1, targetAlpha: 0.5f));
        Pass(2);
        Assert.InRange(node.WorldPoint.X, 570, 599);
        Assert.Equal(0.5f, node.Opacity);
    }

    [Fact]
    public void A_camera_sees_its_part_of_the_window()
    {
        Assert.True(NHelpers.IsOnScreen(new(-900, 0, 0)));
        NHelpers.Camera.SetPixelRectXMin(960);
        Assert.Equal((false, true), (NHelpers.IsOnScreen(new(-900, 0, 0)), NHelpers.IsOnScreen(new(900, 0, 0))));
    }

    [Fact]
    public void A_surface_is_read_whole_whatever_clip_was_left_on_it()
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 4));
        surface.Canvas.ClipRect(new(0, 0, 2, 2));
        Assert.Equal(new(8, 4), surface.ToSprite(SKColorType.Rgba8888).Size);
    }
}
