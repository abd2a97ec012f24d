namespace Engine;

/// <summary>A node to draw. Its matrix, colours, z-order and clip are already combined with those of its ancestors.</summary>
/// <param name="ToPixels">Converts the node's own coordinates, which begin at its pivot, to pixels of the window.</param>
/// <param name="Shade">The colour by which all colours of the node are multiplied. Its alpha is the node's opacity.</param>
internal readonly record struct DrawItem(
    Node Node, Matrix3x2 ToPixels, SKColor Shade, bool IsGrey, int Order, ClipArea Clip, bool TakesInput, Unchanged Unchanged)
{
    /// <summary>How many of the following items are drawn as one group with this one, or 0 if it does not begin a group.</summary>
    public int Members { get; init; }

    /// <summary>How many of the <see cref="Members"/> draw the shape of a mask. They come first.</summary>
    public int ShapeMembers { get; init; }

    public SKRectI ShapeBounds { get; init; }

    /// <summary>Converts the node's drawing coordinates (relative to its upper left corner, y downwards) to pixels of the window.</summary>
    public Matrix3x2 DrawingToPixels
    {
        get
        {
            var matrix = DrawingToNode(Node) * ToPixels;
            if (Unchanged.Place)
                matrix.Translation = Geometry.Round(matrix.Translation);
            return matrix;
        }
    }

    public SKRect Bounds => DrawingToPixels.MapRect(Geometry.Rect(default, Node.Size));

    public Ink Ink => Node is Graphic graphic
        ? new(Colours.Multiply(Shade, graphic.Tint), IsGrey, graphic.IsAdditive ? Blending.Add : Blending.Over)
        : new(Shade, IsGrey);

    public static DrawItem Root(Node node, in Matrix3x2 toPixels, SKRectI window) =>
        new(node, toPixels, SKColors.White, IsGrey: false, Order: 0, new(window), TakesInput: true, Unchanged.All);

    /// <summary>Returns the matrix from a node's drawing area (upper left corner, y downwards) to its own coordinates (pivot, y upwards).</summary>
    public static Matrix3x2 DrawingToNode(Node node)
    {
        var size = node.Size;
        return new(1, 0, 0, -1, -node.Pivot.X * size.X, (1 - node.Pivot.Y) * size.Y);
    }

    public static Matrix3x2 NodeToDrawing(Node node)
    {
        Matrix3x2.Invert(DrawingToNode(node), out var back);
        return back;
    }

    /// <summary>Returns whether the item fills these pixels with an opaque picture, so that nothing below it is visible there.</summary>
    public bool Hides(SKRectI pixels) =>
        Node is Image { Sprite.IsOpaque: true, FillAmount: 1, Fit: not ImageFit.KeepAspect } && Members == 0
        && Ink is { Blending: Blending.Over, Tint.Alpha: byte.MaxValue } && DrawingToPixels.IsUpright
        && Clip.CornerRadius == 0 && Clip.Bounds.Contains(pixels) && Bounds.RoundedToPixels.Contains(pixels);

    public bool Contains(Vector2 pixel) => Clip.Contains(pixel) && Matrix3x2.Invert(DrawingToPixels, out var back) && Node.Covers(Vector2.Transform(pixel, back));
}
