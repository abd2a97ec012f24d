namespace Slot.Core;

public interface IAdsBonus
{
    /// <summary>Is over at once if no offer is due, else when its popup has closed.</summary>
    Flow TryShowCoinBonusGameplay(LargeNumber totalBet);
}

/// <summary>Which videos the server offers a bonus for. It says so with the lobby's list, and after each claim.</summary>
public sealed class AdsBonusManager : SingletonBehaviour<AdsBonusManager>
{
    public List<BonusAdsData> AdsDatas { get; set; } = [];

    public bool CanShowWinAdsPopup(WinType winType) => GetAdsDataById($"{winType}") is { } offer && offer.Count < offer.Limit;

    public BonusAdsData? GetAdsDataById(string id)
    {
        var offer = AdsDatas.Find(it => it.Name == id);
        if (offer == null)
            Log.Error($"AdsData not found: {id}");
        return offer;
    }
}
