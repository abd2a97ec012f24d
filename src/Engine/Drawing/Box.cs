namespace Engine;

/// <summary>A plain rectangle with round corners. Its colour is its tint. Without a size it is a veil over its whole parent.</summary>
public class Box : Graphic
{
    private SKMaskFilter? blur;

    public Box(SKColor colour, float corner = 0)
    {
        Tint = colour;
        Corner = corner;
    }

    public float Corner { get; set; }

    /// <summary>The width, inside its rectangle, over which the edge fades away.</summary>
    public float Softness
    {
        get;
        init
        {
            field = value;
            blur = value > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, value / 6) : null;
        }
    }

    protected internal override void OnDraw(Painter painter)
    {
        var area = SKRect.Create(Size.X, Size.Y);
        if (!painter.Shows(area))
            return;
        var brush = painter.Brush(SKColors.White);
        brush.MaskFilter = blur;
        painter.Canvas.DrawRoundRect(SKRect.Inflate(area, -Softness / 2, -Softness / 2), Corner, Corner, brush);
    }
}
