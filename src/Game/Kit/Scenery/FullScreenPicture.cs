namespace Slot.Kit;

/// <summary>
/// Holds scenery that is painted large enough for the usual windows, and grows only beyond them. So it keeps its place beside the reels,
/// where a <see cref="Backdrop"/> would stretch away from them.
/// </summary>
public class FullScreenPicture : Node
{
    private static readonly Vector2 Painted = new(2560, 1440);

    protected override void OnLateUpdate() => Scale = MathF.Max(1, MathF.Max(Stage.Size.X / Painted.X, Stage.Size.Y / Painted.Y));
}
