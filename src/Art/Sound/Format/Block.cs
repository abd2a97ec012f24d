namespace Art.Sound;

/// <summary>A line at the left margin, and the indented lines below it.</summary>
internal sealed class Block(RecipeLine heading)
{
    private Block? original;

    public RecipeLine Heading => heading;
    public List<RecipeLine> Lines { get; } = [];
    public string Kind => heading.First;
    public string Name => heading.Word(1);
    public IEnumerable<RecipeLine> AllLines => (original?.AllLines ?? []).Concat(Lines);

    /// <summary>The text of the block, including that of the block on which it is based.</summary>
    public string Text => string.Join('\n', [original?.Text, heading.Written, .. Lines.Select(line => line.Written)]);

    public static List<Block> AllOf(SourceFile file)
    {
        List<Block> blocks = [];
        foreach (var line in RecipeLine.AllOf(file))
        {
            if (line.Indent == 0)
                blocks.Add(new(line));
            else
                (blocks.LastOrDefault() ?? throw line.Error("this line does not belong to a block")).Lines.Add(line);
        }
        return blocks;
    }

    /// <summary>Bases this block on another, whose settings it uses where it has none of its own. Music also uses the other's lines.</summary>
    public void Follow(Block other)
    {
        original = other;
        heading.Under = other.Heading;
    }

    public void RefuseUnread()
    {
        heading.RefuseUnread();
        Lines.ForEach(line => line.RefuseUnread());
    }
}
