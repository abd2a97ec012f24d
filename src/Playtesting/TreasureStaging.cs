using Server.Treasure;

namespace Playtesting;

public static class TreasureStaging
{
    /// <summary>Puts the signed-in player that far on the way to the wheel and to the Super Spin. The game learns of it with its next fetch.</summary>
    public static void PlaceOnTrail(this Sandbox sandbox, int megaChests, int wheels) => sandbox.Server
        .ActFor(UserService.UserData.Id, call => (TreasureTrail.Of(call) with { MegaChests = megaChests, Wheels = wheels }).Save(call))
        .Wait();
}
