using Server.Treasure;

namespace Playtesting;

public static class TreasureStaging
{
    /// <summary>Sets the player's collected mega chests and wheels on the server. The game sees them when it next loads the treasure hub.</summary>
    public static void PlaceOnTrail(this Sandbox sandbox, int megaChests, int wheels) =>
        sandbox.Act(call => (TreasureTrail.Of(call) with { MegaChests = megaChests, Wheels = wheels }).Save(call)).Wait();
}
