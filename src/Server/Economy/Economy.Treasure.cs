using Protocol.Models;
using Protocol.Treasure;
using Server.Treasure;
using static System.TimeSpan;

namespace Server;

internal static partial class Economy
{
    /// <summary>How many coin symbols are on the first board of a Super Spin, and the multiplier of its marked cell.</summary>
    public const int SuperSpinFirstCoins = 6, SuperSpinMultiplier = 2;

    /// <summary>The chest with the short wait. Players without coins need it, so setting the server's clock back never prolongs the wait.</summary>
    public static readonly Chest BigChest = new("big-chest", Prize: 1, FromMinutes(15),
        new(TreasureLimits.BigAdsADay, FromMinutes(2)))
    {
        IsCapped = true,
    };

    public static readonly Chest MegaChest = new("mega-chest", Prize: 4, FromHours(3),
        new(TreasureLimits.MegaAdsADay, FromMinutes(10)))
    {
        LeadsToWheel = true,
    };

    /// <summary>The wheel's prizes, in <see cref="Players.Player.Unit"/>. All must differ, since the game finds the slice by its prize.</summary>
    public static readonly int[] LuckyWheel = [4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 16, 20, 25, 50];

    /// <summary>The rules of the Super Spin. Symbol 1 is a plain coin; 3 to 6 are the jackpots Mini, Minor, Major and Grand.</summary>
    public static readonly HoldAndSpinRule SuperSpin = new()
    {
        Board = new() { Reels = 5, Rows = 3 },
        LandsPerMille = 70,
        Prizes =
        [
            new(Symbol: 1, Value: 2, Weight: 400), new(1, 3, 300), new(1, 5, 190), new(1, 10, 70),
            new(3, 20, 27), new(4, 40, 9), new(5, 100, 3), new(6, 500, 1),
        ],
    };
}
