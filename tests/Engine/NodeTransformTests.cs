namespace Engine.Tests;

public sealed class NodeTransformTests : StageTest
{
    [Theory]
    [InlineData(1920, 1080, 1870, 50)]
    [InlineData(960, 540, 935, 25)]
    [InlineData(2400, 1080, 2350, 50)]
    public void ResizedWindow_KeepsAnchoredNodeInCorner(float width, float height, float x, float y)
    {
        var corner = Show(new Node { Anchor = new(1, 1), Position = new(-50, -50) });
        Stage.Resize(new(width, height));
        Assert.Equal(new Vector2(x, y), Stage.ToPixel(corner.WorldPosition));
    }

    /// <summary>Checks a board with a unit of 100 pixels, seen through a camera that looks at its point (3, 1) and enlarges it twofold.</summary>
    [Fact]
    public void MovingAndScalingParent_ActsAsCamera()
    {
        Node symbol = new() { Position = new(3, 2) }, board = new() { Scale = 100, Children = [symbol] };
        var world = Show(new Node { Children = [board] });
        Assert.Equal(new Vector2(300, 200), symbol.WorldPosition);
        world.Scale = 2;
        world.Position = -2 * new Vector2(300, 100);
        Assert.Equal(new Vector2(0, 200), symbol.WorldPosition);
    }

    [Fact]
    public void Reparent_KeepsWorldPosition()
    {
        Node tilted = Show(new Node { X = 100, Y = 50, Scale = 2, Rotation = 90 }), small = Show(new Node { X = -30, Scale = 0.5f, Rotation = 45 });
        Node coin = new() { X = 10, Size = new(20) }, edge = new() { Anchor = new(1, 1) };
        tilted.Add(coin);
        coin.Add(edge);
        var before = (coin.WorldPosition, edge.WorldPosition);
        coin.Reparent(small);
        Assert.Same(small, coin.Parent);
        Assert.Equal(0, Vector2.Distance(before.Item1, coin.WorldPosition), 0.01f);
        Assert.Equal(0, Vector2.Distance(before.Item2, edge.WorldPosition), 0.01f);
        coin.WorldPosition = new(7, 8);
        Assert.Equal(0, Vector2.Distance(new(7, 8), coin.WorldPosition), 0.01f);
    }

    [Fact]
    public void SizeNotSet_IsTakenFromPictureOrParent()
    {
        var image = new Image(Sprite.Paint(280, 320, _ => { }));
        var group = new Node { Children = [new Node { Children = [image] }] };
        Show(group);
        Assert.Equal((Stage.Size, new Vector2(280, 320)), (group.Size, image.Size));
        image.Sprite = null;
        group.Size = new(30, 20);
        Assert.Equal(new(30, 20), image.Size);
    }

    [Fact]
    public void GlideInFixedSteps_MovesEvenlyEachFrame()
    {
        var runner = Show(new Runner());
        Advance(0.1f);
        for (int i = 0; i < 5; i++)
        {
            float before = runner.WorldPosition.X;
            Advance(1 / 60f);
            Assert.Equal(10, runner.WorldPosition.X - before, 0.01f);
        }
        runner.X = 500;
        Assert.Equal(500, runner.WorldPosition.X);
    }

    private sealed class Runner : Node
    {
        protected override void OnFixedStep() => Glide(new(600 * Stage.FixedStep, 0));
    }
}
