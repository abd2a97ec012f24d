using Slot.Lobby;

namespace Slot.Store;

public sealed class HouseNativeAds : Behaviour, INativeAds
{
    public Node Create(Node viewPort) => new ZorvikAdmobNativeAd(viewPort);
}

/// <summary>Knows all native ads, and keeps clicks from those that lie under a window.</summary>
public sealed class NativeAdsUtils : SingletonBehaviour<NativeAdsUtils>
{
    private readonly List<ZorvikAdmobNativeAd> ads = [];

    internal static List<ZorvikAdmobNativeAd> All => Instance.ads;

    internal Signal BoughtNoAds { get; } = new();

    /// <summary>The last one is on top.</summary>
    internal List<LockAllNativeAdsWhenShown> Overlays { get; } = [];

    public static void LockClickAllAds() => LockClickOther();

    public static void UnLockClickAllAds() => LockClickOther([.. All]);

    /// <summary>Locks all but these, which it unlocks.</summary>
    public static void LockClickOther(params ZorvikAdmobNativeAd[] excluded) => All.ForEach(ad => ad.LockClick(!excluded.Contains(ad)));
}

/// <summary>For a window that lies over native ads. While it is the topmost, only its own can be clicked.</summary>
public sealed class LockAllNativeAdsWhenShown : Behaviour
{
    private readonly HashSet<ZorvikAdmobNativeAd> excludes = [];

    private static List<LockAllNativeAdsWhenShown> Shown => NativeAdsUtils.Instance.Overlays;

    public void AddRuntimeNativeAds(params IEnumerable<ZorvikAdmobNativeAd> views)
    {
        excludes.RemoveWhere(view => !view.Exists);
        excludes.UnionWith(views);
        ApplyTopmost();
    }

    protected override void OnEnabled()
    {
        Shown.Add(this);
        ApplyTopmost();
    }

    protected override void OnDisabled()
    {
        Shown.Remove(this);
        ApplyTopmost();
    }

    private static void ApplyTopmost()
    {
        if (Shown is [.., var top])
            NativeAdsUtils.LockClickOther([.. top.excludes]);
        else
            NativeAdsUtils.UnLockClickAllAds();
    }
}
