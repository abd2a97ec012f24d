using static Slot.Machines.Quetzora.QuetzoraArt;

namespace Slot.Machines.Quetzora;

/// <summary>
/// The back of the treasure cave. Its altar carries the totems, so it is not stretched to the window: mirrored copies go on beyond its sides.
/// </summary>
public sealed class CaveWall : Node
{
    public CaveWall()
    {
        var middle = new Image(Scenery.Cave);
        float width = middle.Size.X;
        Children =
        [
            middle,
            new Image(Scenery.Cave) { X = -width, FlipX = true },
            new Image(Scenery.Cave) { X = width, FlipX = true },
        ];
    }
}
