namespace Art;

/// <summary>The colours of a label's outlines, shadows and light, and its metals. The label's own *.look files override the common ones.</summary>
public sealed class Look
{
    internal const string FilePattern = "*.look";

    private readonly Dictionary<string, Material> materials = new(Material.BuiltIn);
    private readonly SortedDictionary<string, string> metalRows = new(StringComparer.Ordinal);
    private string colourLines = "";

    public Look(SourceFolder folder)
    {
        foreach (var line in folder.CommonFiles(FilePattern).Concat(folder.Files(FilePattern)).SelectMany(RecipeLine.AllOf))
            folder.Try(() => Read(line));
    }

    /// <summary>The colour of the outline of every object.</summary>
    public SKColor Ink { get; private set; } = Paints.DarkLine;

    public SKColor Shadow { get; private set; } = Paints.Shadow;

    public string ReliefHint => $"expected puff, round or chisel, then a size, then one of {string.Join(' ', materials.Keys)}";

    public Material? MaterialNamed(string name) => materials.GetValueOrDefault(name) is { } found ? found with { Shadow = Shadow } : null;

    /// <summary>Returns the colours and metals that a source with this text can use. Changes to other metals do not repaint its picture.</summary>
    public string UsedBy(string source) =>
        string.Concat([colourLines, .. metalRows.Where(row => source.Contains(row.Key, StringComparison.Ordinal)).Select(row => row.Value)]);

    private static SKColor? ColourOf(RecipeLine line, string setting) =>
        line.Text(setting) is { } text ? Notation.Colour(text, line) : (SKColor?)null;

    private void Read(RecipeLine line)
    {
        if (line.First == "colours")
            ReadColours(line);
        else if (line is { First: "metal", Words.Count: 6 })
            ReadMetal(line);
        else
            throw line.Error("expected 'colours line= shadow= light= shade= bounce=' or 'metal NAME BOUNCE GLOSS HARDNESS MIRROR'");
        line.RefuseUnread();
    }

    private void ReadColours(RecipeLine line)
    {
        colourLines += line.Written;
        Ink = ColourOf(line, "line") ?? Ink;
        Shadow = ColourOf(line, "shadow") ?? Shadow;
        foreach (string name in Material.TintedNames)
        {
            var paint = materials[name];
            materials[name] = paint with
            {
                Light = ColourOf(line, "light") ?? paint.Light,
                Shade = ColourOf(line, "shade") ?? paint.Shade,
                Bounce = ColourOf(line, "bounce") ?? paint.Bounce,
            };
        }
    }

    private void ReadMetal(RecipeLine line)
    {
        var bounce = Notation.Colour(line.Word(2), line);
        float specular = (float)line.Parse("gloss", line.Word(3));
        int shininess = (int)line.Parse("hardness", line.Word(4));
        metalRows[line.Word(1)] = string.Join(' ', line.Words);
        materials[line.Word(1)] = new(bounce, bounce.Alpha / 255f, specular, shininess)
        {
            Mirror = [.. line.Word(5).Split(',').Select(band => (Rgb)Notation.Colour(band, line))],
        };
    }
}
