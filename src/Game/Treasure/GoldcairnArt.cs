namespace Slot.Treasure;

/// <summary>The pictures of the treasure hub in its cave, of the lucky wheel on a summit, and of the Super Spin in a mint.</summary>
[Addresses(GoldcairnManager.Label)]
public static class GoldcairnArt
{
    public static class Cave
    {
        public const string Land = "Goldcairn/cave";
        public const string Logo = "Goldcairn/logo";
        public const string Flame = "Goldcairn/flame";
        public const string Pedestal = "Goldcairn/pedestal";
        public const string Beam = "Goldcairn/beam";
        public const string Socket = "Goldcairn/socket";
        public const string Gem = "Goldcairn/gem";
        public const string Wheel = "Goldcairn/small-wheel";
        public const string WheelDisc = "Goldcairn/small-disc";
        public const string Crown = "Goldcairn/crown";

        /// <summary>The coins that lie beside an open chest.</summary>
        public const string Spilt = "Goldcairn/spilt";

        /// <summary>Returns the address of the treasure's title. The treasures are "big", "mega", "wheel" and "super".</summary>
        public static string Title(string treasure) => $"Goldcairn/title-{treasure}";

        /// <summary>Returns the address of the closed chest. The chests are "big" and "mega".</summary>
        public static string ShutChest(string treasure) => $"Goldcairn/shut-{treasure}";

        /// <summary>Returns the address of the chest without its lid.</summary>
        public static string OpenChest(string treasure) => $"Goldcairn/chest-{treasure}";

        /// <summary>Returns the address of the open lid, seen from inside.</summary>
        public static string ChestLid(string treasure) => $"Goldcairn/lid-{treasure}";

        /// <summary>Returns the address of the chest's treasure.</summary>
        public static string Hoard(string treasure) => $"Goldcairn/hoard-{treasure}";
    }

    public static class Summit
    {
        public const string Land = "Goldcairn/summit";
        public const string Cloud = "Goldcairn/cloud";
        public const string Logo = "Goldcairn/wheel-logo";
        public const string Stand = "Goldcairn/wheel-stand";
        public const string Disc = "Goldcairn/wheel-disc";
        public const string Rim = "Goldcairn/wheel-rim";
        public const string Hub = "Goldcairn/wheel-hub";
        public const string Pointer = "Goldcairn/wheel-pointer";
        public const string Lamp = "Goldcairn/wheel-lamp";
        public const string Tablet = "Goldcairn/tablet";
    }

    public static class Mint
    {
        public const string Land = "Goldcairn/mint";
        public const string Logo = "Goldcairn/super-logo";
        public const string Moulds = "Goldcairn/moulds";
        public const string Frame = "Goldcairn/furnace";
        public const string Chain = "Goldcairn/chain";
        public const string Piers = "Goldcairn/piers";
        public const string Heat = "Goldcairn/heat";
        public const string Mark = "Goldcairn/mark";
        public const string Counter = "Goldcairn/counter";
        public const string Sign = "Goldcairn/sign";

        public static string Face(int symbolId) => $"Goldcairn/face-{symbolId}";

        public static string Blurred(int symbolId) => $"Goldcairn/blurred-{symbolId}";

        public static string Jackpot(int symbolId) => $"Goldcairn/jackpot-{symbolId}";
    }
}
