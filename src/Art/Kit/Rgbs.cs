using System.Numerics;
using System.Runtime.CompilerServices;

namespace Art;

/// <summary>The colours of several neighbouring pixels, as SIMD vectors of their red, green and blue.</summary>
internal readonly record struct Rgbs(Floats R, Floats G, Floats B)
{
    [MethodImpl(HotPath.Inline)]
    public static implicit operator Rgbs(Rgb all) => new(new(all.R), new(all.G), new(all.B));

    [MethodImpl(HotPath.Inline)]
    public static Rgbs operator +(Rgbs a, Rgbs b) => new(a.R + b.R, a.G + b.G, a.B + b.B);

    [MethodImpl(HotPath.Inline)]
    public static Rgbs operator *(Rgbs a, Rgbs b) => new(a.R * b.R, a.G * b.G, a.B * b.B);

    [MethodImpl(HotPath.Inline)]
    public static Rgbs operator *(Rgbs a, Floats factor) => new(a.R * factor, a.G * factor, a.B * factor);

    [MethodImpl(HotPath.Inline)]
    public static Rgbs Mix(Rgbs from, Rgbs to, Floats share) => from * (Floats.One - share) + to * share;

    /// <summary>Returns the colours of premultiplied pixels, as if they were opaque.</summary>
    [MethodImpl(HotPath.Inline)]
    public static Rgbs Of(Vector<uint> pixels) =>
        new Rgbs(Byte(pixels), Byte(pixels >>> 8), Byte(pixels >>> 16)) * (Floats.One / Vector.MaxNative(Floats.One, Byte(pixels >>> 24)));

    /// <summary>Returns premultiplied pixels with these opacities, from 0 to 255.</summary>
    [MethodImpl(HotPath.Inline)]
    public Vector<uint> ToPixels(Vector<uint> alpha) => alpha << 24 | ToByte(B, alpha) << 16 | ToByte(G, alpha) << 8 | ToByte(R, alpha);

    [MethodImpl(HotPath.Inline)]
    private static Floats Byte(Vector<uint> bits) => Vector.ConvertToSingle((Vector<int>)bits & new Vector<int>(0xFF));

    [MethodImpl(HotPath.Inline)]
    private static Vector<uint> ToByte(Floats part, Vector<uint> alpha) =>
        (Vector<uint>)Vector.ConvertToInt32Native(part.Saturated() * Byte(alpha) + new Floats(0.5f));
}
