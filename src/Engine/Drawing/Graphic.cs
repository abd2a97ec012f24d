namespace Engine;

/// <summary>A node that shows something of its own: a picture, a text, a line. What is set here does not count for its children.</summary>
public abstract class Graphic : Node
{
    /// <summary>Its colours are multiplied by this one; white leaves them as they are.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>It is light: added to what lies below, it never darkens.</summary>
    public bool IsAdditive { get; set; }

    public Flow TintTo(SKColor tint, Duration time, Curve? ease = null)
    {
        var start = Tint;
        return Track(time.Animate(way => Tint = Colours.Mix(start, tint, way), ease));
    }
}
