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

    /// <summary>The usual allocator on Linux keeps what is freed, until it is told otherwise.</summary>
    private static void TrimNativeHeap()
    {
        if (NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, "malloc_trim", out nint trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
