using System.Net;
using System.Security.Cryptography;
using Art;
using Server.Content;

namespace Server.Tests;

public class ContentTests : ServerTest
{
    private readonly Noise noise = new();

    protected override ServerOptions Options
    {
        get
        {
            foreach (string label in new[] { "common", "meadow" })
            {
                var sources = Directory.CreateDirectory(Path.Combine(Folder, "content", label));
                File.WriteAllText(Path.Combine(sources.FullName, "addresses.txt"), "Sky = noise");
            }
            return base.Options with { Art = new(Path.Combine(Folder, "content"), Path.Combine(Folder, "cache"), [noise]) };
        }
    }

    [Fact]
    public async Task DownloadInterruptedByServerRestart_CanBeResumed()
    {
        var bundle = await OnlyBundle();
        Assert.Equal(("meadow", "Sky", 0), (bundle.Label, bundle.Addresses.Single(), noise.TimesMade));

        var first = await Fetch($"meadow/{bundle.Version}", from: 0, to: 999);
        await Restart();
        var rest = await Fetch($"meadow/{bundle.Version}", from: 1000);

        byte[] whole = [.. await first.Content.ReadAsByteArrayAsync(), .. await rest.Content.ReadAsByteArrayAsync()];
        Assert.Equal(HttpStatusCode.PartialContent, rest.StatusCode);
        Assert.Equal($"\"{Convert.ToHexStringLower(SHA256.HashData(whole))}\"", rest.Headers.ETag!.Tag);
        Assert.Equal(1, noise.TimesMade);
    }

    [Theory]
    [InlineData("meadow/0000")]
    [InlineData("common/{0}")]
    [InlineData("..%2F..%2Fsigning.key/{0}")]
    public async Task UnknownBundlePath_ReturnsNotFound(string path) =>
        Assert.Equal(HttpStatusCode.NotFound, (await Fetch(string.Format(path, (await OnlyBundle()).Version), from: 0)).StatusCode);

    [Fact]
    public async Task FullDisk_IsReportedOnlyToLocalClient()
    {
        noise.Failure = new IOException("No space left on device", hresult: 28);
        string path = $"meadow/{(await OnlyBundle()).Version}";
        Assert.Equal(HttpStatusCode.InsufficientStorage, (await Fetch(path, from: 0)).StatusCode);
        Assert.Equal(HttpStatusCode.InternalServerError, (await Fetch(path, from: 0, forwardedFor: "203.0.113.7")).StatusCode);
        Assert.Single(Failures);
        Failures.Clear();

        noise.Failure = null;
        Assert.Equal(HttpStatusCode.PartialContent, (await Fetch(path, from: 0)).StatusCode);
    }

    [Fact]
    public async Task BundleQueue_MakesTwoAtOnceLocalRequestsFirstAndMachinesLast()
    {
        var begun = new List<string>();
        var made = new Dictionary<string, TaskCompletionSource>();
        var queue = new BundleQueue(label =>
        {
            lock (begun)
                begun.Add(label);
            return made[label].Task;
        });
        string[] labels = ["a", "b", "orchardine", "c", "d", "e"];
        foreach (string label in labels)
            made[label] = new();
        var waiting = labels.ToDictionary(label => label, label => queue.Wait(label, isLocal: false));
        var patience = TimeSpan.FromSeconds(30);
        Assert.True(SpinWait.SpinUntil(HaveTwoBegun, patience));
        Assert.Same(waiting["e"], queue.Wait("e", isLocal: true));

        made["a"].SetException(new IOException("The disk is full"));
        await Assert.ThrowsAsync<IOException>(() => waiting["a"]);
        made["e"].SetResult();
        await waiting["e"].WaitAsync(patience);
        Assert.False(waiting["c"].IsCompleted);
        foreach (string label in labels[1..5])
            made[label].SetResult();
        await Task.WhenAll(waiting["b"], waiting["c"], waiting["d"], waiting["orchardine"]).WaitAsync(patience);

        Assert.Equal(["a", "b"], begun[..2].Order());
        Assert.Equal("e", begun[2]);
        Assert.NotEqual("orchardine", begun[3]);

        bool HaveTwoBegun()
        {
            lock (begun)
                return begun.Count == 2;
        }
    }

    private async Task<BundleRecord> OnlyBundle() =>
        Assert.Single(Json.Read<ContentCatalogue>(await TestClient.Http.GetStringAsync(Server.Address + Paths.Catalogue)).Bundles);

    private Task<HttpResponseMessage> Fetch(string path, long from, long? to = null, string? forwardedFor = null)
    {
        var request = new HttpRequestMessage(HttpMethod.Get, $"{Server.Address}{Paths.Content}/{path}") { Headers = { Range = new(from, to) } };
        if (forwardedFor != null)
            request.Headers.Add("X-Forwarded-For", forwardedFor);
        return TestClient.Http.SendAsync(request);
    }

    private sealed class Noise : ISourceKind
    {
        private const int Size = 50_000;

        public int TimesMade { get; private set; }
        public Exception? Failure { get; set; }

        public IEnumerable<Source> Read(SourceFolder folder) => [new("noise", new("noise.txt"), "1", Size, Make)];

        private Asset Make()
        {
            if (Failure != null)
                throw Failure;
            TimesMade++;
            var files = new Dictionary<string, byte[]> { ["noise"] = RandomNumberGenerator.GetBytes(Size) };
            return new(new() { ["kind"] = "text", ["file"] = "noise" }, files);
        }
    }
}
