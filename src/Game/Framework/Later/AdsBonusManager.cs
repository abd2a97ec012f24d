namespace Slot.Core;

/// <summary>Which videos the server offers a bonus for. It says so with the lobby's list, and after each claim.</summary>
public sealed class AdsBonusManager : SingletonBehaviour<AdsBonusManager>, ILobbyFeature
{
    public List<BonusAdsData> AdsDatas { get; set; } = [];

    public void LoadData(GetListData list) => AdsDatas = list.AdsDatas;

    public bool CanShowWinAdsPopup(WinType winType) => GetAdsDataById($"{winType}") is { } offer && offer.Count < offer.Limit;

    public BonusAdsData? GetAdsDataById(string id)
    {
        var offer = AdsDatas.Find(it => it.Name == id);
        if (offer == null)
            Log.Error($"AdsData not found: {id}");
        return offer;
    }
}
