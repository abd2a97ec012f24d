namespace Slot.Store;

public sealed class PiggyFigure : Skeleton
{
    private const string Special = "special";

    public PiggyFigure() : base(PiggyArt.Figure) => Clock = Stage.RealTime;

    public bool WearsCrown
    {
        get => Skin == Special;
        set => Skin = value ? Special : Puppet.DefaultSkin;
    }
}
