namespace Engine;

/// <summary>A plain rectangle with round corners. Its colour is its tint.</summary>
public class Box : Graphic
{
    public Box(SKColor colour, float corner = 0) => (Tint, Corner) = (colour, corner);

    public float Corner { get; set; }

    protected internal override void OnDraw(Painter painter) =>
        painter.Canvas.DrawRoundRect(0, 0, Size.X, Size.Y, Corner, Corner, painter.Brush(SKColors.White));
}
