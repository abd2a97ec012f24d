using Slot.Reels;

namespace Slot.Kit;

/// <summary>A winning symbol comes to life, in place of its face and above the frame.</summary>
public class WinAnimation : PooledEffect
{
    /// <summary>Seconds after its left neighbour, so that the eye reads a wave along the line.</summary>
    private const float WaveDelay = 0.06f;

    public WinAnimation()
    {
        Order = BoardOrder.OnCell(BoardOrder.Winners);
        Add(AnimationHandler);
    }

    public SkeletonAnimationHandler AnimationHandler { get; } = new();

    protected string Clip { get; init; } = "Win";

    protected string FastClip { get; init; } = "Win_fast";

    protected bool Loops { get; init; } = true;

    public override void Spawn(Board slot, ReelCell slotSymbol)
    {
        base.Spawn(slot, slotSymbol);
        AnimationHandler.Active = slotSymbol.Symbol.Puppet != null;
        if (!AnimationHandler.Active)
            return;
        slotSymbol.HideSymbol();
        AnimationHandler.SetDataAsset(slotSymbol.Symbol.Puppet, slotSymbol.Symbol.SkinName);
        Run(Show(Play));
    }

    protected virtual string ChooseClip() => Slot.IsFastPlay ? FastClip : Clip;

    private async Flow Play()
    {
        await GameSeconds(SlotSymbol.Reel.Column * WaveDelay);
        AnimationHandler.ChangeAnimationState(ChooseClip(), Loops);
    }
}
