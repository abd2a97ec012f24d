namespace Slot.Core;

public sealed class LottoBonusConfig : BaseDataParser<LottoBonusConfigData>;

public sealed class BannerRemoteConfig : BaseDataParser<BannerRemoteConfigData>;

public sealed class LevelConfig : BaseDataParser<LevelConfigData>
{
    public LargeNumber GetNextLevelReward(int userLevel) => (First?.BaseGold ?? 0) * userLevel;
}

/// <summary>The mini-game's price and the grand jackpot of machine 2-1, in bets, for views outside that machine.</summary>
public sealed class Slot2_1Config : BaseDataParser<ConfigSlot2_1Data>
{
    public float GetMiniGameScalePurchase() => First?.MiniGameScalePurchase ?? 80;

    public float GetGrandPoolScale() => First?.GrandPoolScale ?? 840;
}

public sealed class TutorialConfig : BaseDataParser<TutorialConfigData>
{
    public string GetTargetSlotId() => First?.TargetSlotId ?? "";
}

public sealed class UrlConfig : BaseDataParser<UrlConfigData>
{
    public void OpenPrivacyUrl() => Open(First?.Privacy);

    public void OpenTermsOfServiceUrl() => Open(First?.TermsOfService);

    public string? GetAppStoreUrl() => First?.AppStore;

    private static void Open(string? url)
    {
        if (string.IsNullOrEmpty(url))
            return;
        if (DeviceInfo.IsAndroid)
            OpenIfAgreed(isAgreed: true);
        else
        {
            string question = NativePopupHandler.NamingHost(LocalizationHelper.GetLocalizedValue("REDIRECT_URL_MESSAGE"), url);
            NativePopupHandler.Open("Confirm", question, "Continue", "Cancel", OpenIfAgreed);
        }

        void OpenIfAgreed(bool isAgreed)
        {
            if (isAgreed)
                NativePopupHandler.OpenPage(url);
        }
    }
}
