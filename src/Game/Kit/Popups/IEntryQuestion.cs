namespace Slot.Kit;

/// <summary>A popup with which a machine greets the player, and which wants a choice before anything can be played.</summary>
public interface IEntryQuestion
{
    /// <summary>The question is being asked.</summary>
    bool Active { get; }

    /// <summary>Leaves all as it was on the last visit. Is over when the popup has gone.</summary>
    Flow KeepChoice();
}
