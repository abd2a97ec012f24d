namespace Slot.Kit;

/// <summary>Holds the reels and their frame. In a tall window it moves down a little, to leave more of the sky free.</summary>
public sealed class BetweenBars : Node
{
    private const float LaidOutHeight = 1080, ShareAbove = 0.56f;

    protected override void OnLateUpdate() => Y = MathF.Round((0.5f - ShareAbove) * (Size.Y - LaidOutHeight));
}
