namespace Engine;

/// <summary>A background of a fixed size, which is scaled until it covers its whole parent. Its sides, top or bottom may be cut off.</summary>
public class Backdrop : Node
{
    public Backdrop(Vector2 area)
    {
        Size = area;
        Anchor = new(0.5f, 0);
        Pivot = new(0.5f, 0);
    }

    public Backdrop(Sprite picture) : this(picture.Size) => Add(new Image(picture));

    /// <summary>The share of the cut-off height that is taken from the lower edge instead of the top, from 0 to 1.</summary>
    public float GroundLoss { get; init; }

    protected internal override void OnEnabled() => Cover();

    protected internal override void OnLateUpdate() => Cover();

    private void Cover()
    {
        // Pictures are drawn on whole pixels, so the area is a pixel larger on each side to leave no gap, unless it fits exactly.
        float margin = Vector2.Distance(Parent!.Size, Size) < 0.01f ? 0 : 1 / Stage.PixelsPerUnit;
        var needed = (Parent.Size + new Vector2(margin * 2)) / Size;
        Scale = MathF.Max(needed.X, needed.Y);
        Y = -margin - GroundLoss * (Size.Y * ScaleY - Parent.Size.Y - margin * 2);
    }
}
