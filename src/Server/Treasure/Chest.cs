using Server.Claims;

namespace Server.Treasure;

/// <summary>A chest that can be opened again after a wait. A few times a day, watching an ad brings the prize again.</summary>
/// <param name="Name">Identifies the waits of the chest in the database, and its payments in the ledger.</param>
/// <param name="Prize">The prize for opening the chest and for each ad, in <see cref="Players.Player.Unit"/>.</param>
/// <param name="Length">How long the player has to wait after opening the chest.</param>
internal sealed record Chest(string Name, int Prize, TimeSpan Length, ChestAds Ads)
{
    /// <summary>Whether the remaining wait is never longer than <see cref="Length"/>, even if the server's clock has been set back.</summary>
    public bool IsCapped { get; init; }

    /// <summary>Whether each prize of this chest, including those for ads, counts towards the lucky wheel.</summary>
    public bool LeadsToWheel { get; init; }

    public string AdName => $"{Name}-ad";

    public Cooldown Wait => new(Name, Length) { IsCapped = IsCapped };

    public Cooldown AdWait => new(AdName, Ads.Wait);

    public DailyLimit AdLimit => new(AdName, Ads.ADay);
}

internal sealed record ChestAds(int ADay, TimeSpan Wait);
