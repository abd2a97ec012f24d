/*
 * Runs BundleCache against a TestStore that fails on demand. Each test starts with a cache whose
 * catalogue already lists version v1 of "machine". It then sets a fault on the store, drives the
 * cache's flows to their end with Headless.Finish, and checks the exception, the files left in the
 * folder or the requests that the store recorded.
 */
namespace Engine.Tests;

public sealed class BundleCacheTests : StageTest
{
    private readonly TestStore store = new();
    private readonly BundleCache cache;

    public BundleCacheTests()
    {
        // The bundle must be offered before CheckUpdate, which fetches the catalogue that the
        // downloads rely on.
        store.Offer("machine", "v1", ("tune.wav", 5));
        cache = Show(new BundleCache(Folder, store));
        Headless.Finish(cache.CheckUpdate());
    }

    private string Folder => Path.Combine(Headless.DataFolder, "bundles");

    /// <summary>
    /// Partial files are included, but not catalogue.json, since only names that begin with the
    /// label match.
    /// </summary>
    private string[] Files => [.. Directory.GetFiles(Folder, "machine*").Select(file => Path.GetFileName(file)).Order()];

    [Fact]
    public void CatalogueTimeout_ThrowsAndKeepsOldCatalogue()
    {
        Stage.TaskTimeout = TimeSpan.Zero;
        store.NeverResponds = true;
        Assert.Throws<IOException>(() => Headless.Finish(cache.CheckUpdate(), atMost: 25));
        Assert.Contains("machine", cache.Catalogue);
    }

    [Fact]
    public void InterruptedDownload_ResumesWhereItStopped()
    {
        InterruptHalfway();
        Assert.False(cache.IsCached("machine"));

        Headless.Finish(cache.CheckUpdate()); // as at the next start
        Download();

        // The broken stream ends at half its length, rounded down. For a bundle of 1001 bytes, the
        // second request would start at 500.
        Assert.Equal([0, cache.Catalogue["machine"].Size / 2], store.Requests.Select(request => request.From));
        Assert.Equal(["machine.v1.zip"], Files);
    }

    [Fact]
    public void CorruptPartialFile_IsDownloadedAgain()
    {
        InterruptHalfway();
        // The partial file is the only match at this point. Its new content is no beginning of the
        // bundle, so appending the rest to it would not give a valid zip.
        File.WriteAllText(Path.Combine(Folder, Files[0]), "something else");

        Download();

        Assert.NotNull(Headless.Finish(Show(new Content(cache)).Load("machine")));
    }

    [Fact]
    public void BundleNotYetMade_IsRequestedUntilReady()
    {
        // The store counts down from 3 and returns null three times, so the fourth request gets
        // the bytes.
        store.RequestsUntilReady = 3;
        Download();
        Assert.True(cache.IsCached("machine"));
    }

    [Fact]
    public void BundleNeverReady_Throws()
    {
        store.RequestsUntilReady = int.MaxValue;
        Assert.Throws<IOException>(Download);
    }

    [Fact]
    public void CorruptDownload_ThrowsAndKeepsNoFile()
    {
        // The store changes the last byte but sends the hash of the true bytes. The length is
        // right, so only the content can give the damage away.
        store.CorruptsBytes = true;
        Assert.Throws<IOException>(Download);
        Assert.Empty(Files);
    }

    [Theory]
    [InlineData(0, 1_000_000_000_000)] // too large
    [InlineData(50_000_000, 50_000_001)] // begins after the end of the partial file
    public void InvalidRangeInResponse_ThrowsAndKeepsNoFile(long from, long size)
    {
        // Leaves a partial file behind, so that the empty folder at the end shows that this file
        // is gone too.
        InterruptHalfway();
        store.ClaimedRange = (from, size);
        Assert.Throws<IOException>(Download);
        Assert.Empty(Files);
    }

    [Fact]
    public void CancelledDownload_CanBeDeletedAndRepeated()
    {
        // The stream stalls halfway, so the download cannot complete before it is cancelled.
        store.WaitsAt = 0.5f;
        cache.Download("machine").Cancel();
        Headless.Finish(cache.Delete("machine"));
        Assert.Empty(Files);

        store.WaitsAt = 1;
        Download();
        Assert.True(cache.IsCached("machine"));
    }

    [Fact]
    public void NewVersion_DeletesOldBundleOnceServerIsReachable()
    {
        Download();
        store.Offer("machine", "v2", ("tune.wav", 6));
        store.IsUnreachable = true;
        Assert.Throws<IOException>(() => Headless.Finish(cache.CheckUpdate()));
        // A new cache knows only what is on disk, so this shows that the failed update left both
        // the bundle and the saved catalogue in place.
        Assert.True(new BundleCache(Folder, store).IsCached("machine"));

        store.IsUnreachable = false;
        Headless.Finish(cache.CheckUpdate());
        Assert.False(cache.IsCached("machine"));
        Assert.Empty(Files);
    }

    [Fact]
    public void CorruptBundle_IsDeletedAndCorruptCatalogueRenamed()
    {
        Download();
        File.WriteAllText(Path.Combine(Folder, "machine.v1.zip"), "no zip");
        Assert.Null(Headless.Finish(Show(new Content(cache)).Load("machine")));
        // This is valid JSON, but its entry has neither a label nor a version.
        File.WriteAllText(Path.Combine(Folder, "catalogue.json"), "[{}]");

        var afterRestart = Show(new BundleCache(Folder, store));
        Headless.Finish(afterRestart.CheckUpdate());

        Assert.Empty(Files);
        Assert.Equal("[{}]", File.ReadAllText(Path.Combine(Folder, "catalogue.json.broken")));
    }

    [Fact]
    public void UnreadableCatalogue_CountsAsMissing()
    {
        if (!OperatingSystem.IsLinux())
            throw AnotherUser.NeedsLinux;
        File.SetUnixFileMode(Headless.DataFolder, AnotherUser.ForEverybody);
        // Takes the read permission from the owner as well. Root is not bound by file modes, so
        // the cache is created through AnotherUser.Run.
        File.SetUnixFileMode(Path.Combine(Folder, "catalogue.json"), UnixFileMode.None);
        Assert.Empty(AnotherUser.Run(() => new BundleCache(Folder, store)).Catalogue);
    }

    /// <summary>
    /// The label with a line break matters because "$" in a .NET regex also matches before a final
    /// "\n".
    /// </summary>
    [Theory]
    [InlineData("../out", "v1")]
    [InlineData("/tmp/out", "v1")]
    [InlineData("out", "v1/../../x")]
    [InlineData("out\n", "v1")]
    [InlineData("", "")]
    public void UnsafeLabelOrVersion_IsIgnored(string label, string version)
    {
        store.Offer(label, version, ("a", 1));
        Headless.Finish(cache.CheckUpdate());

        Assert.Equal(["machine"], cache.Catalogue.Keys);
        Assert.Throws<FileNotFoundException>(() => Headless.Finish(cache.Download(label)));
    }

    private void Download() => Headless.Finish(cache.Download("machine"));

    /// <summary>
    /// Leaves the first half of the bundle on disk. The stream just ends early, so the IOException
    /// comes from the cache noticing that bytes are missing. BreaksAt is reset to let the next
    /// download run through.
    /// </summary>
    private void InterruptHalfway()
    {
        store.BreaksAt = 0.5f;
        Assert.Throws<IOException>(Download);
        store.BreaksAt = 1;
    }
}
