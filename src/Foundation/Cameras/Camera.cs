using System.Drawing;

namespace Foundation;

/// <summary>
/// A part of the window that shows a world. To move or zoom, move or scale <see cref="World"/> the other way. Its parent should be as
/// large as the stage.
/// </summary>
public class Camera : Node
{
    private readonly Node lens;

    public Camera() => Children = [lens = new Node { Children = [World] }];

    public Node World { get; } = new();

    /// <summary>Clear, it shows what lies behind.</summary>
    public SKColorF BackgroundColor { get; set; }

    /// <summary>Moves the view by parts of its own size.</summary>
    public Vector2 LensShift
    {
        get => new Vector2(0.5f) - lens.Anchor;
        set => lens.Anchor = new Vector2(0.5f) - value;
    }

    /// <summary>Another axis than z takes over the orders of the world's children: what lies farther along it is drawn behind.</summary>
    public Vector3 TransparencySortAxis { get; set; } = Vector3.UnitZ;

    /// <summary>The part of the window that it takes, from the lower left corner: 0 to 1.</summary>
    public RectangleF Rect
    {
        get;
        set
        {
            field = value;
            Clips = true;
            Fit();
        }
    } = new(0, 0, 1, 1);

    /// <summary>The same in pixels of the window.</summary>
    public RectangleF PixelRect
    {
        get => new(Rect.ToVector4() * ScreenSizeTwice);
        set => Rect = new(value.ToVector4() / ScreenSizeTwice);
    }

    private static Vector4 ScreenSizeTwice => new(Screen.Size, Screen.Size.X, Screen.Size.Y);

    private Vector2 WorldSize => this.WorldBounds.Size.ToVector2();

    /// <summary>A place on the stage lies inside its view.</summary>
    public bool Sees(Vector2 worldPosition) => Vector2.LessThanAll(Vector2.Abs(worldPosition - PointOnStage(new(0.5f))), WorldSize / 2);

    protected override void OnLateUpdate()
    {
        Fit();
        if (TransparencySortAxis == Vector3.UnitZ)
            return;

        // Counted from the farthest one, so that none sinks behind the background.
        float farthest = float.MinValue;
        foreach (var child in World.Children)
            farthest = MathF.Max(farthest, DepthOf(child));
        foreach (var child in World.Children)
            child.Order = (int)MathF.Round(farthest - DepthOf(child));
    }

    protected override void OnDraw(Painter painter)
    {
        if (BackgroundColor.Alpha > 0)
            painter.Canvas.DrawRect(0, 0, Size.X, Size.Y, painter.Brush((SKColor)BackgroundColor));
    }

    private float DepthOf(Node child) => Vector3.Dot(child.LocalPosition, TransparencySortAxis);

    private void Fit()
    {
        Anchor = Rect.Location.ToVector2() + Rect.Size.ToVector2() / 2;
        Size = Rect.Size.ToVector2() * Stage.Size;
    }
}
