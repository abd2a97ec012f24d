namespace Slot.Kit;

/// <summary>Holds the reels and what stands round them. Of a window's spare height, a little more lies above than below.</summary>
public sealed class BetweenBars : Node
{
    private const float LaidOutHeight = 1080, ShareAbove = 0.56f;

    protected override void OnLateUpdate() => Y = MathF.Round((0.5f - ShareAbove) * (Size.Y - LaidOutHeight));
}
