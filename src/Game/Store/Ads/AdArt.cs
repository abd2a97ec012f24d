namespace Slot.Store;

/// <summary>The pictures and sounds of the machines' trailers, of the offers of coins for a video, and of the <see cref="FreeBonus"/> game.</summary>
[Addresses("ads")]
public static class AdArt
{
    public static string Label => "ads";

    public static class Film
    {
        /// <summary>The pictures behind and around a trailer's three reels. Reels are 340 x 440 pixels, 356 from centre to centre.</summary>
        public const string Glass = "Ads/Film/Glass", Cabinet = "Ads/Film/Cabinet";

        /// <summary>The lit lamps on <see cref="Cabinet"/>. Each picture shows every other lamp, so that they can blink in turn.</summary>
        public const string EvenLamps = "Ads/Film/Lamps0", OddLamps = "Ads/Film/Lamps1";

        public const string Vignette = "Ads/Film/Vignette";
        public const string Words = "Ads/Film/Words";
        public const string Music = "Ads/Sound/trailer", Hit = "Ads/Sound/trailer-hit", Fanfare = "Ads/Sound/trailer-fanfare";
    }

    public static class Offer
    {
        public const string Purse = "Ads/Offer/Purse", Crown = "Ads/Offer/Crown", Chest = "Ads/Offer/Chest", Gifts = "Ads/Offer/Gifts";

        /// <summary>The lid of the largest of the <see cref="Gifts"/>, which is open without it.</summary>
        public const string GiftLid = "Ads/Offer/GiftLid";
    }

    public static class Picks
    {
        public const string Tile = "Ads/Picks/Tile", OpenTile = "Ads/Picks/OpenTile", Coins = "Ads/Picks/Coins", Diamond = "Ads/Picks/Diamond";
        public const string Cabinet = "Ads/Picks/Cabinet", Unwrap = "Ads/Sound/unwrap";

        /// <summary>The gift boxes, in four kinds of wrapping paper. Their lids are in <see cref="Lids"/>.</summary>
        public static IReadOnlyList<string> Boxes { get; } = [.. Enumerable.Range(0, 4).Select(paper => $"Ads/Picks/Box{paper}")];

        public static IReadOnlyList<string> Lids { get; } = [.. Enumerable.Range(0, 4).Select(paper => $"Ads/Picks/Lid{paper}")];
    }
}
