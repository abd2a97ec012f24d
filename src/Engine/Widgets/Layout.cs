namespace Engine;

/// <summary>Puts its children side by side.</summary>
public class RowLayout(float gap = 0) : Layout(int.MaxValue, new(gap, 0));

/// <summary>Puts its children one below the other.</summary>
public class ColumnLayout(float gap = 0) : Layout(1, new(0, gap));

/// <summary>Puts its children in rows, from the upper left.</summary>
public class GridLayout : Layout
{
    public GridLayout(int columns, Vector2 gap = default) : base(columns, gap) => Align = new(0, 1);
}

/// <summary>Places its active children in every frame, ignoring their scales. Unless its size is set, it is as large as they need.</summary>
public abstract class Layout(int perLine, Vector2 gap) : Node
{
    private readonly List<(int Start, int End, Vector2 Size)> lines = [];
    private Vector2? needed;

    public Vector2 Gap { get; set; } = gap;

    public Edges Padding { get; set; }

    /// <summary>How rows are aligned in the layout, and smaller children in their row: (0, 0) is the lower left, (1, 1) the upper right.</summary>
    public Vector2 Align { get; set; } = new(0.5f);

    protected override Vector2? NaturalSize => needed ?? Measure();

    /// <summary>Places the children immediately, for code that has just changed them and needs their positions.</summary>
    public void Arrange()
    {
        needed = Measure();
        var size = Size;
        float top = size.Y - Padding.Top - (size.Y - needed.Value.Y) * (1 - Align.Y);
        foreach (var line in lines)
        {
            float left = Padding.Left + (size.X - Padding.Sum.X - line.Size.X) * Align.X;
            foreach (var child in Children.AsSpan()[line.Start..line.End])
            {
                if (!child.Active)
                    continue;
                var childSize = child.OwnSize;
                var corner = new Vector2(left, top - childSize.Y - (line.Size.Y - childSize.Y) * (1 - Align.Y));
                child.Position = corner + child.Pivot * childSize - child.Anchor * size;
                left += childSize.X + Gap.X;
            }
            top -= line.Size.Y + Gap.Y;
        }
    }

    protected internal override void OnEnabled() => Arrange();

    protected internal override void OnLateUpdate() => Arrange();

    private Vector2 Measure()
    {
        lines.Clear();
        Vector2 all = default;
        for (int next = 0; MeasureLine(ref next) is { } line;)
            all = new(MathF.Max(all.X, line.X), all.Y + line.Y + (lines.Count > 1 ? Gap.Y : 0));
        return all + Padding.Sum;
    }

    private Vector2? MeasureLine(ref int next)
    {
        int start = next, count = 0;
        Vector2 line = default;
        for (; next < Children.Length && count < perLine; next++)
        {
            var child = Children[next];
            if (!child.Active)
                continue;
            (child as Layout)?.Arrange();
            line = new(line.X + child.OwnSize.X + (count++ > 0 ? Gap.X : 0), MathF.Max(line.Y, child.OwnSize.Y));
        }
        if (count == 0)
            return null;
        lines.Add((start, next, line));
        return line;
    }
}
