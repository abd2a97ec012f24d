namespace Slot.Core;

public interface IAdsBonus
{
    /// <summary>Is over at once if no offer is due, else when its popup has closed.</summary>
    Flow TryShowCoinBonusGameplay(LargeNumber totalBet);
}

/// <summary>The view of a coin bonus.</summary>
public interface ICoinBonusPopup
{
    /// <param name="totalBet">0 in the lobby.</param>
    void Init(BonusAdsData offer, LargeNumber totalBet = default);
}

/// <summary>Offers coins for a video. The server says which offers are open, with the lobby's list and after each claim.</summary>
public sealed class AdsBonusManager : SingletonBehaviour<AdsBonusManager>, IAdsBonus
{
    public const string MainPopupId = "CoinBonusMainPopup", GameplayPopupId = "CoinBonusGameplayPopup";
    public const float COIN_BONUS_MAIN_INTERVAL = 600;

    private List<BonusAdsData> adsData = [];
    private double nextShowCoinBonusMainTime = COIN_BONUS_MAIN_INTERVAL, nextShowCoinBonusGameplayTime;

    public void SetData(List<BonusAdsData> offers) => adsData = offers;

    public bool CanShowWinAdsPopup(WinType winType) => IsOpen(GetAdsDataById($"{winType}"));

    public BonusAdsData? GetAdsDataById(string id)
    {
        var offer = adsData.Find(it => it.Name == id);
        if (offer == null)
            Log.Error($"AdsData not found: {id}");
        return offer;
    }

    public BonusAdsData? GetRandomCoinBounsMainAdsData() =>
        adsData.FindAll(it => it.Name is AdOfferIds.Lobby1 or AdOfferIds.Lobby2 or AdOfferIds.Lobby3 && IsOpen(it)) is [_, ..] open
            ? open.RandomItem()
            : null;

    /// <summary>An attempt that finds no offer uses up the interval all the same.</summary>
    public async Flow TryShowCoinBonusMain()
    {
        if (Stage.RealTime.Now < nextShowCoinBonusMainTime)
            return;
        nextShowCoinBonusMainTime = Stage.RealTime.Now + COIN_BONUS_MAIN_INTERVAL;
        await TryShow(MainPopupId, GetRandomCoinBounsMainAdsData(), totalBet: 0);
    }

    /// <summary>On some machines ten losses in a row are common, so this offer keeps the lobby's distance. The first may come at once.</summary>
    public async Flow TryShowCoinBonusGameplay(LargeNumber totalBet)
    {
        var offer = GetAdsDataById(AdOfferIds.Machine);
        if (Stage.RealTime.Now < nextShowCoinBonusGameplayTime || !CanShow(offer))
            return;
        nextShowCoinBonusGameplayTime = Stage.RealTime.Now + COIN_BONUS_MAIN_INTERVAL;
        await TryShow(GameplayPopupId, offer, totalBet);
    }

    private static bool IsOpen(BonusAdsData? offer) => offer?.Count < offer?.Limit;

    /// <summary>No offer opens over another window.</summary>
    private static bool CanShow(BonusAdsData? offer) => IsOpen(offer) && !UIManager.Instance.IsPopupShown();

    private static async Flow TryShow(string viewId, BonusAdsData? offer, LargeNumber totalBet)
    {
        if (CanShow(offer))
            await UIManager.Instance.ShowAsync<ICoinBonusPopup>(viewId, popup => popup.Init(offer!, totalBet));
    }
}
