namespace Slot.Kit;

public static partial class Skin
{
    /// <summary>96 across, and sharp up to twice that.</summary>
    public const string Coin = "Common/Coin/Face";

    /// <summary>76 across, and sharp up to twice that.</summary>
    public const string Star = "Common/Star";

    /// <summary>A coin of 128 from all sides, in the order in which it turns.</summary>
    public static IReadOnlyList<string> TurningCoin { get; } = [.. Enumerable.Range(0, 12).Select(side => $"Common/Coin/{side}")];

    /// <summary>Meant to be added. All but the glint are white, to be tinted.</summary>
    public static class Light
    {
        public const string Glow = "Common/Light/Glow";
        public const string Rays = "Common/Light/Rays";
        public const string FineRays = "Common/Light/FineRays";
        public const string Glint = "Common/Light/Glint";
        public const string Mote = "Common/Light/Mote";
        public const string Gleam = "Common/Light/Gleam";
    }

    /// <summary>Fonts for amounts: figures, , . + - x % : / and the letters of the short forms. Gold is painted at 104, white at 72.</summary>
    public static class Digits
    {
        public const string Gold = "Common/Digits/Gold";
        public const string White = "Common/Digits/White";
    }
}
