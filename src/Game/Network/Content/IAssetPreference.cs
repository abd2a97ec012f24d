namespace Slot.Core.ContentBundleModule;

/// <summary>A behaviour that names an asset by its address, and fetches it by itself.</summary>
public interface IAssetPreference
{
    string Address { get; }

    /// <summary>Is appended to the address, as "[u7]" for a picture of an atlas.</summary>
    string SubAddress { get; }

    /// <summary>What its target holds now.</summary>
    object? Asset { get; }

    /// <summary>A load has come to its end, with or without an asset.</summary>
    bool IsLoaded { get; set; }

    Flow LoadAsset();

    void UnloadAsset();
}
