namespace Engine;

/// <summary>Helpers for rectangles and matrices, which also convert between the engine's types and those of Skia.</summary>
internal static class Geometry
{
    private const float Half = 0.501f, FarAway = 1e6f;

    extension(Matrix3x2 matrix)
    {
        /// <summary>The factors by which the matrix scales widths (X) and heights (Y).</summary>
        public Vector2 Zoom => new(new Vector2(matrix.M11, matrix.M12).Length(), new Vector2(matrix.M21, matrix.M22).Length());

        public bool IsUpright => matrix is { M12: 0, M21: 0, M11: > 0, M22: > 0 };

        public SKMatrix ToSkia() => new(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);

        /// <summary>Returns the smallest upright rectangle around the transformed one.</summary>
        public SKRect MapRect(SKRect area)
        {
            var middle = Vector2.Transform(new(area.MidX, area.MidY), matrix);
            var half = (Vector2.Abs(new(matrix.M11, matrix.M12)) * area.Width + Vector2.Abs(new(matrix.M21, matrix.M22)) * area.Height) / 2;
            return Rect(middle - half, half * 2);
        }
    }

    extension(SKRect area)
    {
        public Vector2 Corner => new(area.Left, area.Top);

        public Vector2 Extent => new(area.Width, area.Height);

        /// <summary>The rectangle, rounded to whole pixels. Huge numbers are limited, and NaN becomes 0.</summary>
        public SKRectI RoundedToPixels => new(Pixel(area.Left), Pixel(area.Top), Pixel(area.Right), Pixel(area.Bottom));
    }

    public static SKRect Rect(Vector2 corner, Vector2 size) => SKRect.Create(corner.X, corner.Y, size.X, size.Y);

    /// <summary>Returns the matrix that maps one rectangle onto another.</summary>
    public static Matrix3x2 RectToRect(SKRect from, SKRect to)
    {
        var scale = to.Extent / from.Extent;
        return Matrix3x2.CreateScale(scale) with { Translation = to.Corner - from.Corner * scale };
    }

    /// <summary>Rounds to whole pixels. Halves are always rounded up, so that no gap appears between neighbouring pictures.</summary>
    public static Vector2 Round(Vector2 point) => new(MathF.Floor(point.X + Half), MathF.Floor(point.Y + Half));

    private static int Pixel(float place) => (int)MathF.Floor(Math.Clamp(place, -FarAway, FarAway) + Half);
}
