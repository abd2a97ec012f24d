using System.IO.Compression;

namespace Art;

/// <summary>What the catalogue says of a label. It is kept like an asset, so that a later start need not write out any recipe.</summary>
/// <param name="Version">Changes whenever the bundle would.</param>
/// <param name="EstimatedSize">In bytes.</param>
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
