namespace Engine;

/// <summary>A line of the catalogue. The size may be an estimate.</summary>
public sealed record BundleInfo(string Label, string Version, long Size, string[] Addresses);

/// <summary>A bundle's file from the byte <paramref name="From"/> on. Size and hash (in hex digits) are those of the whole file.</summary>
public sealed record BundleBytes(Stream Stream, long From, long Size, string Sha256);

/// <summary>Where bundles are downloaded from. Whatever goes wrong on the way is an <see cref="IOException"/>.</summary>
public interface IBundleStore
{
    Task<BundleInfo[]> GetCatalogue(CancellationToken cancel);

    /// <summary>From that byte on if it can, and else from the beginning. Null while the bundle is still being made: ask again.</summary>
    Task<BundleBytes?> GetBundle(BundleInfo bundle, long from, CancellationToken cancel);
}
