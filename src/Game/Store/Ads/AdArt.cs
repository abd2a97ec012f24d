namespace Slot.Store;

/// <summary>The pictures and sounds of trailers, offers and bonus picks.</summary>
[Addresses("ads")]
public static class AdArt
{
    public static string Label => "ads";

    public static class Film
    {
        /// <summary>Behind three reels, and round them; each reel is 340 x 440, and they stand 356 apart.</summary>
        public const string Glass = "Ads/Film/Glass", Cabinet = "Ads/Film/Cabinet";

        /// <summary>Every other lamp of the cabinet, lit.</summary>
        public const string EvenLamps = "Ads/Film/Lamps0", OddLamps = "Ads/Film/Lamps1";

        public const string Vignette = "Ads/Film/Vignette";
        public const string Words = "Ads/Film/Words";
        public const string Music = "Ads/Sound/trailer", Hit = "Ads/Sound/trailer-hit", Fanfare = "Ads/Sound/trailer-fanfare";
    }

    public static class Offer
    {
        public const string Purse = "Ads/Offer/Purse", Crown = "Ads/Offer/Crown", Chest = "Ads/Offer/Chest", Gifts = "Ads/Offer/Gifts";
    }

    public static class Picks
    {
        public const string Tile = "Ads/Picks/Tile", OpenTile = "Ads/Picks/OpenTile", Coins = "Ads/Picks/Coins", Diamond = "Ads/Picks/Diamond";
        public const string Cabinet = "Ads/Picks/Cabinet", Unwrap = "Ads/Sound/unwrap";

        /// <summary>Boxes in four papers, each with its lid.</summary>
        public static IReadOnlyList<string> Boxes { get; } = [.. Enumerable.Range(0, 4).Select(paper => $"Ads/Picks/Box{paper}")];

        public static IReadOnlyList<string> Lids { get; } = [.. Enumerable.Range(0, 4).Select(paper => $"Ads/Picks/Lid{paper}")];
    }
}
