using Native;

namespace Engine;

public static unsafe class ProcessMemory
{
    /// <summary>The speaker that continues while all threads pause, or null if there is no window.</summary>
    internal static Speaker? Speaker { get; set; }

    /// <summary>
    /// Returns unused memory to the system. All threads pause for up to a tenth of a second, so call this while the player waits. The sound continues.
    /// </summary>
    public static void Release()
    {
        if (Speaker is { } speaker)
            speaker.PlayThrough(Collect);
        else
            Collect();
        _ = Task.Run(() =>
        {
            GC.WaitForPendingFinalizers();
            Libc.TrimHeap();
        });
    }

    /// <summary>
    /// Limits how much unused memory the C library of Linux keeps. By default, it has a heap for each of many threads, with gaps that other
    /// threads cannot use, and up to 64 MB at the end of each that are never returned. Call this once, before other threads start.
    /// </summary>
    public static void LimitUnusedMemory()
    {
        const int TrimThreshold = -1, MappingThreshold = -3, MaxHeaps = -8, Megabyte = 1 << 20;
        var setOption = (delegate* unmanaged<int, int, int>)Libc.Find("mallopt");
        if (setOption == null)
            return;
        setOption(MaxHeaps, Environment.ProcessorCount); // no more threads can be busy at the same time
        setOption(TrimThreshold, 4 * Megabyte);
        setOption(MappingThreshold, 32 * Megabyte); // fixed from now on; if it was lower, each scaled copy would ask the system for memory
    }

    private static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
