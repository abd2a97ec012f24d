namespace Engine.Tests;

public sealed class LayoutTests : WidgetTest
{
    [Fact]
    public void NestedLayouts_FitActiveChildren()
    {
        Node title = new() { Size = new(50, 40), Pivot = default, Anchor = new(1) };
        Node left = new() { Size = new(100, 60) }, right = new() { Size = new(80, 20) };
        var row = new RowLayout(gap: 20) { Children = [left, new Node { Size = new(500), Active = false }, right] };
        var column = Show(new ColumnLayout(gap: 10) { Padding = new(5), Children = [title, row] });
        Assert.Equal(new Vector2(210, 120), column.Size);
        Assert.Equal([new(0, 35), new(-50, -25), new Vector2(60, -25)], new[] { title, left, right }.Select(it => it.PointOnStage(new(0.5f))));
        left.Active = false;
        Advance(Headless.Frame);
        Assert.Equal(new Vector2(0, -25), right.WorldPosition);
    }

    [Fact]
    public void Grid_FillsRowsFromUpperLeft()
    {
        var grid = Show(new GridLayout(columns: 2, gap: new(10)) { Size = new(400), Children = [Cell(), Cell(), Cell()] });
        grid.Children[0].SiblingIndex = int.MaxValue;
        grid.Arrange();
        Assert.Equal([new(-150, 150), new(-40, 150), new Vector2(-150, 40)], grid.Children.Select(cell => cell.Position));

        static Node Cell() => new() { Size = new(100) };
    }

    [Fact]
    public void ResizedParent_KeepsChildMargins()
    {
        var inner = new Node { Margins = new(10, 20, 30, 40), Pivot = new(0, 1) };
        Show(new Node { Children = [inner] });
        Headless.Resize(2520, 1080);
        Assert.Equal((new Vector2(-1250, -500), new Vector2(1230, 520)), (inner.PointOnStage(new(0)), inner.PointOnStage(new(1))));
    }
}
