using SkiaSharp;
using Slot.Kit;

namespace Slot.Machines.Neonvista;

/// <summary>The scenes behind the machine: the boulevard at night, the same in rain for free spins, and the avenue where the dice roll.</summary>
public enum Street { Night, Rain, Avenue }

/// <summary>The features that a sign announces.</summary>
public enum Feature { FreeSpins, Dice }

/// <summary>The colours of the two dice in the bonus game.</summary>
public enum DieColour { Pink, Cyan }

/// <summary>The addresses of Neonvista's pictures.</summary>
[Addresses("neonvista")]
public static class NeonvistaArt
{
    public static readonly SKColor Pink = new(0xFFFF2CA8), Cyan = new(0xFF10D8FF), Dark = new(0xFF05020F);

    /// <summary>The pictures of the symbols. Each is 204 canvas pixels wide, in a cell of 206.</summary>
    public static readonly SymbolPictures Symbols = new("Neonvista");

    public static class Scenery
    {
        public const string Traffic = "Neonvista/Scenery/Traffic";
        public const string HotelSign = "Neonvista/Scenery/HotelSign";
        public const string Rain = "Neonvista/Scenery/Rain";
        public const string Splashes = "Neonvista/Scenery/Splashes";
        public const string Streaks = "Neonvista/Scenery/Streaks";
        public const string Cat = "Neonvista/Scenery/Cat";

        public static string Land(Street street) => $"Neonvista/Scenery/Land/{street}";

        public static string Hotel(Street street) => $"Neonvista/Scenery/Hotel/{street}";
    }

    public static class Cabinet
    {
        public const string WinFrame = "Neonvista/Reels/WinFrame";
        public const string FreeSpinBoard = "Neonvista/Reels/FreeSpinBoard";

        public static string Glass(Street street) => $"Neonvista/Reels/Cabinet/{street}";

        public static string Logo(Street street) => $"Neonvista/Reels/Logo/{street}";
    }

    public static class Meter
    {
        public const int Letters = 10;

        public const string Sign = "Neonvista/Meter/Sign";
        public const string Fill = "Neonvista/Meter/Fill";
        public const string Spark = "Neonvista/Meter/Spark";
        public const string Die = "Neonvista/Meter/Die";
        public const string Burst = "Neonvista/Meter/Burst";

        /// <summary>Returns the address of a lit letter of DICE AVENUE, counted from 0.</summary>
        public static string Letter(int index) => $"Neonvista/Meter/Letter{index}";
    }

    /// <summary>The tubes of the signs that announce a feature, each a picture of its own, and the glass behind them.</summary>
    public static class Signs
    {
        public const string Glass = "Neonvista/Signs/Glass";
        public const string Inner = "Neonvista/Signs/Inner";

        public static string Rim(Feature feature) => $"Neonvista/Signs/{feature}-Rim";

        public static string FirstWord(Feature feature) => $"Neonvista/Signs/{feature}-First";

        public static string SecondWord(Feature feature) => $"Neonvista/Signs/{feature}-Second";

        public static string Mark(Feature feature) => $"Neonvista/Signs/{feature}-Mark";
    }

    public static class Bonus
    {
        public const string PrizeBoard = "Neonvista/Bonus/PrizeBoard";
        public const string Ring = "Neonvista/Bonus/Ring";
        public const string Icon = "Neonvista/Bonus/Icon";

        public static string DieSide(DieColour colour, int face) => $"Neonvista/Dice/{colour}{face}";

        public static string DieIcon(DieColour colour, int face) => $"Neonvista/Dice/Icon{colour}{face}";

        /// <summary>Returns the address of the light that a die casts on the road.</summary>
        public static string DieGlow(DieColour colour) => $"Neonvista/Dice/Glow{colour}";
    }

    public static class Wheel
    {
        public const string Disc = "Neonvista/Wheel/Disc";
        public const string Smear = "Neonvista/Wheel/Smear";
        public const string Rim = "Neonvista/Wheel/Rim";
        public const string Lamp = "Neonvista/Wheel/Lamp";
        public const string Hub = "Neonvista/Wheel/Hub";
        public const string Pointer = "Neonvista/Wheel/Pointer";
        public const string PrizeBoard = "Neonvista/Wheel/PrizeBoard";

        public static string Multiplier(int times) => $"Neonvista/Wheel/X{times}";
    }

    public static class Popups
    {
        public const string Field = "Neonvista/Popups/Field";
        public const string Button = "Neonvista/Popups/Button";
        public const string TitleBoard = "Neonvista/Popups/TitleBoard";
        public const string FreeSpins = "Neonvista/Popups/FreeSpins";
        public const string TotalWin = "Neonvista/Popups/TotalWin";
        public const string BonusWin = "Neonvista/Popups/BonusWin";
        public const string LetsSpin = "Neonvista/Popups/LetsSpin";
        public const string DiceAvenue = "Neonvista/Popups/DiceAvenue";

        public static string Panel(Street street) => $"Neonvista/Popups/Panel/{street}";
    }

    public static class PayTable
    {
        public const string Panel = "Neonvista/PayTable/Panel";
        public const string Card = "Neonvista/PayTable/Card";
        public const string Knob = "Neonvista/PayTable/Knob";

        public static readonly PayTableLook Look = new(Panel, Popups.TitleBoard, Heading: new(0xFFFF70CC), Ground: new(0xFF0A0420))
        {
            Card = Card,
            Knob = Knob,
        };
    }

    public static class Loading
    {
        public const string Logo = "Neonvista/Loading/Logo";
        public const string Cast = "Neonvista/Loading/Cast";
        public const string Track = "Neonvista/Loading/Track";
        public const string Tube = "Neonvista/Loading/Tube";
    }

    public static class Digits
    {
        /// <summary>The font for amounts of coins.</summary>
        public const string Pool = "Neonvista/Digits/Pool";

        /// <summary>The font for a number of free spins: on a symbol, on the counter, and in the popup after the last spin.</summary>
        public const string Spins = "Neonvista/Digits/Spins";

        /// <summary>The large font for multipliers, and for the number of free spins in the popup that announces them.</summary>
        public const string Count = "Neonvista/Digits/Count";
    }
}
