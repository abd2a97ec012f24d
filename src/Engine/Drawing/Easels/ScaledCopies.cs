namespace Engine;

/// <summary>
/// Sprites at the sizes at which the window shows them. A copy is made on another thread when it is first asked for, and is
/// dropped when it has long been unused, when the memory is needed, or when the window changes its scale.
/// </summary>
internal sealed class ScaledCopies : IDisposable
{
    private const long MostBytes = 256 << 20;
    private const int FramesUnused = 3600, FramesBetweenSweeps = 60;

    private static readonly TaskFactory Workers =
        new(new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, maxConcurrencyLevel: 2).ConcurrentScheduler);

    private readonly Dictionary<Key, Copy> copies = [];
    private long frame, bytes;
    private bool waits;

    /// <summary>Pixels of the window for one of the canvas.</summary>
    public float WindowScale { get; private set; }

    /// <summary>Counts how often a copy was not ready.</summary>
    public long Misses { get; private set; }

    /// <summary>For one who waits, copies are made on the spot, so that a picture of a moment is always the same.</summary>
    public void BeginFrame(float windowScale, bool waits)
    {
        if (windowScale != WindowScale)
            Dispose();
        (WindowScale, this.waits) = (windowScale, waits);
        if (++frame % FramesBetweenSweeps == 0)
            DropUnusedSince(frame - FramesUnused);
        for (int age = FramesUnused / 2; bytes > MostBytes && age > 1; age /= 2)
            DropUnusedSince(frame - age);
    }

    /// <summary>Null until it is ready.</summary>
    public Raster? Find(Sprite sprite, in Slices slices, Vector2 pixels)
    {
        var key = new Key(sprite, pixels, slices.HasFrame ? slices.Outer.Extent : default);
        if (!copies.TryGetValue(key, out var copy))
            copies[key] = copy = Order(key, slices);
        copy.LastUsed = frame;
        if (copy.Work.IsCompleted)
            return copy.Work.GetAwaiter().GetResult();
        Misses++;
        return null;
    }

    public void Dispose() => DropUnusedSince(long.MaxValue);

    private Copy Order(Key key, Slices slices)
    {
        var copy = new Copy();
        copy.Work = waits ? Task.FromResult(Make()) : Workers.StartNew(Make);
        bytes += key.Bytes;
        return copy;

        Raster? Make() => copy.IsDropped ? null : Resampler.Resize(key.Sprite, slices, key.Pixels);
    }

    private void DropUnusedSince(long oldest)
    {
        foreach (var (key, copy) in copies)
            if (copy.LastUsed < oldest)
            {
                copies.Remove(key);
                bytes -= key.Bytes;
                copy.IsDropped = true;
                copy.Work.ContinueWith(static work => work.Result?.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
            }
    }

    private readonly record struct Key(Sprite Sprite, Vector2 Pixels, Vector2 FramedSize)
    {
        public long Bytes => (long)Pixels.X * (long)Pixels.Y * sizeof(uint);
    }

    private sealed class Copy
    {
        public Task<Raster?> Work = null!;
        public long LastUsed;
        public volatile bool IsDropped;
    }
}
