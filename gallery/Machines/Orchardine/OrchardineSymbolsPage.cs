using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

/// <summary>Every symbol standing, blurred, and going through its clips.</summary>
public sealed class OrchardineSymbolsPage : Page
{
    private const float Step = 156, Small = 148;

    private static readonly string[] Names = ["bar", "leaf", "wild", "basket", "apple", "pear", "grapes", "a", "k", "q", "j", "bonus"];
    private static readonly string[] Shown = ["Idle", "Win", "Win_fast", "Land"];

    protected override string[] Labels => ["common", "orchardine"];

    public override void Pose(Film film) => film.Take(after: 0.42f);

    protected override void Build()
    {
        Add(new Box(new(0xFFFFE9BC)));
        AddRow(0, "Standing", name => new Image(Symbols.Face(name)));
        AddRow(1, "Blurred", name => new Image(Symbols.Blurred(name)));
        foreach (var (row, clip) in Shown.Index())
            AddRow(2 + row, clip, name => Playing(name, clip));
    }

    private static Skeleton Playing(string name, string clip)
    {
        var symbol = new Skeleton(Symbols.Puppet(name));
        symbol.Loop(clip);
        return symbol;
    }

    private void AddRow(int row, string caption, Func<string, Node> make)
    {
        float y = 430 - row * 176;
        foreach (var (column, name) in Names.Index())
        {
            var symbol = make(name);
            (symbol.Position, symbol.Size) = (new((column - 5.5f) * Step, y), new(Small));
            Add(symbol);
        }
        Add(new Label(TextStyle.Outlined(24), caption) { Pivot = new(0, 0.5f), Position = new(-944, y + 86) });
    }
}
