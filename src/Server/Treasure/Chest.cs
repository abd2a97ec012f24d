using Server.Claims;

namespace Server.Treasure;

/// <summary>A chest that fills again by itself, and gives a little for ads meanwhile.</summary>
/// <param name="Name">Of its waits in the database, and of its payments in the ledger.</param>
internal sealed record Chest(string Name, int Prize, TimeSpan Length, ChestAds Ads)
{
    public bool IsCapped { get; init; }

    /// <summary>Each payment, for an ad too, is a step to the lucky wheel.</summary>
    public bool LeadsToWheel { get; init; }

    public string AdName => $"{Name}-ad";

    public Cooldown Wait => new(Name, Length) { IsCapped = IsCapped };

    public Cooldown AdWait => new(AdName, Ads.Wait);

    public DailyLimit AdLimit => new(AdName, Ads.ADay);
}

internal sealed record ChestAds(int Prize, int ADay, TimeSpan Wait);
