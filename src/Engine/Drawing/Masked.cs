namespace Engine;

/// <summary>
/// Shows its children only where a shape covers them, as strongly as it does; or only where it does not. Input is not masked.
/// For an upright rectangle, also with round corners, <see cref="Node.Clips"/> is cheaper.
/// </summary>
public class Masked : Node
{
    public Masked(Node shape) => Add(Shape = shape);

    /// <summary>Any node, such as an image or a soft box. It may move, is not seen, and counts only within its own rectangle.</summary>
    public Node Shape { get; }

    /// <summary>The shape is a hole.</summary>
    public bool ShowsOutside { get; set; }
}
