namespace Art.Sound;

/// <summary>The sound recipes of a label. Each of its files may use the instruments of all others, and those of the common label.</summary>
internal sealed class RecipeBook
{
    private const string FilePattern = "*.sound";

    private readonly SourceFolder folder;
    private readonly Dictionary<string, Block> blocks = [];
    private readonly Dictionary<string, Instrument> instruments = [];

    public RecipeBook(SourceFolder folder)
    {
        this.folder = folder;
        var ownFiles = folder.Files(FilePattern);
        var common = ownFiles.Count > 0 ? Read(folder.CommonFiles(FilePattern)) : [];
        var own = Read(ownFiles);
        var key = own.Find(recipe => recipe is { SetsKey: true, IsMusic: true }) is { } music ? Sequencer.KeyForEffects(music) : null;
        Own = [.. own.Select(recipe => key == null || recipe.KeepsKey ? recipe : recipe.In(key))];
        Borrowed = key == null ? [] : [.. common.Where(recipe => !recipe.KeepsKey).Select(recipe => recipe.In(key))];
    }

    public IReadOnlyList<Recipe> Own { get; }

    /// <summary>The common effects in the key that suits this label's music. Empty if no music of the label sets a key.</summary>
    public IReadOnlyList<Recipe> Borrowed { get; }

    private List<Recipe> Read(IEnumerable<SourceFile> files)
    {
        List<Block> found = [], named = [];
        List<Recipe> recipes = [];
        foreach (var file in files)
            folder.Try(() => found.AddRange(Block.AllOf(file)));
        foreach (var block in found)
            folder.Try(() => named.Add(Enter(block)));
        foreach (var block in named.OrderBy(block => block.Kind != "instrument"))
            folder.Try(() => recipes.AddRange(Read(block)));
        return recipes;
    }

    private Block Enter(Block block)
    {
        if (block.Heading.Text("like") is { } like)
            block.Follow(blocks.GetValueOrDefault(like) ?? throw block.Heading.Error($"like={like}: no valid block of this name above this one"));
        return blocks.TryAdd(block.Name, block)
            ? block
            : throw block.Heading.Error($"duplicate name '{block.Name}', already used in {blocks[block.Name].Heading.Place}");
    }

    private Recipe[] Read(Block block)
    {
        var reader = new RecipeReader(instruments);
        Recipe[] recipes = [];
        switch (block.Kind)
        {
            case "instrument":
                instruments[block.Name] = InstrumentReader.Read(block);
                break;
            case "sound":
                recipes = [.. reader.ReadSound(block)];
                break;
            case "music":
                recipes = [reader.ReadMusic(block)];
                break;
            default:
                throw block.Heading.Error($"expected instrument, sound or music, not '{block.Kind}'");
        }
        block.RefuseUnread();
        return recipes;
    }
}
