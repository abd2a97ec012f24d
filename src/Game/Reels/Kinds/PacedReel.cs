namespace Slot.Reels;

/// <summary>The reel of a <see cref="PacedBoard"/>. Its speeds and its bounce are settings, and it stops without a sound.</summary>
public class PacedReel : Reel
{
    /// <summary>Added when the reel is measured. The reel itself stays as it is.</summary>
    public Vector2 SizeOffset { get; init; }

    protected override float StartSpeed => Board is PacedBoard { SpinType: SpinType.Fast } ? Pace.FastSpinSpeed : Pace.SpinSpeed;

    protected override Vector2 ForegroundSize => Size * new Vector2(Pace.IsGroupWidthLimit ? 2 : 1, 1);

    private PacedReelSettings Pace => (PacedReelSettings)Settings;

    public Vector2 GetGroupSize() => Size + SizeOffset;

    /// <summary>Quickens a reel that turns, until its next start.</summary>
    public virtual void SetSpeedUp(float multiplier)
    {
        if (SpinState != SpinState.Idle)
            SpinSpeed *= multiplier;
    }

    protected override ReelProfile CreateProfile() => new(HiddenCells: 2, Pace.BounceTweenHeight, Pace.BounceTweenSpeed) { Clicks = false };

    /// <summary>The face of a cell that passes. With null, any face will do.</summary>
    protected virtual SymbolDef? GetDynamicSymbol() => GetRandomSymbol(SymbolTable);

    /// <summary>The face of a cell that comes in after the stop was asked for, and shows no result. With null, a passing one.</summary>
    protected virtual SymbolDef? GetSnapSymbol(int symbolIndex) => null;

    /// <summary>The reel has come to rest. Its cells are told next.</summary>
    protected virtual void GroupStopped() { }

    protected virtual SymbolDef? GetPassingFace(ReelCell cell) => GetDynamicSymbol();

    protected sealed override SymbolDef? GetFiller(ReelCell cell, int stopIndex) =>
        (stopIndex == BeforeStop ? null : GetSnapSymbol(stopIndex)) ?? GetPassingFace(cell);

    protected sealed override void Stopped() => GroupStopped();
}

public class PacedReelSettings : ReelSettings
{
    /// <summary>Canvas pixels a second, in a fast spin.</summary>
    public required float FastSpinSpeed { get; init => field = Positive(value); }

    /// <summary>Symbols by which the strip runs past its place. At 0 it does not bounce.</summary>
    public float BounceTweenHeight { get; init; } = ReelProfile.Grid.Overshoot;

    /// <summary>How fast it climbs back, as a share of its speed.</summary>
    public float BounceTweenSpeed { get; init => field = Positive(value); } = ReelProfile.Grid.ReturnSpeed;

    /// <summary>A reel's foreground is twice as wide as the reel.</summary>
    public bool IsGroupWidthLimit { get; init; } = true;
}
