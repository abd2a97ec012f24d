using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

/// <summary>Every symbol standing, blurred, and going through its clips.</summary>
public sealed class OrchardineSymbolsPage : Page
{
    private const float Step = 146, Small = 136, RowHeight = 174, Shift = 62;

    private static readonly string[] Names = ["bar", "leaf", "wild", "basket", "apple", "pear", "grapes", "a", "k", "q", "j", "bonus"];
    private static readonly string[] Shown = ["Idle", "Win", "Win_fast", "Land"];

    protected override string[] Labels => ["common", "orchardine"];

    public override void Pose(Film film) => film.Take(after: 0.42f);

    protected override void Build()
    {
        AddRow(0, "Standing", name => new Image(Symbols.Face(name)));
        AddRow(1, "Blurred", name => new Image(Symbols.Blurred(name)));
        foreach (var (row, clip) in Shown.Index())
            AddRow(2 + row, clip.Replace('_', ' '), name => Playing(name, clip));
    }

    private static Skeleton Playing(string name, string clip)
    {
        var symbol = new Skeleton(Symbols.Puppet(name));
        symbol.Loop(clip);
        return symbol;
    }

    private void AddRow(int row, string caption, Func<string, Node> make)
    {
        float y = (2.5f - row) * RowHeight;
        Add(new Box(new(0xFFFFE9BC), corner: 22) { Size = new(Names.Length * Step + 16, RowHeight - 10), Position = new(Shift, y) });
        foreach (var (column, name) in Names.Index())
        {
            var symbol = make(name);
            symbol.Position = new((column - 5.5f) * Step + Shift, y);
            symbol.Size = new(Small);
            Add(symbol);
        }
        Add(new Label(TextStyle.Outlined(24), caption) { Position = new(-890, y) });
    }
}
