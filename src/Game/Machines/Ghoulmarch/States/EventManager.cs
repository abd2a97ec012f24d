namespace Slot.Machines.Ghoulmarch;

/// <summary>What the states tell the machine's displays.</summary>
public sealed class EventManager
{
    /// <summary>The reels rest.</summary>
    public Signal OnEndSpin { get; } = new();

    /// <summary>The answer to start-game has been read.</summary>
    public Signal OnInitGame { get; } = new();

    public Signal OnEnterFreeSpin { get; } = new();

    public Signal OnExitFreeSpin { get; } = new();

    /// <summary>A free spin begins.</summary>
    public Signal OnFreeSpinSpin { get; } = new();

    public Signal OnFreeSpinAddSpin { get; } = new();

    /// <summary>A soldier has reached the cannon.</summary>
    public Signal OnAddProgressive { get; } = new();

    public Signal ReSpinInit { get; } = new();

    public Signal ReSpinOnDecreaseSpin { get; } = new();

    public Signal ReSpinOnIncreaseSpin { get; } = new();

    /// <summary>The army has marched.</summary>
    public Signal OnEnterProgressTrigger { get; } = new();
}
