using System.Runtime.InteropServices;
using Native;

namespace Engine;

/// <summary>
/// Allocates memory for pictures. On Linux, large ones get memory pages of their own, since the gaps that they leave on the heap would soon take more
/// memory than the pictures. The garbage collector is told their size, or it would see only small objects and run too rarely.
/// </summary>
internal static unsafe class PictureMemory
{
    /// <summary>The size in bytes from which a picture gets memory pages of its own.</summary>
    private const int MinBytes = 64 * 1024;

    private static readonly delegate* unmanaged<nint, nint, int, int, int, nint, nint> Map =
        (delegate* unmanaged<nint, nint, int, int, int, nint, nint>)Libc.Find("mmap");

    private static readonly delegate* unmanaged<nint, nint, int> Unmap = (delegate* unmanaged<nint, nint, int>)Libc.Find("munmap");

    /// <summary>Creates a bitmap. Its pixels are undefined until they are written.</summary>
    public static SKBitmap MakeBitmap(SKImageInfo info)
    {
        if (info.BytesSize < MinBytes)
            return new(info);
        nint pixels = Take(info.BytesSize);
        GC.AddMemoryPressure(info.BytesSize);
        var bitmap = new SKBitmap();
        bitmap.InstallPixels(info, pixels, info.RowBytes, static (address, length) => Release(address, (int)length), info.BytesSize);
        return bitmap;
    }

    /// <summary>Allocates memory for pixels. Outside Linux it uses the heap, which asks the system for each large block anyway.</summary>
    private static nint Take(int length)
    {
        const int ReadAndWrite = 1 | 2, PrivateAndInMemory = 2 | 32, Populate = 0x8000; // allocates all pages now, which is faster
        const nint Refused = -1;
        if (Map == null)
            return (nint)NativeMemory.Alloc((nuint)length);
        nint memory = Map(0, length, ReadAndWrite, PrivateAndInMemory | Populate, -1, 0);
        return memory != Refused ? memory : throw new OutOfMemoryException($"Cannot allocate {length} bytes for a picture");
    }

    private static void Release(nint memory, int length)
    {
        if (Map == null)
            NativeMemory.Free((void*)memory);
        else
            Unmap(memory, length);
        GC.RemoveMemoryPressure(length);
    }
}
