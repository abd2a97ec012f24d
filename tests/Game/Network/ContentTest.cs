namespace Slot.Tests.Network;

/// <summary>Base class for tests of the content manager, which has small bundles and has fetched their catalogue.</summary>
public abstract class ContentTest : StageTest
{
    protected ContentTest()
    {
        var shipped = new TestSource(Headless.DataFolder);
        shipped.Put("common", TestStore.Zip(("logo", 8), ("click.wav", 1), ("hall.wav", 20)));
        Store.Offer("machine", "v1", ("reel", 4), ("click.wav", 2), ("tune.wav", 30));
        Store.Offer("icons", "v1", ("Atlas[a]", 1), ("Atlas[b]", 2));
        Store.Offer("banner", "v1", ("BigAtlas[a]", 3));
        var cache = Show(new BundleCache(Path.Combine(Headless.DataFolder, "bundles"), Store));
        Show(new Content(shipped, cache));
        Manager = Show(new RecordingManager(cache));
        Headless.Finish(Manager.DoInitialize());
        Headless.Finish(Manager.CheckUpdate());
    }

    protected TestStore Store { get; } = new();

    protected RecordingManager Manager { get; }

    protected sealed class RecordingManager(BundleCache cache) : Slot.Core.ContentBundleModule.ContentBundleManager(cache)
    {
        public List<(bool ShowsPopup, bool Result)> Outcomes { get; } = [];

        protected override void HandleDownloadError(bool autoShowErrorPopup, bool result) => Outcomes.Add((autoShowErrorPopup, result));
    }
}
