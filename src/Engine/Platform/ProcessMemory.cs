using System.Runtime.InteropServices;

namespace Engine;

public static unsafe class ProcessMemory
{
    /// <summary>
    /// Hands back to the system all that nobody uses any longer. Left alone, little of it would go: pictures lie outside the heap, which
    /// does not feel their weight. Every thread stands still for up to a tenth of a second, so call this while the player waits.
    /// </summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        _ = Task.Run(() =>
        {
            GC.WaitForPendingFinalizers();
            TrimNativeHeap();
        });
    }

    /// <summary>
    /// The usual allocator on Linux has a heap for each busy thread, and lets up to 64 MB lie unused at the end of each, where no trimming
    /// reaches. Call this once, before the threads begin.
    /// </summary>
    public static void LimitSlack()
    {
        const int TrimThreshold = -1, MappingThreshold = -3, Megabyte = 1 << 20;
        var setOption = (delegate* unmanaged<int, int, int>)FindInLibc("mallopt");
        if (setOption == null)
            return;
        setOption(TrimThreshold, 4 * Megabyte);
        setOption(MappingThreshold, 32 * Megabyte); // it no longer rises by itself, and each picture would be asked of the system anew
    }

    /// <summary>The usual allocator on Linux keeps what is freed, until it is told otherwise.</summary>
    private static void TrimNativeHeap()
    {
        var trim = (delegate* unmanaged<nuint, int>)FindInLibc("malloc_trim");
        if (trim != null)
            trim(0);
    }

    /// <summary>Zero on a system without it.</summary>
    private static nint FindInLibc(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, function, out nint address) ? address : 0;
}
