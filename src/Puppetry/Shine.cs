using System.Numerics;
using System.Runtime.CompilerServices;

namespace Puppetry;

/// <summary>Light on the painted pixels of a picture: a flash on all of them, and a slanted band that can move across.</summary>
/// <param name="Band">Its dot product with (x, y, 1) is -1 at the band's left edge, and 1 at its right edge. Zero if there is no band.</param>
internal readonly record struct Shine(float Flash, Vector3 Band)
{
    public static readonly SKColor Colour = new(0xFF, 0xF8, 0xDC);

    private const float HalfWidth = 0.18f, Slant = 0.3f, Brightest = 0.72f;
    private const int Stops = 17;

    private static readonly SKShader Gradient = SKShader.CreateLinearGradient(new(-1, 0), new(1, 0),
        [.. Enumerable.Range(0, Stops).Select(stop => Light(Strength(new(2f * stop / (Stops - 1) - 1))[0]))], SKShaderTileMode.Clamp);

    public bool IsOn => Flash > 0 || Band != default;

    /// <summary>Returns the light on a picture at this place of the puppet. As the gleam rises from 0 to 1, the band moves to the right.</summary>
    public static Shine On(Vector2 corner, Vector2 puppetSize, float flash, float gleam)
    {
        var middle = new Vector2(float.Lerp(-0.25f, 1.3f, gleam), 0.5f) * puppetSize;
        var across = new Vector2(1, Slant) / (HalfWidth * puppetSize.X);
        return new(Math.Clamp(flash, 0, 1), gleam is > 0 and < 1 ? new(across, Vector2.Dot(corner - middle, across)) : default);
    }

    /// <summary>Returns the same light in the coordinates to which the matrix moves the picture.</summary>
    public Shine Moved(in Matrix3x2 matrix) => Band != default && Matrix3x2.Invert(matrix, out var back)
        ? new(Flash, new(back.M11 * Band.X + back.M12 * Band.Y, back.M21 * Band.X + back.M22 * Band.Y, Across(back.M31, back.M32)))
        : new(Flash, default);

    /// <summary>Returns how much of the light's <see cref="Colour"/> is mixed into the pixels at these points of a row, from 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector<float> At(Vector<float> x, float y) =>
        new Vector<float>(Flash) + (Band == default ? default : (1 - Flash) * Strength(Band.X * x + new Vector<float>(Across(0, y))));

    /// <summary>Draws the light on everything that is on the canvas, so the picture should be on a layer of its own.</summary>
    /// <param name="scratchPaint">A paint that is reused for this. Its settings are replaced.</param>
    public void Paint(SKCanvas canvas, SKPaint scratchPaint)
    {
        canvas.DrawColor(Light(Flash), SKBlendMode.SrcATop);
        if (Band == default)
            return;
        scratchPaint.Reset();
        scratchPaint.Shader = Gradient;
        scratchPaint.BlendMode = SKBlendMode.SrcATop;
        canvas.Concat(new SKMatrix(Band.X, Band.Y, Band.Z, -Band.Y, Band.X, 0, 0, 0, 1).Invert());
        canvas.DrawPaint(scratchPaint);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector<float> Strength(Vector<float> across)
    {
        var near = Vector.MaxNative(default, Vector<float>.One - Vector.Abs(across));
        return Brightest * near * near;
    }

    private static SKColor Light(float strength) => Colour.WithAlpha((byte)(255 * strength));

    private float Across(float x, float y) => Band.X * x + Band.Y * y + Band.Z;
}
