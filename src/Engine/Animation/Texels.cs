using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>The pixels of a picture inside a clear border, so that its edge is smooth and a look between pixels needs no special case.</summary>
internal sealed unsafe class Texels
{
    public const int Border = 2;

    private readonly uint[] pixels;

    public Texels(SKImage picture)
    {
        (Width, Height) = (picture.Width + 2 * Border, picture.Height + 2 * Border);
        pixels = GC.AllocateArray<uint>(Width * Height, pinned: true);
        picture.ReadPixels(PuppetEasel.Format.WithSize(picture.Width, picture.Height), (nint)(First + Border * Width + Border), Width * sizeof(uint));
    }

    public int Width { get; }

    public int Height { get; }

    public uint* First => (uint*)Unsafe.AsPointer(ref pixels[0]);

    /// <summary>Mixes a square of four pixels; right and down count in 256ths. The colour is in the first four lanes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<ushort> Mix(ulong upperPair, ulong lowerPair, int right, int down)
    {
        var pair = Lerp(Widen(upperPair), Widen(lowerPair), down);
        return Lerp(pair, Vector128.Shuffle(pair.AsUInt32(), Vector128.Create(2u, 3, 2, 3)).AsUInt16(), right);
    }

    /// <summary>The way counts in 256ths. What overflows in between comes right again in the sum.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<ushort> Lerp(Vector128<ushort> from, Vector128<ushort> to, int way) => ((from << 8) + (to - from) * (ushort)way) >>> 8;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<ushort> Widen(ulong pixels) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(pixels).AsByte());
}
