namespace Slot.Kit;

/// <summary>The longer shows of a machine's main game, which its board and its win display call.</summary>
public abstract class InGameAnimDisplayController : Node
{
    /// <summary>Once, when the board has been built.</summary>
    public virtual Flow Init() => Flow.Done;
}
