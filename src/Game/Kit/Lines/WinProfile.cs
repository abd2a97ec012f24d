namespace Slot.Kit;

/// <summary>What tells the win show of one line machine from that of another. Sounds are addresses.</summary>
public sealed record WinProfile
{
    public required string PayLineSound { get; init; }

    public required string BonusSymbolSound { get; init; }

    /// <summary>Else it is heard once for all of them.</summary>
    public bool SoundsEachBonusSymbol { get; init; } = true;

    public string? FreeSpinsSound { get; init; }

    /// <summary>Else only the winning symbols tell of a line.</summary>
    public bool DrawsLines { get; init; } = true;

    /// <summary>Darkens the board while lines are shown.</summary>
    public Node? Backdrop { get; init; }
}

/// <summary>Shows how many free spins are left.</summary>
public interface IFreeSpinCounter
{
    void Show(int count);

    void SetSpinAmount(int count);

    void Hide();
}
