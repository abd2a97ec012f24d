namespace Slot.Core;

/// <summary>Claims the rewards for watched ads from the server, and updates the real balance. The caller updates the displayed one.</summary>
public static class AdsService
{
    private static APIConfig WithErrorNotice => APIConfig.WithLoading with { AutoShowErrorPopup = true };

    public static Flow<ResponseData<ClaimOfferResponseData>> ClaimBonusPopupAds(ClaimPopupAdsRequestData request) =>
        ClaimOffer(Env.CLAIM_POPUP_ADS, request);

    public static Flow<ResponseData<ClaimOfferResponseData>> ClaimBonusWinAds(ClaimWinAdsRequestData request) => ClaimOffer(Env.CLAIM_WIN_ADS, request);

    /// <summary>Tells the server which gift the next ad is for. If the request fails, shows a notice and returns false.</summary>
    public static async Flow<bool> UpdateAdsType(EAdsLocation location)
    {
        var request = new UpdateAdsTypeRequest { TypeAds = $"{location}" };
        return (await APISupport.Post<ResponseData>(Env.UPDATE_TYPE_ADS, request, config: WithErrorNotice)).IsSuccess;
    }

    public static Flow<ResponseData<ClaimAdResponseData>> ClaimNewbieGift() =>
        Claim<ClaimAdResponseData>(Env.CLAIM_ADS_NEWBIE, WithErrorNotice, _ => GameAds.Instance.alreadyClaimedNewbieGift.Value = true);

    public static Flow<ResponseData<ClaimInterGiftResponseData>> ClaimInterGift() =>
        Claim<ClaimInterGiftResponseData>(Env.CLAIM_ADS_INTER, WithErrorNotice, claim => GameAds.Instance.nextInterGiftTime.Value = claim.CooldownInterAds);

    public static Flow<ResponseData<ClaimAdResponseData>> ClaimIdleGift() => Claim<ClaimAdResponseData>(Env.CLAIM_ADS_IDLE, WithErrorNotice);

    private static Flow<ResponseData<ClaimOfferResponseData>> ClaimOffer(string url, object request) =>
        Claim<ClaimOfferResponseData>(url, APIConfig.WithLoading, claim => AdsBonusManager.Instance.SetData(claim.AdsDatas), request);

    private static async Flow<ResponseData<T>> Claim<T>(string url, APIConfig config, Action<T>? apply = null, object? request = null)
        where T : ClaimAdResponseData
    {
        var response = await APISupport.Post<ResponseData<T>>(url, request, config: config);
        if (response is { IsSuccess: true, Data: { } claim })
        {
            UserService.UserData.UpdateUserBalance(claim.Gateway);
            apply?.Invoke(claim);
        }
        return response;
    }
}
