namespace Engine;

/// <summary>A sprite stretched to a size: by its frame in three by three pieces, or as a whole.</summary>
internal readonly struct Slices
{
    public const int Count = 9;

    private readonly Sprite sprite;

    public Slices(Sprite sprite, Vector2 size)
    {
        this.sprite = sprite;
        HasFrame = sprite.Frame != null && size != sprite.Size;
        Scale = size / sprite.Size;
        if (HasFrame)
        {
            // Corners that have no room shrink, and stay round.
            var room = size / Vector2.Max(sprite.Frame!.Value.Sum, new(float.Epsilon));
            Scale = new(MathF.Min(1, MathF.Min(room.X, room.Y)));
        }
        Outer = Geometry.Rect(-new Vector2(sprite.Overhang.Left, sprite.Overhang.Top) * Scale, size + sprite.Overhang.Sum * Scale);
    }

    public bool HasFrame { get; }

    /// <summary>Of the corners, or of the whole.</summary>
    public Vector2 Scale { get; }

    /// <summary>The body with its overhang, counted from the body's upper left corner.</summary>
    public SKRect Outer { get; }

    /// <summary>Where a piece lies in a picture of the sprite that is so large, and where it goes.</summary>
    public (SKRect From, SKRect To) Piece(int index, Vector2 pictureSize)
    {
        var (frame, over) = (sprite.Frame!.Value, sprite.Overhang);
        var density = pictureSize / (sprite.Size + over.Sum);
        var x = Cut(index % 3, over.Left + frame.Left, over.Right + frame.Right, pictureSize.X, density.X, Outer.Left, Outer.Right);
        var y = Cut(index / 3, over.Top + frame.Top, over.Bottom + frame.Bottom, pictureSize.Y, density.Y, Outer.Top, Outer.Bottom);
        return (new(x.From, y.From, x.FromEnd, y.FromEnd), new(x.To, y.To, x.ToEnd, y.ToEnd));
    }

    private (float From, float FromEnd, float To, float ToEnd) Cut(int index, float before, float after, float length, float density, float start, float end)
    {
        const float ThinnestMiddle = 0.01f; // margins may take the whole picture
        ReadOnlySpan<float> from = [0, before * density, MathF.Max(before * density + ThinnestMiddle, length - after * density), length];
        ReadOnlySpan<float> to = [start, start + before * Scale.X, end - after * Scale.X, end];
        return (from[index], from[index + 1], to[index], to[index + 1]);
    }
}
