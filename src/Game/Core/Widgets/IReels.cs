namespace Slot.Core;

/// <summary>What is known of a machine's reels by those who know no reels.</summary>
public interface IReels
{
    /// <summary>The quick stop, on the result that they know.</summary>
    void StopSpin();

    /// <summary>The machine is being left.</summary>
    void Clear();
}
