using Slot.Reels;

namespace Slot.Kit;

/// <summary>What lights up behind a winning symbol. It is as large as its cells; a machine puts its pictures into it.</summary>
public class WinOutline : PooledEffect
{
    /// <summary>In an outline that lies over the shade: the order of a part that is to lie over the winning symbol.</summary>
    protected const int OverSymbol = BoardOrder.Winners + 1 - BoardOrder.LitGround;

    private const float FadeSeconds = 0.12f;

    public WinOutline() : this(isOverShade: false) { }

    /// <param name="isOverShade">On a board with a <see cref="BoardShade"/>. It then covers the face, so the symbol needs its animation.</param>
    public WinOutline(bool isOverShade) => Order = BoardOrder.OnCell(isOverShade ? BoardOrder.LitGround : BoardOrder.CellGround);

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        Size = slotSymbol.FaceSize;
        Opacity = 0;
        Run(FadeTo(1, GameSeconds(FadeSeconds)));
    }
}

/// <summary>Rays that turn between a ground and a frame.</summary>
public abstract class RayOutline : WinOutline
{
    /// <param name="window">To which the rays are cut.</param>
    protected RayOutline(string ground, string rays, string frame, Vector2 window, bool isOverShade = false) : base(isOverShade) => Children =
    [
        new Image(ground),
        new Node { Size = window, Clips = true, Children = [new Image(rays) { With = [new Turning(Stage.GameTime, -24)] }] },
        new Image(frame),
    ];
}
