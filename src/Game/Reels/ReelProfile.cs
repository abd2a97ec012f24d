namespace Slot.Reels;

public enum SpinState { Idle, MainSpin, OutSpin, Snap }

/// <summary>What tells the reel of one variant from that of another.</summary>
/// <param name="HiddenCells">Beside the rows: one below the window, the others above it.</param>
/// <param name="Overshoot">Symbols by which the strip runs past its place before it turns.</param>
/// <param name="ReturnSpeed">At which it climbs back, as a share of the spin speed.</param>
public sealed record ReelProfile(int HiddenCells, float Overshoot, float ReturnSpeed);
