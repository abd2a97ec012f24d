using System.IO.Compression;

namespace Art;

/// <summary>What a source becomes.</summary>
/// <param name="Description">Its entry in the bundle's index.</param>
/// <param name="Files">By their paths in the bundle. These begin with the source's name, so that no two assets share one.</param>
public sealed record Asset(JsonObject Description, IReadOnlyDictionary<string, byte[]> Files)
{
    private const string Head = ".asset.json";

    /// <summary>What is wrong with it, though it can be used: too loud, a text that leaves its box. The check reports these.</summary>
    public IReadOnlyList<string> Flaws { get; init; } = [];

    internal IEnumerable<Finding> FindingsAt(Source source) => Flaws.Select(flaw => new Finding(source.Place, $"{source.Name}: {flaw}"));

    internal static Asset Load(Stream saved)
    {
        using var zip = new ZipArchive(saved);
        var head = HeadOf(zip);
        var files = FilesOf(zip).ToDictionary(entry => entry.FullName, entry => entry.ReadAll());
        return new(head["description"]!.AsObject(), files) { Flaws = [.. head["flaws"]!.AsArray().Select(flaw => (string)flaw!)] };
    }

    /// <summary>Copies a saved asset's files into a bundle, without a stop in memory, and answers its description.</summary>
    internal static JsonNode CopyInto(ZipArchive bundle, Stream saved)
    {
        using var zip = new ZipArchive(saved);
        foreach (var file in FilesOf(zip))
            bundle.Add(file);
        return HeadOf(zip)["description"]!;
    }

    internal void Save(ZipArchive zip)
    {
        var flaws = new JsonArray([.. Flaws.Select(flaw => (JsonNode)flaw)]);
        zip.Add(Head, new JsonObject { ["description"] = Description.DeepClone(), ["flaws"] = flaws });
        zip.AddAll(Files);
    }

    private static JsonNode HeadOf(ZipArchive saved) => JsonNode.Parse(saved.GetEntry(Head)!.ReadAll())!;

    private static IEnumerable<ZipArchiveEntry> FilesOf(ZipArchive saved) => saved.Entries.Where(entry => entry.FullName != Head);
}
