using System.IO.Compression;

namespace Art;

/// <summary>The plan for a label's bundle: the label's sources, and the source for each address. Nothing has been made yet.</summary>
public sealed class BundlePlan
{
    internal const string AddressFile = "addresses.txt";

    /// <summary>
    /// The names of files that put some assets of a folder into a smaller label, which is downloaded sooner: orchardine/trailer.txt makes
    /// "orchardine_trailer", for an ad that is shown without downloading the machine.
    /// </summary>
    internal static readonly string[] Extracts = ["trailer", "music", "wins", "soon", "splash"];

    private readonly SourceFolder folder;
    private readonly SortedDictionary<string, Source> sources = new(StringComparer.Ordinal), addresses = new(StringComparer.Ordinal);

    /// <param name="sibling">Another plan of the folder, or null. Its sources are reused unless it has mistakes, which must be found again.</param>
    internal BundlePlan(string label, SourceFolder folder, IEnumerable<ISourceKind> kinds, BundlePlan? sibling = null)
    {
        bool isExtract = label != folder.Label;
        string listed = isExtract ? $"{label[(folder.Label.Length + 1)..]}.txt" : AddressFile;
        Label = label;
        this.folder = folder;
        if (sibling is { Findings: [] })
            sources = sibling.sources;
        else
            foreach (var kind in kinds)
                folder.Try(() => AddSources(kind));
        foreach (var line in folder.Files(listed).SelectMany(RecipeLine.AllOf))
            folder.Try(() => AddAddresses(line));
        foreach (var line in isExtract ? [] : folder.CommonFiles("*.txt").SelectMany(RecipeLine.AllOf))
            folder.Try(() => AddOverrides(line));
        Needed = [.. addresses.Values.Distinct()];
        var entries = addresses.Select(pair => $"{pair.Key} {pair.Value.Name} {pair.Value.Fingerprint}");
        Version = Fingerprint.Of([Fingerprint.OfCode("Bundles"), Label, .. entries, .. Findings.Select(finding => finding.Message)]);
    }

    public string Label { get; }

    /// <summary>A hash that changes whenever the contents of the bundle would change.</summary>
    public string Version { get; }

    /// <summary>About how large the bundle will be, in bytes.</summary>
    public long EstimatedSize => Needed.Sum(source => source.EstimatedSize);

    public IReadOnlyDictionary<string, Source> Sources => sources;
    public IReadOnlyDictionary<string, Source> Addresses => addresses;

    /// <summary>The mistakes that are found without making anything. If there are any, the bundle cannot be made.</summary>
    public IReadOnlyList<Finding> Findings => folder.Findings;

    /// <summary>The sources that have an address.</summary>
    internal IReadOnlyList<Source> Needed { get; }

    internal BundleSummary Summary => new(Version, EstimatedSize, [.. addresses.Keys]);

    internal void Pack(ZipArchive zip, Func<Source, Stream> open)
    {
        var descriptions = Needed.ToDictionary(source => source, source => Asset.CopyInto(zip, open(source)));
        var assets = new JsonObject(addresses.Select(pair => KeyValuePair.Create(pair.Key, (JsonNode?)descriptions[pair.Value].DeepClone())));
        zip.Add("index.json", new JsonObject { ["label"] = Label, ["version"] = Version, ["assets"] = assets });
    }

    private void AddSources(ISourceKind kind)
    {
        foreach (var source in kind.Read(folder))
            if (!sources.TryAdd(source.Name, source))
                folder.Report(source.Place, $"duplicate name '{source.Name}', already used in {sources[source.Name].Place}");
    }

    private void AddAddresses(RecipeLine line)
    {
        var (address, name) = Split(line);
        // A "*" does not match the label's own versions of common sources, which get the common addresses: see AddOverrides.
        var matches = Match(address, name).Where(match => !name.Contains('*') || !match.Source.OverridesCommon).ToList();
        if (matches.Count == 0)
            throw line.Error(name.Contains('*') ? $"no source matches '{name}'" : $"unknown source '{name}'");
        foreach (var match in matches)
            if (!addresses.TryAdd(match.Address, match.Source))
                throw line.Error($"duplicate address '{match.Address}'");
    }

    private void AddOverrides(RecipeLine commonLine)
    {
        var (address, name) = Split(commonLine);
        foreach (var match in Match(address, name).Where(match => match.Source.OverridesCommon))
            addresses.TryAdd(match.Address, match.Source);
    }

    private static (string Address, string Name) Split(RecipeLine line) =>
        line.Written.Split('=', StringSplitOptions.TrimEntries) is [{ Length: > 0 } address, { Length: > 0 } name]
            ? (address, name)
            : throw line.Error("expected ADDRESS = SOURCE");

    /// <summary>Returns the sources that match a name, with their addresses. The text that "*" matches replaces the "*" in the address.</summary>
    private IEnumerable<(string Address, Source Source)> Match(string address, string name)
    {
        if (name.Split('*') is not [var head, var tail])
            return sources.TryGetValue(name, out var named) ? [(address, named)] : [];
        return from source in sources.Values
               where source.Name.StartsWith(head, StringComparison.Ordinal) && source.Name[head.Length..].EndsWith(tail, StringComparison.Ordinal)
               select (address.Replace("*", source.Name[head.Length..^tail.Length]), source);
    }
}
