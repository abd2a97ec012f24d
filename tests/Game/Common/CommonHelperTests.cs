/*
 * Checks helpers for geometry, node trees, physics bodies and downloaded pictures. The tests are
 * independent of one another: they build a small input, call one helper or a few in sequence, and
 * compare the result. Those that need live nodes put them on the stage with Show first.
 */
using Jitter2;

namespace Slot.Tests.Common;

public sealed class CommonHelperTests : StageTest
{
    /// <summary>
    /// The fixed segment runs from (0, 0) to (2, 0). Overlapping collinear segments give the middle
    /// of the shared part: 1 to 3 shares 1 to 2, hence 1.5, in either direction. Without a meeting
    /// the point is zero.
    /// </summary>
    [Theory]
    [InlineData(1, -1, 1, 1, true, 1)]
    [InlineData(1, 0, 3, 0, true, 1.5)]
    [InlineData(3, 0, 1, 0, true, 1.5)]
    [InlineData(3, 0, 4, 0, false, 0)]
    [InlineData(0, 1, 2, 1, false, 0)]
    [InlineData(3, -1, 3, 1, false, 0)]
    public void LineSegments_ReturnIntersectionOnlyIfTheyMeet(float x1, float y1, float x2, float y2, bool meet, float x) =>
        Assert.Equal((meet, new Vector2(x, 0)), (VectorHelper.IntersectLineSegments2D(default, new(2, 0), new(x1, y1), new(x2, y2), out var at), at));

    [Fact]
    public void FindDeepChild_SearchesInChosenOrderExcludingRoot()
    {
        // Both nodes match, as does the root, which must be skipped. Breadth first meets the
        // shallow one, while depth first enters the first branch and meets the deep one.
        Node deep = new() { Name = "coin" }, shallow = new() { Name = "Big Coin" };
        var root = new Node { Name = "coin", Children = [new Node { Children = [deep] }, shallow] };
        Assert.Same(shallow, root.FindDeepChildBFS("coin", EStringMatchType.Contains_IgnoreCase));
        Assert.Same(deep, root.FindDeepChildDFS("coin", EStringMatchType.Contains_IgnoreCase));
    }

    [Fact]
    public void DestroyAllChildren_KeepsExceptedNameAndType()
    {
        var root = Show(new Node { Children = [new Node { Name = "Coin 7" }, new Node(), new Node { Name = "Start", With = [new Button()] }] });
        root.DestroyAllChildren(typeof(Button), "coin", EStringMatchType.Contains_IgnoreCase);
        Assert.Equal(["Coin 7", "Start"], root.Children.ToArray().Select(child => child.Name));
    }

    [Fact]
    public void SettingRigidBodyPositionOrRotationOnOneAxis_KeepsOtherAxes()
    {
        using var world = new World();
        var body = world.CreateRigidBody();
        body.SetPosX(1);
        body.SetPosZ(3);
        body.SetRotationY(40);
        // The axes are set one after another so that a setter that resets the others is noticed.
        // The angle -30 is read back as 330.
        body.SetRotationX(-30);
        Assert.Equal(new Vector3(1, 0, 3), (Vector3)body.Position);
        Assert.Equal(new Vector3(330, 40, 0), Vector3.Round(VectorRules.ToEuler(body.Orientation)));
    }

    [Fact]
    public void PictureFromFileUrl_LogsErrorAndReturnsNull()
    {
        // The failure arrives as null with one logged error, not as an exception.
        Assert.Null(Headless.Finish(ImageHelper.GetSpriteFromURL("file:///etc/passwd")));
        Assert.Equal(LogLevel.Error, Assert.Single(Headless.LoggedLines).Level);
    }
}
