using System.Numerics;

namespace Puppetry;

/// <summary>Light on the face of a part: a flash all over it, and a slanted band that runs over the puppet from left to right.</summary>
internal readonly struct Shine
{
    public static readonly SKColor Colour = new(0xFF, 0xF8, 0xDC);

    private const float HalfWidth = 0.18f, Slant = 0.3f, Brightest = 0.72f;

    /// <summary>The gleam runs from 0 to 1; the corner is where the patch lies on the puppet.</summary>
    public Shine(float flash, float gleam, Vector2 corner, Vector2 puppetSize)
    {
        Flash = flash;
        if (gleam is <= 0 or >= 1)
            return;
        var middle = new Vector2(float.Lerp(-0.25f, 1.3f, gleam), 0.5f) * puppetSize;
        var across = new Vector2(1, Slant) / (HalfWidth * puppetSize.X);
        Band = new Matrix3x2(across.X, -across.Y, across.Y, across.X, Vector2.Dot(corner - middle, across), 0);
    }

    public float Flash { get; }

    /// <summary>From the patch's pixels to the band, in which x runs from -1 at its left edge to 1 at its right one.</summary>
    public Matrix3x2? Band { get; }

    /// <summary>How much light lies at this x of the band.</summary>
    public static float Strength(float x)
    {
        float near = float.MaxNative(0, 1 - MathF.Abs(x));
        return Brightest * near * near;
    }
}
