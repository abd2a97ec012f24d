namespace Protocol;

/// <summary>The list of all bundles that the game can download. It is sent without a <see cref="ResponseData"/> and needs no sign-in.</summary>
public sealed record ContentCatalogue(BundleRecord[] Bundles);

/// <param name="Size">An estimate of the bundle file's size in bytes, usually too high.</param>
public sealed record BundleRecord(string Label, string Version, long Size, string[] Addresses);
