using System.Text;

namespace Art;

/// <summary>A line that is ready to be painted. Its formulas are filled in, and its area is relative to that of its parent line.</summary>
internal sealed record DrawCommand(RecipeLine Line, SKRect Area, IReadOnlyList<DrawCommand> Children);

/// <summary>
/// Converts the lines of a picture to draw commands, in which all templates, loops and formulas are resolved. The picture depends only on the text of
/// these commands, on the SVG files that they name, and on the label's <see cref="Look"/>. So a changed template repaints only the pictures that
/// really change.
/// </summary>
internal sealed class Script(PictureBook book)
{
    private const int MaxDepth = 16;

    private readonly StringBuilder text = new();
    private readonly SortedDictionary<string, SourceFile> drawings = new(StringComparer.Ordinal);

    public PictureBook Book => book;

    /// <summary>The text of all draw commands and of the SVG files that they name, for the picture's fingerprint.</summary>
    public string Text => string.Concat([text.ToString(), .. drawings.Values.Select(file => file.Text)]);

    public List<DrawCommand> Write(IReadOnlyList<Block> blocks, Names names, SKSize size) =>
        Write(blocks, new Scope(names, size, Caller: null, Depth: 0));

    private List<DrawCommand> Write(IReadOnlyList<Block> blocks, Scope scope)
    {
        var commands = new List<DrawCommand>();
        scope = scope with { Names = scope.Names.SetItem("w", Formula.Write(scope.Size.Width)).SetItem("h", Formula.Write(scope.Size.Height)) };
        foreach (var block in blocks)
        {
            if (block.Line.First == "let")
                scope = scope with { Names = PictureBook.Let(block.Line, scope.Names) };
            else
                commands.AddRange(Write(block.Line.Map(word => Formula.FillIn(word, scope.Names, block.Line)), block.Children, scope));
        }
        return commands;
    }

    private IEnumerable<DrawCommand> Write(RecipeLine line, IReadOnlyList<Block> children, Scope scope) => line.First switch
    {
        "for" => book.Rows(line.Word(1), line.Text("as") ?? "i", scope.Names, line).SelectMany(row => Write(children, scope with { Names = row })),
        "along" => Trail.Stops(line, scope.Size, scope.Names).SelectMany(stop => Write(children, scope with { Names = stop })),
        "if" => line.Word(1) is "0" or "no" ? [] : Write(children, scope),
        "inside" when scope.Caller is var (blocks, outer) => Write(blocks, outer with { Size = scope.Size }),
        "inside" => throw line.Error("'inside' can only be used in a template"),
        _ when book.Template(line.First) is { } template => [Call(template, line, children, scope)],
        _ when Verbs.Knows(line.First) => [Plain(line, scope.Size, size => Write(children, scope with { Size = size }))],
        _ => throw line.Error($"unknown verb or template '{line.First}'; the drawing verbs are: {Verbs.Names}"),
    };

    private DrawCommand Call(Block template, RecipeLine call, IReadOnlyList<Block> children, Scope scope)
    {
        if (scope.Depth == MaxDepth)
            throw call.Error($"'{call.First}' is nested more than {MaxDepth} templates deep; one of them probably calls itself");
        var head = template.Line;
        if (call.Words.Count != head.Words.Count - 1)
            throw call.Error($"wrong number of values; usage: {string.Join(' ', head.Words.Skip(1))}");
        var names = book.Globals.SetItems(head.Words.Skip(2).Zip(call.Words.Skip(1), KeyValuePair.Create));
        var group = new RecipeLine(call.Place, ["group"], call.Settings.Where(setting => !head.Settings.ContainsKey(setting.Key)));
        return Plain(group, scope.Size, size =>
        {
            names = names.SetItem("w", Formula.Write(size.Width)).SetItem("h", Formula.Write(size.Height));
            foreach (var (name, otherwise) in head.Settings)
            {
                names = names.SetItem(name, call.Text(name) ?? Formula.FillIn(otherwise, names, head));
                _ = group.Text(name); // so that an error about another setting also lists this one
            }
            return Write(template.Children, new Scope(names, size, new(children, scope), scope.Depth + 1));
        });
    }

    private DrawCommand Plain(RecipeLine line, SKSize outer, Func<SKSize, List<DrawCommand>> writeChildren)
    {
        var area = (line.Text("at") is { } at ? Notation.Area(at, line) : SKRect.Create(outer)).Grown(-(float)line.Number("inset", 0));
        if (area.Width <= 0 || area.Height <= 0)
            throw line.Error("the inset is too large for the area");
        foreach (string name in line.Words.Concat(line.Settings.Values).Where(word => word.EndsWith(".svg", StringComparison.Ordinal)))
            drawings[name] = book.Drawing(name, line);
        text.Append(line.Written).Append('{');
        var children = writeChildren(area.Size);
        text.Append('}');
        return new(line, area, children);
    }

    /// <summary>The lines that are indented under the call of a template, and the scope in which they were written.</summary>
    private sealed record Caller(IReadOnlyList<Block> Blocks, Scope Scope);

    private sealed record Scope(Names Names, SKSize Size, Caller? Caller, int Depth);
}
