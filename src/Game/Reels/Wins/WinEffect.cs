namespace Slot.Reels;

/// <summary>Something from a pool that is shown for one cell. The reel's window does not cut it off.</summary>
public abstract class WinEffect : Node
{
    private Flow? showing;

    protected WinEffect() => IgnoresClips = true;

    public Board Slot { get; private set; } = null!;

    public ReelCell SlotSymbol { get; private set; } = null!;

    public virtual void Spawn(Board slot, ReelCell slotSymbol)
    {
        Slot = slot;
        SlotSymbol = slotSymbol;
    }

    /// <summary>Goes back to its pool.</summary>
    public abstract void Release();

    protected override void OnDisabled() => showing?.Cancel();

    /// <summary>One show at a time, which ends when the effect is switched off: it never touches the next user.</summary>
    protected Flow Show(Func<Flow> show)
    {
        Restart(ref showing, show);
        return showing!;
    }
}
