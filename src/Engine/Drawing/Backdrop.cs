namespace Engine;

/// <summary>
/// Scenery that covers its parent whatever shape that has. Its children are laid out on an area of a fixed size, which grows until
/// nothing is left bare; the lower edge stays in place, so what is lost is sky and sides.
/// </summary>
public class Backdrop : Node
{
    public Backdrop(Vector2 area)
    {
        Size = area;
        Anchor = new(0.5f, 0);
        Pivot = new(0.5f, 0);
    }

    public Backdrop(Sprite picture) : this(picture.Size) => Add(new Image(picture));

    /// <summary>The share of what is lost in a wide window that is taken from the ground, for a picture whose best part is its sky.</summary>
    public float GroundLoss { get; init; }

    protected internal override void OnEnabled() => Cover();

    protected internal override void OnLateUpdate() => Cover();

    private void Cover()
    {
        // Pictures are rounded to whole pixels, so there is one to spare all round, unless it fits exactly.
        float spare = Vector2.Distance(Parent!.Size, Size) < 0.01f ? 0 : 1 / Stage.PixelsPerUnit;
        var needed = (Parent.Size + new Vector2(spare * 2)) / Size;
        Scale = MathF.Max(needed.X, needed.Y);
        Y = -spare - GroundLoss * (Size.Y * ScaleY - Parent.Size.Y - spare * 2);
    }
}
