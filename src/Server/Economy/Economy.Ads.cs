using Server.Ads;

namespace Server;

internal static partial class Economy
{
    /// <summary>Shorter than the game's trailer, since the report of its start may be slow.</summary>
    public static readonly TimeSpan ShortestRewardedAd = TimeSpan.FromSeconds(12);

    public static readonly TimeSpan AdTicketLife = TimeSpan.FromMinutes(10);

    public const int ShopAd = 3, InterGift = 2;

    /// <summary>The gifts' coins for each level, multiplied by <see cref="AdGiftMultiplier"/>.</summary>
    public const int NewbieGiftCoins = 250_000, IdleGiftCoins = 10_000;

    public const int AdGiftMultiplier = 2;

    /// <summary>From this level on, nobody is a newcomer.</summary>
    public const int NewbieGiftEndsAtLevel = 16;

    public static readonly AdAllowance
        ShopAds = new("shop-ad", perDay: 6, wait: TimeSpan.FromMinutes(30)),
        InterGifts = new("inter-gift", perDay: 3, wait: TimeSpan.FromHours(1)),
        IdleGifts = new("idle-gift", perDay: 3, wait: TimeSpan.FromHours(1));

    /// <summary>The lobby's offers, whose multiples are coins for each level.</summary>
    public static readonly AdOffer[] LobbyOffers =
    [
        new(AdOfferIds.Lobby1, Multiple: 20_000, PerDay: 1),
        new(AdOfferIds.Lobby2, Multiple: 30_000, PerDay: 1),
        new(AdOfferIds.Lobby3, Multiple: 50_000, PerDay: 1),
    ];

    /// <summary>A multiple of the last paid bet.</summary>
    public static readonly AdOffer MachineOffer = new(AdOfferIds.Machine, Multiple: 10, PerDay: 3);

    /// <summary>Multiples of the win, of which the machine has paid one already.</summary>
    public static readonly AdOffer[] WinOffers =
    [
        new(nameof(WinType.BIG_WIN), Multiple: 2, PerDay: 3),
        new(nameof(WinType.SUPER_WIN), Multiple: new("1.5"), PerDay: 3),
        new(nameof(WinType.ULTRA_WIN), Multiple: new("1.3"), PerDay: 3),
        new(nameof(WinType.MEGA_WIN), Multiple: new("1.2"), PerDay: 3),
    ];

    /// <summary>The share of all stakes that the offers within a machine may pay out in the long run.</summary>
    public const int AdCreditPercent = 2;

    /// <summary>The gifts hold one half, two halves, and so on.</summary>
    public const int BonusGifts = 12, BonusPicks = 2;
}
