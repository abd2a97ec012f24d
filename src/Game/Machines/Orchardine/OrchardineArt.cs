using Slot.Kit;

namespace Slot.Machines.Orchardine;

/// <summary>The looks of the scene: day by default, and dusk during free spins.</summary>
public enum Daytime { Day, Dusk }

/// <summary>The addresses of Orchardine's pictures.</summary>
[Addresses("orchardine")]
public static class OrchardineArt
{
    /// <summary>The pictures of the symbols, by their names in the model. They are made for cells of 220 canvas pixels.</summary>
    public static readonly SymbolPictures Symbols = new("Orchardine");

    public static class Scenery
    {
        public const string Butterfly = "Orchardine/Scenery/Butterfly";
        public const string Firefly = "Orchardine/Scenery/Firefly";
        public const string FallingLeaf = "Orchardine/Scenery/FallingLeaf";
        public const string Robin = "Orchardine/Scenery/Robin";
        public const string Barrow = "Orchardine/Scenery/Barrow";

        /// <summary>The puppet of the hedgehog, with the clips Idle, Glad, Cheer and Mega.</summary>
        public const string Hedgehog = "Orchardine/Scenery/Hedgehog";

        public static string Land(Daytime time) => $"Orchardine/Scenery/Land/{time}";

        public static string Tree(Daytime time) => $"Orchardine/Scenery/Tree/{time}";

        public static string Cloud(Daytime time) => $"Orchardine/Scenery/Cloud/{time}";

        public static string Mill(Daytime time) => $"Orchardine/Scenery/Mill/{time}";

        public static string Sails(Daytime time) => $"Orchardine/Scenery/Sails/{time}";
    }

    /// <summary>The art around the reels. From back to front: the ground, the highlight of a win, the symbols, the frame, the boughs.</summary>
    public static class Cabinet
    {
        public const string WinGround = "Orchardine/Reels/WinGround";
        public const string WinRays = "Orchardine/Reels/WinRays";
        public const string WinFrame = "Orchardine/Reels/WinFrame";
        public const string Frame = "Orchardine/Reels/Frame";
        public const string BoughLeft = "Orchardine/Reels/BoughLeft";
        public const string BoughRight = "Orchardine/Reels/BoughRight";
        public const string Sign = "Orchardine/Reels/Sign";
        public const string FreeSpinBoard = "Orchardine/Reels/FreeSpinBoard";

        /// <summary>Returns the address of the lamps on the frame's posts. In picture 0 every other lamp is lit, and in picture 1 the rest.</summary>
        public static string PostLamps(int turn) => $"Orchardine/Reels/Lamps/Post{turn}";

        public static string BeamLamps(int turn) => $"Orchardine/Reels/Lamps/Beam{turn}";

        public static string Ground(Daytime time) => $"Orchardine/Reels/Ground/{time}";
    }

    public static class Meter
    {
        public const string PoolPlate = "Orchardine/Meter/PoolPlate";
        public const string Track = "Orchardine/Meter/Track";
        public const string Fill = "Orchardine/Meter/Fill";
        public const string Spark = "Orchardine/Meter/Spark";
        public const string Coin = "Orchardine/Meter/Coin";
        public const string Wheel = "Orchardine/Meter/Wheel";
        public const string WheelRim = "Orchardine/Meter/WheelRim";
        public const string WheelGlow = "Orchardine/Meter/WheelGlow";
    }

    /// <summary>The prize wheel of the bonus game. Its slices are counted clockwise from the top.</summary>
    public static class Wheel
    {
        public const string Disc = "Orchardine/Wheel/Disc";
        public const string Smear = "Orchardine/Wheel/Smear";
        public const string Rim = "Orchardine/Wheel/Rim";
        public const string Lamp = "Orchardine/Wheel/Lamp";
        public const string Hub = "Orchardine/Wheel/Hub";
        public const string Pointer = "Orchardine/Wheel/Pointer";
        public const string PrizeBoard = "Orchardine/Wheel/PrizeBoard";

        /// <summary>The whole wheel in the size of a symbol, for the pay table.</summary>
        public const string Icon = "Orchardine/Wheel/Icon";

        /// <summary>Returns the address of a slice's label, X1 to X10.</summary>
        public static string Multiplier(int times) => $"Orchardine/Wheel/X{times}";
    }

    /// <summary>The mill behind the prize wheel. From back to front: the yard, the tower, its sails, and the lanterns.</summary>
    public static class Mill
    {
        public const string Yard = "Orchardine/Mill/Yard";
        public const string Tower = "Orchardine/Mill/Tower";
        public const string Sails = "Orchardine/Mill/Sails";
        public const string Lanterns = "Orchardine/Mill/Lanterns";
    }

    public static class Popups
    {
        public const string Panel = "Orchardine/Popups/Panel";
        public const string Field = "Orchardine/Popups/Field";
        public const string TitleBoard = "Orchardine/Popups/TitleBoard";
        public const string FreeSpins = "Orchardine/Popups/FreeSpins";
        public const string TotalWin = "Orchardine/Popups/TotalWin";
        public const string BonusWin = "Orchardine/Popups/BonusWin";
        public const string LetsSpin = "Orchardine/Popups/LetsSpin";
    }

    public static class PayTable
    {
        public const string Panel = "Orchardine/PayTable/Panel";
        public const string Knob = "Orchardine/PayTable/Knob";

        public static readonly PayTableLook Look = new(Panel, Popups.TitleBoard, Heading: new(0xFFFFD040), Ground: new(0xFF0A4420)) { Knob = Knob };
    }

    public static class Loading
    {
        public const string Logo = "Orchardine/Loading/Logo";
        public const string Cast = "Orchardine/Loading/Cast";
    }

    /// <summary>The machine's own fonts. Prizes use the gold digits of the skin instead, and the values of coins its white ones.</summary>
    public static class Digits
    {
        /// <summary>The font for the prize pool on the meter, with digits and a comma.</summary>
        public const string Pool = "Orchardine/Digits/Pool";

        /// <summary>The font for a number of free spins: on a symbol, on the counter, and in the popup after the last spin.</summary>
        public const string Spins = "Orchardine/Digits/Spins";

        /// <summary>The large font for the number of free spins in the popup that announces them.</summary>
        public const string Count = "Orchardine/Digits/Count";
    }
}
