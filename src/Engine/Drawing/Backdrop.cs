namespace Engine;

/// <summary>
/// Scenery that covers its parent whatever shape that has. Its children are laid out on an area of a fixed size, which grows until
/// nothing is left bare; the lower edge stays in place, so what is lost is sky and sides.
/// </summary>
public class Backdrop : Node
{
    public Backdrop(Vector2 area) => (Size, Anchor, Pivot) = (area, new(0.5f, 0), new(0.5f, 0));

    public Backdrop(Sprite picture) : this(picture.Size) => Add(new Image(picture));

    protected internal override void OnEnabled() => Cover();

    protected internal override void OnLateUpdate() => Cover();

    private void Cover()
    {
        // A pixel to spare, because pictures are rounded to whole ones; but none where it fits exactly.
        var needed = Parent!.Size / Size;
        float scale = MathF.Max(needed.X, needed.Y);
        Scale = Parent.Size == Size ? 1 : scale + 1 / (Stage.PixelsPerUnit * MathF.Min(Size.X, Size.Y));
    }
}
