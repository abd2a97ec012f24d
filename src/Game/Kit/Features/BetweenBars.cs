namespace Slot.Kit;

/// <summary>Holds a machine's reels and what stands round them. Of the height that a window has to spare, a little more lies above than below.</summary>
public sealed class BetweenBars : Node
{
    private const float LaidOutHeight = 1080, ShareAbove = 0.56f;

    protected override void OnLateUpdate() => Y = MathF.Round((0.5f - ShareAbove) * (Size.Y - LaidOutHeight));
}
