using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>
/// The back of the treasure cave. Its altar carries the totems, so it is not stretched to the window: mirrored copies go on beyond its edges.
/// </summary>
public sealed class CaveWall : Node
{
    public CaveWall()
    {
        var middle = new Image(Scenery.Cave);
        var (width, height) = (middle.Size.X, middle.Size.Y);
        Children =
        [
            middle,
            new Image(Scenery.Cave) { X = -width, FlipX = true },
            new Image(Scenery.Cave) { X = width, FlipX = true },
            new Image(Scenery.Cave) { Y = height, FlipY = true },
            new Image(Scenery.Cave) { Y = -height, FlipY = true },
        ];
    }
}
