using System.IO.Compression;

namespace Art;

/// <summary>The entry of a label in the catalogue of bundles. It is cached, so that later starts do not have to read the recipes.</summary>
/// <param name="Version">A hash that changes whenever the contents of the bundle would change.</param>
/// <param name="EstimatedSize">An estimate of the bundle's size in bytes. For machines, it is about one and a half times the real size.</param>
public sealed record BundleSummary(string Version, long EstimatedSize, IReadOnlyList<string> Addresses)
{
    private const string Entry = "summary.txt";

    internal static BundleSummary Load(Stream saved)
    {
        using var zip = new ZipArchive(saved);
        string[] lines = zip.GetEntry(Entry)!.ReadText().Split('\n');
        return new(lines[0], long.Parse(lines[1]), lines[2..]);
    }

    internal void Save(ZipArchive zip) => zip.AddText(Entry, string.Join('\n', [Version, $"{EstimatedSize}", .. Addresses]));
}
