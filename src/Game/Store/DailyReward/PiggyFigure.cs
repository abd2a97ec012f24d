namespace Slot.Store;

/// <summary>The piggy bank, alive.</summary>
public sealed class PiggyFigure : Skeleton
{
    public PiggyFigure() : base(PiggyArt.Figure) => Clock = Stage.RealTime;

    public bool WearsCrown { set => Skin = value ? "special" : Puppet.DefaultSkin; }
}
