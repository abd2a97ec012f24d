using System.Runtime.InteropServices;

namespace Native;

/// <summary>The C library of Linux, for what the runtime does not offer.</summary>
internal static unsafe class Libc
{
    /// <summary>The usual allocator keeps what is freed, until it is told otherwise.</summary>
    public static void TrimHeap()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim != null)
            trim(0);
    }

    /// <summary>A function's address, and zero on a system without it.</summary>
    public static nint Find(string function) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, function, out nint address) ? address : 0;
}
