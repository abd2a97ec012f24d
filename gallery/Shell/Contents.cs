namespace Gallery;

/// <summary>The names of all pages under those of their folders, in columns.</summary>
internal sealed class Contents : Box
{
    private const int Rows = 18;
    private const float RowHeight = 50, Margin = 60, Top = 150;

    private static readonly TextStyle Heading = new(Fonts.Bold, 30, new(255, 205, 80)), Entry = new(Fonts.SemiBold, 26, SKColors.White);

    public Contents(Action<Type> open) : base(new(24, 14, 44))
    {
        Add(new Label(Heading with { Size = 60 }, "Gallery") { Anchor = new(0.5f, 1), Y = -70 });
        List<Node> lines = [];
        foreach (var folder in Page.All.GroupBy(page => page.Namespace!.Split('.')[^1]))
        {
            if (lines.Count % Rows == Rows - 1)
                lines.Add(new()); // a heading does not end a column
            lines.Add(new Label(Heading, folder.Key));
            lines.AddRange(folder.Select(page =>
                new Box(new(60, 36, 104), corner: 12) { With = [new Button(() => open(page))], Children = [new Label(Entry, Page.NameOf(page))] }));
        }
        float width = (1920 - 2 * Margin) / Math.Max(4, (lines.Count + Rows - 1) / Rows);
        foreach (var (i, line) in lines.Index())
        {
            (line.Anchor, line.Size) = (new(0, 1), new(width - 16, RowHeight - 6));
            line.Position = new(Margin + (i / Rows + 0.5f) * width, -Top - i % Rows * RowHeight);
            Add(line);
        }
    }
}
