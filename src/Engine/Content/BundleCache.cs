using System.Text.Json;

namespace Engine;

/// <summary>Downloads bundles from a store, and keeps them in a folder, along with the latest catalogue of the store.</summary>
public sealed class BundleCache : Behaviour, IBundleSource
{
    private const string Extension = ".zip";
    private const float CatalogueTimeout = 20;

    private readonly string folder;
    private readonly IBundleStore store;
    private readonly Dictionary<string, Task> lastWork = [];

    public BundleCache(string folder, IBundleStore store)
    {
        (this.folder, this.store) = (folder, store);
        Catalogue = Checked(ReadCatalogue());
    }

    /// <summary>The bundles in the latest catalogue that was downloaded, by label.</summary>
    public IReadOnlyDictionary<string, BundleInfo> Catalogue { get; private set; }

    private string CataloguePath => Path.Combine(folder, "catalogue.json");

    /// <summary>Returns whether a label's bundle is completely downloaded, in the version that the catalogue names.</summary>
    public bool IsCached(string label) => Catalogue.TryGetValue(label, out var bundle) && File.Exists(PathOf(bundle));

    /// <summary>Downloads the latest catalogue, and deletes the bundles and versions that it no longer names.</summary>
    /// <exception cref="IOException">The store sent no catalogue. The old one is still used.</exception>
    public async Flow CheckUpdate()
    {
        Catalogue = Checked(await FetchCatalogue());
        var bundles = Catalogue.Values.ToArray();
        await Tidy(Task.Run(() =>
        {
            DeleteAllBut(bundles);
            SafeFile.Write(CataloguePath, JsonSerializer.SerializeToUtf8Bytes(bundles));
        }));
    }

    /// <summary>Downloads a label's bundle unless it is cached, and reports the progress in each frame. Continues an interrupted download.</summary>
    /// <exception cref="FileNotFoundException">The catalogue has no such label, or the store no longer has its version.</exception>
    /// <exception cref="IOException">The network or the disk has failed, or the bundle has arrived damaged.</exception>
    public async Flow Download(string label, Action<DownloadProgress>? progress = null)
    {
        if (!Catalogue.TryGetValue(label, out var bundle))
            throw new FileNotFoundException($"The catalogue has no bundle {label}");
        string path = PathOf(bundle);
        var download = new BundleDownload(store, bundle, path, Stage.ExtendTimeout);
        var stop = new CancellationTokenSource();
        using var stopAtEnd = new Scope(stop.Cancel);
        using (Meanwhile(ReportProgress(download, progress)))
            await WaitForTask(Enqueue(label, () => File.Exists(path) ? Task.CompletedTask : download.Run(stop.Token)));
        progress?.Invoke(download.Progress);
    }

    /// <summary>Deletes a label's bundle from the disk, even if it is only partly downloaded. What is loaded from it stays in memory.</summary>
    public async Flow Delete(string label)
    {
        if (!Catalogue.TryGetValue(label, out var bundle))
            return;
        await Tidy(Enqueue(label, () =>
        {
            foreach (string file in FilesOf(bundle).Where(File.Exists))
                File.Delete(file);
            return Task.CompletedTask;
        }));
    }

    Task<string?> IBundleSource.Find(string label) => Task.FromResult(IsCached(label) ? PathOf(Catalogue[label]) : null);

    /// <summary>Deletes the damaged bundle, so that the next download replaces it.</summary>
    void IBundleSource.Reject(string label, string why)
    {
        try
        {
            if (IsCached(label))
                File.Delete(PathOf(Catalogue[label]));
        }
        catch (Exception error) when (SafeFile.IsDiskTrouble(error))
        {
            Log.Error($"Cannot delete the damaged bundle {label}: {error.Message}");
        }
    }

    /// <summary>Reads the stored catalogue. Returns an empty one if that fails, since the store sends a new one at each start.</summary>
    private BundleInfo[] ReadCatalogue()
    {
        try
        {
            return SafeFile.ReadJson<BundleInfo[]>(CataloguePath) ?? [];
        }
        catch (UnauthorizedAccessException)
        {
            return [];
        }
    }

    private async Flow<BundleInfo[]> FetchCatalogue()
    {
        var stop = new CancellationTokenSource();
        using var stopAtEnd = new Scope(stop.Cancel);
        var catalogue = WaitForTask(Task.Run(() => store.GetCatalogue(stop.Token)));
        if (await Flow.First(catalogue, RealSeconds(CatalogueTimeout)) > 0)
            throw new IOException("Timed out waiting for the catalogue");
        return await catalogue;
    }

    private async Flow ReportProgress(BundleDownload download, Action<DownloadProgress>? progress)
    {
        while (progress != null)
        {
            await NextFrame;
            progress(download.Progress);
        }
    }

    /// <summary>Awaits work that changes the cache's folder. If the disk fails, this is only logged, since it does no harm.</summary>
    private async Flow Tidy(Task work)
    {
        try
        {
            await WaitForTask(work);
        }
        catch (Exception error) when (SafeFile.IsDiskTrouble(error))
        {
            Log.Warning($"Cannot update the bundle cache: {error.Message}");
        }
    }

    /// <summary>Starts work on a label's files once earlier work on them has ended. A cancelled download keeps its file open for a moment.</summary>
    private Task Enqueue(string label, Func<Task> work)
    {
        foreach (var (other, _) in lastWork.Where(it => it.Value.IsCompleted).ToList())
            lastWork.Remove(other);
        return lastWork[label] = lastWork.GetValueOrDefault(label, Task.CompletedTask).ContinueWith(_ => work(), TaskScheduler.Default).Unwrap();
    }

    private void DeleteAllBut(BundleInfo[] bundles)
    {
        string[] here = [.. Directory.CreateDirectory(folder).EnumerateFiles().Select(file => Path.Combine(folder, file.Name))];
        foreach (string file in here.Except(bundles.SelectMany(FilesOf)))
            if (file.EndsWith(Extension) || file.EndsWith(Extension + BundleDownload.PartialExtension))
                File.Delete(file);
    }

    private string PathOf(BundleInfo bundle) => Path.Combine(folder, $"{bundle.Label}.{bundle.Version}{Extension}");

    private string[] FilesOf(BundleInfo bundle) => [PathOf(bundle), PathOf(bundle) + BundleDownload.PartialExtension];

    /// <summary>Returns the valid bundles of a catalogue, by label. Label and version must be usable in a file name.</summary>
    private static Dictionary<string, BundleInfo> Checked(IEnumerable<BundleInfo?> catalogue)
    {
        Dictionary<string, BundleInfo> valid = [];
        foreach (var bundle in catalogue)
        {
            if (bundle is { Addresses: not null } && IsPlainWord(bundle.Label) && IsPlainWord(bundle.Version))
                valid[bundle.Label] = bundle;
            else
                Log.Warning($"Ignored an invalid bundle in the catalogue: {bundle?.Label} {bundle?.Version}");
        }
        return valid;
    }

    private static bool IsPlainWord(string? word) =>
        word is { Length: > 0 and <= 100 } && word.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '_' or '-');
}
