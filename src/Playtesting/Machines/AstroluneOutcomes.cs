using Protocol.SlotGroup1;
using Slot.Machines.Astrolune;

namespace Playtesting;

/// <summary>What can be staged of Astrolune's ball drop.</summary>
public static class AstroluneOutcomes
{
    /// <summary>The one that pays the pool six times.</summary>
    public const int YellowVase = 8;

    public static Predicate<Trial> InVase(int id) => step => step.Data<Astrolune_MachinePlayMiniGameData>().Reward.Id == id;

    /// <summary>Waits until a gun can be chosen.</summary>
    public static async Flow<PlinkoController> BallDrop(this Staging staging)
    {
        await staging.Until(() => Stage.Current.FindAll<PlinkoDropButton>() is [{ IsLocked: false }, ..]);
        return Stage.Current.FindAll<PlinkoController>()[0];
    }
}
