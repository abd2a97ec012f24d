namespace Slot.Core;

/// <summary>Claims what a watched video earns. The real balance is set here; the displayed one is the caller's.</summary>
public static class AdsService
{
    public static async Flow<ResponseData<ClaimOfferResponseData>> ClaimBonusWinAds(ClaimWinAdsRequestData request)
    {
        var response = await APISupport.Post<ResponseData<ClaimOfferResponseData>>(Env.CLAIM_WIN_ADS, request, config: APIConfig.WithLoading);
        if (response is { IsSuccess: true, Data: { } claim })
        {
            UserService.UserData.UpdateUserBalance(claim.UserBalance, syncCoinDisplay: false);
            AdsBonusManager.Instance.AdsDatas = claim.AdsDatas;
        }
        return response;
    }
}
