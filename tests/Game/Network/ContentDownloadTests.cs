namespace Slot.Tests.Network;

public sealed class ContentDownloadTests : ContentTest
{
    [Theory]
    [InlineData("machine", false, true, 1)]
    [InlineData("reel", false, true, 1)]
    [InlineData("machine", true, false, 1)]
    [InlineData("common", true, true, 1)]
    [InlineData("click.wav", true, true, 1)]
    [InlineData("unknown", false, false, 1)]
    [InlineData("", false, false, 0)]
    public void Download_ReturnsWhetherContentIsAvailable(string address, bool isUnreachable, bool isAvailable, int reportedOutcomes)
    {
        Store.IsUnreachable = isUnreachable;

        Assert.Equal(isAvailable, Headless.Finish(Manager.DownloadAssetsByAddress(address, autoShowErrorPopup: true)));

        Assert.Equal(Enumerable.Repeat((true, isAvailable), reportedOutcomes), Manager.Outcomes);
        Assert.Equal(isAvailable && !isUnreachable, Headless.Finish(Manager.IsBundleCachedAsync(address)));
    }

    [Fact]
    public void CancelledCaller_KeepsSharedDownloadRunning()
    {
        float progress = 0;
        var first = Manager.DownloadAssetsByAddress("machine", (_, _, _) => Assert.Fail("The cancelled caller still gets reports"));
        var second = Manager.DownloadAssetsByAddress("machine", (_, _, fraction) => progress = fraction);
        first.Cancel();

        Assert.True(Headless.Finish(second));
        Assert.InRange(progress, 0.9f, 1);
        Assert.Single(Store.Requests);
        Assert.Equal(1, Manager.CurrentLoadedAssets);
    }

    [Fact]
    public void DownloadProgress_IsReportedAfterRelativeGrowthOfTenPercent()
    {
        List<double> reported = [];
        Stage.TaskTimeout = TimeSpan.Zero;
        Store.WaitsAt = 0;
        var download = Manager.DownloadAssetsByAddress("machine", (_, _, fraction) => reported.Add(Math.Round(fraction, 2)));
        foreach (float share in new[] { 0.5f, 0.54f, 0.56f, 1 })
        {
            // A second caller who joins the download now learns its current progress.
            float seen = 0;
            Store.WaitsAt = share;
            StepUntil(() =>
            {
                using (Manager.DownloadAssetsByAddress("machine", (_, _, fraction) => seen = fraction))
                    Stage.Step(Headless.Frame);
                return seen > share - 0.001f || download.IsOver;
            });
        }

        Assert.Equal([0.5, 0.56, 1], reported);
    }

    [Fact]
    public void DownloadQueue_ContinuesInOrderAfterFailureOrStop()
    {
        Stage.GameTime.Speed = 0;
        Store.WaitsAt = 0;
        string[] labels = ["machine", "unknown", "icons", "banner", "icons"];
        var calls = Array.ConvertAll(labels, label => Manager.QueueDownloadAssetsByAddress(label));
        Assert.Equal(["machine"], labels.Where(Manager.IsDownloadingAssets));
        Assert.All(labels, label => Assert.True(Manager.IsQueueDownloadingAssets(label)));

        Manager.StopDownloadAssetsByAddress("machine");
        Store.WaitsAt = 1;

        Assert.Equal([false, false, true, true, true], calls.Select(call => Headless.Finish(call)));
        Assert.Equal(["icons", "banner"], Store.Requests.Select(request => request.Label).Where(label => label != "machine"));
        Assert.Equal(4, Manager.Outcomes.Count);
        Assert.DoesNotContain(labels, Manager.IsQueueDownloadingAssets);
    }

    [Fact]
    public void ImmediateDownload_SkipsQueue()
    {
        Store.WaitsAt = 0;
        Stage.Run(Manager.QueueDownloadAssetsByAddress("machine"));
        Stage.Run(Manager.QueueDownloadAssetsByAddress("icons"));
        Stage.TaskTimeout = TimeSpan.Zero;

        Stage.Run(Manager.DownloadAssetsByAddress("icons"));

        StepUntil(() => Store.Requests.Count == 2);
        Assert.True(Manager.IsDownloadingAssets("machine"));
    }

    [Fact]
    public void BundleReplacedOnServerBeforeDownload_LoadsNewVersion()
    {
        Store.Offer("machine", "v2", ("reel", 5));
        Assert.Equal(5, Headless.Finish(Manager.LoadAsset<Sprite>("reel"))!.Size.X);
    }

    [Fact]
    public void ClearingLabel_CancelsDownloadAndKeepsShippedContent()
    {
        Headless.Finish(Manager.DownloadAssetsByAddress("icons"));
        Store.WaitsAt = 0.5f;
        var download = Manager.DownloadAssetsByAddress("machine");

        Headless.Finish(Manager.ClearMemoryCache(clearDisk: true, "machine", "icons", "common", null));

        Assert.False(Headless.Finish(download));
        Assert.Empty(Directory.GetFiles(Headless.DataFolder, "*.zip*", SearchOption.AllDirectories));
        Assert.NotNull(Headless.Finish(Manager.LoadAsset<Sprite>("logo")));
    }

    [Fact]
    public void ClearDiskCache_DeletesBundlesWhoseNameContainsText()
    {
        Headless.Finish(Manager.DownloadAllAssets());
        Headless.Finish(Manager.ClearDiskCache(""));
        Headless.Finish(Manager.ClearDiskCache("ICON"));
        string[] labels = ["banner", "icons", "machine"];
        Assert.Equal(["banner", "machine"], labels.Where(label => Headless.Finish(Manager.IsBundleCachedAsync(label))));
    }

    /// <summary>Steps the stage, a frame at a time, until the condition is met. Fails after a minute on the computer's clock.</summary>
    private void StepUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Stage.Step(Headless.Frame);
        return condition();
    }, TimeSpan.FromMinutes(1)));
}
