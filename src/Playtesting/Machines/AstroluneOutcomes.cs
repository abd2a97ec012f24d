using Protocol.SlotGroup1;

namespace Playtesting;

/// <summary>What can be staged of Astrolune's ball drop.</summary>
public static class AstroluneOutcomes
{
    /// <summary>The one that pays the pool six times.</summary>
    public const int YellowVase = 8;

    public static Predicate<Trial> InVase(int id) => step => step.Data<Astrolune_MachinePlayMiniGameData>().Reward.Id == id;
}
