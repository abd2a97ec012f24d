using System.IO.Compression;
using Art;

namespace Art.Tests;

public sealed class ArchiveCacheTests : ArtTest
{
    private const int FileSize = 10_000;

    [Theory]
    [InlineData("", "", "", "c d")]
    [InlineData("a", "", "", "a d")]
    [InlineData("", "a", "", "a d")]
    [InlineData("", "", "a", "a d")]
    [InlineData("", "a", "b", "a b")]
    public void Evict_DeletesLeastRecentlyUsedUnlessOpenOrProtected(string usedAgain, string open, string protectedName, string left)
    {
        var cache = new ArchiveCache(Cache, limit: FileSize * 5 / 2);
        foreach (var (age, name) in "d c b a".Split().Index())
        {
            cache.GetOrCreate(name, Fill).Dispose();
            File.SetLastWriteTimeUtc(cache.PathOf(name), DateTime.UtcNow.AddHours(-1 - age));
        }
        cache.Find(usedAgain)?.Dispose();
        using var reading = cache.Find(open);
        if (reading != null)
            File.SetLastWriteTimeUtc(reading.Name, DateTime.UtcNow.AddDays(-1)); // as if it had been open for a day

        new ArchiveCache(Cache, limit: FileSize * 5 / 2).Evict(name => name == protectedName);

        Assert.Equal(left.Split(), Directory.GetFiles(Cache).Where(file => new FileInfo(file).Length > 0).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void EvictForDiskSpace_DeletesOnlyUnprotectedFiles()
    {
        var cache = new ArchiveCache(Cache, limit: long.MaxValue);
        foreach (string name in "a b c".Split())
            cache.GetOrCreate(name, Fill).Dispose();
        cache.Evict(name => name == "b", room: long.MaxValue);
        Assert.Null(cache.Find("a") ?? cache.Find("c"));
        Assert.NotNull(cache.Find("b"));
    }

    [Fact]
    public void LockFileCannotBeCreated_EvictsAnyway()
    {
        var old = new FileInfo(Path.Combine(Cache, new('a', 252))); // its lock file cannot be created, since the name would be too long
        old.Directory!.Create();
        File.WriteAllText(old.FullName, "old");

        new ArchiveCache(Cache, limit: 0).Evict(_ => false);

        Assert.False(File.Exists(old.FullName));
    }

    [Fact]
    public void FileCorruptedAfterUse_IsMadeAgain()
    {
        var cache = new ArchiveCache(Cache, limit: long.MaxValue);
        cache.GetOrCreate("a", Fill).Dispose();
        cache.Find("a")!.Dispose();
        byte[] bytes = File.ReadAllBytes(cache.PathOf("a"));
        bytes[FileSize / 2]++;
        File.WriteAllBytes(cache.PathOf("a"), bytes);

        Assert.Null(cache.Find("a"));
        cache.GetOrCreate("a", Fill).Dispose();
        Assert.NotNull(cache.Find("a"));
    }

    [Theory]
    [InlineData(AnotherUser.ForEverybody)]
    [InlineData(UnixFileMode.None)]
    public void FileOfAnotherUser_IsReadOrReplacedIfUnreadable(UnixFileMode mode)
    {
        if (!OperatingSystem.IsLinux())
            throw AnotherUser.NeedsLinux;
        var cache = new ArchiveCache(Cache, limit: long.MaxValue);
        cache.GetOrCreate("a", Fill).Dispose();
        File.SetLastWriteTimeUtc(cache.PathOf("a"), DateTime.UtcNow.AddDays(-1));
        File.SetUnixFileMode(cache.PathOf("a"), mode);
        foreach (string folder in new[] { Cache, Path.GetDirectoryName(Cache)! })
            File.SetUnixFileMode(folder, AnotherUser.ForEverybody);

        using var found = AnotherUser.Run(() => cache.GetOrCreate("a", Fill));
        Assert.True(found.Length > 0);
    }

    [Fact]
    public async Task ReadingDuringEviction_ReturnsWholeFiles()
    {
        var cache = new ArchiveCache(Cache, limit: 0);

        await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Run(() =>
        {
            for (int round = 0; round < 500; round++)
            {
                using (var zip = new ZipArchive(cache.GetOrCreate($"{round % 3}", Fill)))
                    Assert.Equal(FileSize, zip.Entries.Single().ReadAll().Length);
                cache.Evict(_ => false);
            }
        })));
    }

    private static void Fill(ZipArchive zip) => zip.AddText("text", new('x', FileSize));
}
