using Protocol.Treasure;

namespace Slot.Treasure;

public static class GoldcairnService
{
    public static Flow<ResponseData<GoldcairnResponseData>> StartGoldcairn(APIConfig? config = null) =>
        Post<GoldcairnResponseData>(Env.START_Goldcairn, config);

    public static Flow<ResponseData<TreasureResponse>> PlayBigTreasure() => Post<TreasureResponse>(Env.PLAY_BIG_TREASURE);

    public static Flow<ResponseData<TreasureResponse>> PlayMegaTreasure() => Post<TreasureResponse>(Env.PLAY_MEGA_TREASURE);

    public static Flow<ResponseData<StartLuckyWheelResponse>> StartLuckyWheel() => Post<StartLuckyWheelResponse>(Env.START_LUCKY_WHEEL);

    public static Flow<ResponseData<TreasureResponse>> PlayLuckyWheel() => Post<TreasureResponse>(Env.PLAY_LUCKY_WHEEL);

    public static Flow<ResponseData<AdsData>> UpdateAdsBigTreasure() => Post<AdsData>(Env.UPDATE_ADS_BIG);

    public static Flow<ResponseData<AdsData>> UpdateAdsMegaTreasure() => Post<AdsData>(Env.UPDATE_ADS_MEGA);

    public static Flow<ResponseData<SuperSpin_MachinePlay>> StartSuperSpin() => Post<SuperSpin_MachinePlay>(Env.START_SUPER_SPIN);

    public static Flow<ResponseData<SuperSpin_MachinePlay>> PlaySuperSpin() => Post<SuperSpin_MachinePlay>(Env.PLAY_SUPER_SPIN);

    /// <summary>Returns the data of the response. After a failure, shows a notice and returns null.</summary>
    public static async Flow<T?> OrShowError<T>(this Flow<ResponseData<T>> call) where T : class
    {
        var response = await call;
        if (response is { IsSuccess: true, Data: { } data })
            return data;
        GoldcairnManager.Instance.HandleError(response);
        return null;
    }

    /// <summary>Sends a request. Until the response, no purchase receipt is submitted, since the response could bring an older balance.</summary>
    private static async Flow<ResponseData<T>> Post<T>(string url, APIConfig? config = null)
    {
        using (UserService.UserData.BeginAwaitingBalance())
            return await APISupport.Post<ResponseData<T>>(url, config: config);
    }
}
