using Slot.Machines.Astrolune;

namespace Playtesting;

public static class AstroluneStaging
{
    /// <summary>Waits until a gun can be chosen.</summary>
    public static async Flow<PlinkoController> BallDrop(this Staging staging)
    {
        await staging.Until(() => Stage.Current.FindAll<PlinkoDropButton>() is [{ IsLocked: false }, ..]);
        return Stage.Current.FindAll<PlinkoController>()[0];
    }
}
