namespace Slot.Kit;

/// <summary>Holds the reels and their frame. In a tall window it moves down a little, to leave more of the sky free.</summary>
public sealed class BetweenBars : Node
{
    private const float LaidOutHeight = 1080, ShareAbove = 0.56f;

    /// <summary>The share of the window, from below, on which the machine may stand. One that hangs or floats needs none.</summary>
    public float Ground { get; init; } = 1;

    /// <summary>How far its feet are below the middle.</summary>
    public float Feet { get; init; }

    protected override void OnLateUpdate()
    {
        float underSky = (0.5f - ShareAbove) * (Size.Y - LaidOutHeight);
        float onGround = Feet - (0.5f - Ground) * Size.Y;
        Y = MathF.Round(MathF.Min(underSky, onGround));
    }
}
