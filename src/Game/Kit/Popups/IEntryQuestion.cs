namespace Slot.Kit;

/// <summary>A popup that asks the player for a choice when a machine is entered and ready for a spin. The player can also open it later.</summary>
public interface IEntryQuestion
{
    /// <summary>Whether the popup is open.</summary>
    bool Active { get; }

    /// <summary>Closes the popup, and leaves the player's choice as it was. Used for automatic play, as in tests.</summary>
    Flow KeepChoice();
}
