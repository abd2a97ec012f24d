namespace Engine;

/// <summary>A node that draws something itself, such as a picture, a text or a line. Its tint and blending do not affect its children.</summary>
public abstract class Graphic : Node
{
    /// <summary>The colour by which the node's own colours are multiplied. White leaves them unchanged.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Whether the node's own colours are added to those below (additive blending), as for light.</summary>
    public bool IsAdditive { get; set; }

    public Flow TintTo(SKColor tint, Duration time, Curve? ease = null)
    {
        var start = Tint;
        return Track(time.Animate(t => Tint = Colours.Mix(start, tint, t), ease));
    }
}
