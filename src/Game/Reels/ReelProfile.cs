namespace Slot.Reels;

public enum SpinState { Idle, MainSpin, OutSpin, Snap }

/// <summary>What tells the reel of one variant from that of another.</summary>
/// <param name="HiddenCells">Beside the rows: one below the window, the others above it.</param>
/// <param name="Overshoot">Symbols by which the strip runs past its place before it turns.</param>
/// <param name="ReturnSpeed">At which it climbs back, as a share of the spin speed.</param>
public sealed record ReelProfile(int HiddenCells, float Overshoot, float ReturnSpeed)
{
    /// <summary>How the reels of boards with equal ones move.</summary>
    public static ReelProfile Grid { get; } = new(HiddenCells: 3, Overshoot: 0.1f, ReturnSpeed: 0.3f);

    /// <summary>The same for boards whose reels each have their own rectangle.</summary>
    public static ReelProfile Table { get; } = Grid with { Overshoot = 0.2f };

    /// <summary>The reel clicks as it hits its stop. Off, any sound is its machine's.</summary>
    public bool Clicks { get; init; } = true;

    /// <summary>Results and default faces are handed to it bottom row first. Fixed faces never are.</summary>
    public bool IsBottomFirst { get; init; }
}
