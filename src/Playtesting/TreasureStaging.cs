using Server.Treasure;

namespace Playtesting;

public static class TreasureStaging
{
    /// <summary>Sets the player's steps to the wheel and to the Super Spin. The game learns of it with its next fetch.</summary>
    public static void PlaceOnTrail(this Sandbox sandbox, int megaChests, int wheels) => sandbox.Server
        .ActFor(UserService.UserData.Id, call => (TreasureTrail.Of(call) with { MegaChests = megaChests, Wheels = wheels }).Save(call))
        .Wait();
}
