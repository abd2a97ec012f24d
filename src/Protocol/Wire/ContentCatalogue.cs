namespace Protocol;

/// <summary>All that can be downloaded. It travels without an envelope and needs no sign-in.</summary>
public sealed record ContentCatalogue(BundleRecord[] Bundles);

/// <param name="Size">In bytes. An estimate while the bundle has not been made yet.</param>
public sealed record BundleRecord(string Label, string Version, long Size, string[] Addresses);
