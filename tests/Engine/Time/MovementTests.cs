namespace Engine.Tests;

public sealed class MovementTests : StageTest
{
    private readonly Node node;

    public MovementTests() => node = Show(new Node { Size = new(100) });

    [Theory]
    [InlineData(0, 0.25f, 0.4375f)]
    [InlineData(1, 0.25f, 0.25f)]
    [InlineData(2, 0.5f, 0.2929f)]
    [InlineData(7, 0.75f, 0.875f)]
    [InlineData(9, 0.5f, 0.875f)]
    [InlineData(14, 0.5f, 0.03125f)]
    [InlineData(18, 0.1f, 0.5f)]
    [InlineData(20, 0.6f, 0.2f)]
    [InlineData(24, 0.15f, 1.3536f)]
    [InlineData(27, 0.5f, 1.0877f)]
    [InlineData(28, 0.25f, -0.0997f)]
    [InlineData(30, 1.5f / 2.75f, 0.75f)]
    public void EaseKind_SelectsItsCurve(int id, float time, float progress) => Assert.Equal(progress, Ease.Of((EaseKind)id)(time), 0.0005f);

    [Fact]
    public void EveryEase_RunsFromZeroToOneWithoutJumps()
    {
        foreach (var ease in Enum.GetValues<EaseKind>().Select(Ease.Of))
        {
            Assert.Equal((0, 1), (ease(0), ease(1)));
            Assert.All(Enumerable.Range(0, 1000), step => Assert.Equal(ease(step / 1000f), ease((step + 1) / 1000f), 0.05f));
        }
    }

    [Fact]
    public void EaseThroughKeys_MeetsKeysWithoutOvershoot()
    {
        var curve = Ease.Through((0, 0), (0.1f, 1.1f), (0.6f, 1.2f), (1, 1));
        Assert.Equal([0, 0, 1.1f, 1.2f, 1, 1], new[] { -1, 0, 0.1f, 0.6f, 1, 2 }.Select(time => curve(time)));
        Assert.All(Enumerable.Range(0, 100), step => Assert.InRange(curve(step / 100f), 0, 1.2001f));
    }

    [Fact]
    public void DelayedMovementThereAndBack_RepeatsSetNumberOfTimes()
    {
        var movement = node.MoveXTo(100, node.RealSeconds(1).After(0.5f).ThereAndBack().Times(2), Ease.Linear);
        node.Run(movement);
        foreach (int x in (int[])[0, 50, 100, 50, 0, 50, 100, 50])
        {
            Advance(0.5f);
            Assert.Equal(x, node.X, 0.1f);
        }
        Advance(0.6f);
        Assert.Equal((0, true), (node.X, movement.IsOver));
    }

    [Fact]
    public void EndlessMovement_DoesNotDriftOrAllocate()
    {
        node.Run(node.RotateTo(360, node.GameSeconds(0.07f).Forever(), Ease.Linear));
        Advance(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Advance(69.05f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(360 * 5 / 7f, node.Rotation, 0.5f);
    }

    [Theory]
    [InlineData(false, 50)]
    [InlineData(true, 100)]
    public void StopMoving_EndsMovementsRunByOthers(bool land, float x)
    {
        Stage.Run(node.MoveXTo(100, Stage.RealSeconds(1), Ease.Linear));
        Advance(0.5f);
        node.StopMoving(land);
        Advance(0.2f);
        Assert.Equal(x, node.X, 0.1f);
    }

    [Fact]
    public void FlyToAndMoveAlong_FollowTheirPaths()
    {
        var flyer = new Node();
        Show(new Node { Scale = 2, X = 300, Children = [flyer] });
        flyer.Run(flyer.FlyTo(new(-100, 0), flyer.RealSeconds(1), Ease.Linear, arc: 80));
        node.Run(node.MoveAlong([new(100, 0), new(100, 300)], node.RealSeconds(1), Ease.Linear));
        Advance(0.5f);
        Assert.Equal(new Vector2(100, 80), Vector2.Round(flyer.WorldPosition));
        Assert.Equal(new Vector2(100, 100), Vector2.Round(node.Position));
    }

    [Fact]
    public void OverlappingPunchesAndShakes_ReturnToRest()
    {
        for (int tap = 0; tap < 3; tap++)
        {
            node.Run(node.PunchScale(-0.2f, node.RealSeconds(0.25f)));
            node.Run(node.ShakePosition(20, node.RealSeconds(5)));
            node.Run(node.PunchRotation(10, node.RealSeconds(5)));
            Advance(0.1f);
            Assert.True(node.Scale < 0.85f && node.Position != default && node.Rotation != 0);
        }
        Advance(0.2f);
        node.StopMoving();
        Assert.Equal((1, default, 0), (node.Scale, node.Position, node.Rotation));
    }

    [Fact]
    public void Repeat_CallsAtOnceAndKeepsInterval()
    {
        int ticks = 0;
        node.Run(node.GameSeconds(0.11f).Repeat(() => ticks++));
        Assert.Equal(1, ticks);
        Advance(11.05f);
        Assert.Equal(101, ticks);
        Stage.Step(5);
        Stage.Step(0);
        Assert.Equal(102, ticks);
    }
}
