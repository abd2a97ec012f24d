namespace Slot.Core;

/// <summary>Every address of the server. "{game}" stands for a machine's id; "{0}" and so on are filled in by <see cref="Fill"/>.</summary>
public static class Env
{
    /// <summary>For developers: while it is set, the two addresses below take the place of the server's.</summary>
    public static bool useCustomServer { get => Custom.IsUsed; set => Custom.IsUsed = value; }

    public static string customServerAPI { get => Custom.Api; set => Custom.Api = value; }
    public static string customServerWS { get => Custom.Socket; set => Custom.Socket = value; }

    public static string DOMAIN => useCustomServer ? customServerAPI : DomainConfig.Instance.GetDomain;
    public static string WS_URL => useCustomServer ? customServerWS : DomainConfig.Instance.GetWS;

    public static string REGISTER_URL => DOMAIN + Paths.REGISTER_URL;
    public static string LOGIN_URL => DOMAIN + Paths.LOGIN_URL;
    public static string USER_INFO_URL => DOMAIN + Paths.USER_INFO_URL;
    public static string LOGIN_GUEST => DOMAIN + Paths.LOGIN_GUEST;
    public static string LOGIN_GOOGLE => DOMAIN + Paths.LOGIN_GOOGLE;
    public static string LOGIN_APPLE => DOMAIN + Paths.LOGIN_APPLE;
    public static string CHECK_GUEST_LOGIN_STATUS => DOMAIN + Paths.CHECK_GUEST_LOGIN_STATUS;
    public static string LINK_ACCOUNT_GOOGLE => DOMAIN + Paths.LINK_ACCOUNT_GOOGLE;
    public static string LINK_ACCOUNT_APPLE => DOMAIN + Paths.LINK_ACCOUNT_APPLE;
    public static string REFRESH_ACCESS_TOKEN => DOMAIN + Paths.REFRESH_ACCESS_TOKEN;
    public static string LOGOUT => DOMAIN + Paths.LOGOUT;
    public static string DELETE_ACCOUNT => DOMAIN + Paths.DELETE_ACCOUNT;
    public static string USER_AVATAR => DOMAIN + Paths.USER_AVATAR;
    public static string LINK_USER_APP => DOMAIN + Paths.LINK_USER_APP;
    public static string DAILY_GIFT => DOMAIN + Paths.DAILY_GIFT;
    public static string DAILY_GIFT_CLAIM => DOMAIN + Paths.DAILY_GIFT_CLAIM;
    public static string LOGIN_REWARD => DOMAIN + Paths.LOGIN_REWARD;
    public static string LOGIN_REWARD_CLAIM => DOMAIN + Paths.LOGIN_REWARD_CLAIM;
    public static string DAILY_QUEST => DOMAIN + Paths.DAILY_QUEST;
    public static string DAILY_BIG_QUEST => DOMAIN + Paths.DAILY_BIG_QUEST;
    public static string TUTORIAL_REWARD_CLAIM => DOMAIN + Paths.TUTORIAL_REWARD_CLAIM;
    public static string ACHIEVEMENT => DOMAIN + Paths.ACHIEVEMENT;
    public static string ACHIEVEMENT_RANK => DOMAIN + Paths.ACHIEVEMENT_RANK;
    public static string ACHIEVEMENT_CLAIM => DOMAIN + Paths.ACHIEVEMENT_CLAIM;
    public static string GET_KITTY_BANK => DOMAIN + Paths.GET_KITTY_BANK;

    public static string SLOT_START_GAME => DOMAIN + Paths.SLOT_START_GAME;
    public static string SLOT_SPIN => DOMAIN + Paths.SLOT_SPIN;
    public static string SLOT_FREE_SPIN => DOMAIN + Paths.SLOT_FREE_SPIN;
    public static string GAME_START_BONUS => DOMAIN + Paths.GAME_START_BONUS;
    public static string GAME_PLAY_BONUS => DOMAIN + Paths.GAME_PLAY_BONUS;
    public static string CHEAT_SPIN => DOMAIN + Paths.CHEAT_SPIN;

    public static string GET_LIST => DOMAIN + Paths.GET_LIST + "?versionBuild={0}&platform={1}";
    public static string GET_CHECK_LOGIN => DOMAIN + Paths.GET_CHECK_LOGIN;
    public static string GET_CONFIG_URL => DOMAIN + Paths.GET_CONFIG_URL.Replace("{version}", "{0}") + "?platform={1}&fields={2}";
    public static string LOTTO_START_GAME => DOMAIN + Paths.LOTTO_START_GAME;
    public static string PLAY_RANDOM_DICE => DOMAIN + Paths.PLAY_RANDOM_DICE;
    public static string MATCH_TWIN_START => DOMAIN + Paths.MATCH_TWIN_START;
    public static string PICK_MATCH_TWIN => DOMAIN + Paths.PICK_MATCH_TWIN;
    public static string START_Goldcairn => DOMAIN + Paths.START_Goldcairn;
    public static string PLAY_BIG_TREASURE => DOMAIN + Paths.PLAY_BIG_TREASURE;
    public static string PLAY_MEGA_TREASURE => DOMAIN + Paths.PLAY_MEGA_TREASURE;
    public static string UPDATE_ADS_BIG => DOMAIN + Paths.UPDATE_ADS_BIG;
    public static string UPDATE_ADS_MEGA => DOMAIN + Paths.UPDATE_ADS_MEGA;
    public static string START_LUCKY_WHEEL => DOMAIN + Paths.START_LUCKY_WHEEL;
    public static string PLAY_LUCKY_WHEEL => DOMAIN + Paths.PLAY_LUCKY_WHEEL;
    public static string START_SUPER_SPIN => DOMAIN + Paths.START_SUPER_SPIN;
    public static string PLAY_SUPER_SPIN => DOMAIN + Paths.PLAY_SUPER_SPIN;
    public static string FREE_BONUS_START_GAME => DOMAIN + Paths.FREE_BONUS_START_GAME;
    public static string CLAIM_FREE_BONUS => DOMAIN + Paths.CLAIM_FREE_BONUS;
    public static string UPDATE_REMAINING_PICK => DOMAIN + Paths.UPDATE_REMAINING_PICK;
    public static string SHOP => DOMAIN + Paths.SHOP + "?category={0}&platform={1}&version={2}";
    public static string WATCH_AD_STATUS => DOMAIN + Paths.WATCH_AD_STATUS;
    public static string CLAIM_SHOP_AD_REWARD => DOMAIN + Paths.CLAIM_SHOP_AD_REWARD;

    public static string IAP_BUNDLE_ID => DOMAIN + Paths.IAP_BUNDLE_ID + "?packageName={0}&version={1}&platform={2}";
    public static string IAP_VERIFY_PURCHASE => DOMAIN + Paths.IAP_VERIFY_PURCHASE;
    public static string SHOP_REWARD_CLAIM => DOMAIN + Paths.SHOP_REWARD_CLAIM;
    public static string CLAIM_POPUP_ADS => DOMAIN + Paths.CLAIM_POPUP_ADS;
    public static string CLAIM_WIN_ADS => DOMAIN + Paths.CLAIM_WIN_ADS;
    public static string UPDATE_TYPE_ADS => DOMAIN + Paths.UPDATE_TYPE_ADS;
    public static string CLAIM_ADS_NEWBIE => DOMAIN + Paths.CLAIM_ADS_NEWBIE;
    public static string CLAIM_ADS_INTER => DOMAIN + Paths.CLAIM_ADS_INTER;
    public static string CLAIM_ADS_IDLE => DOMAIN + Paths.CLAIM_ADS_IDLE;
    public static string TRACKING_SHOW_ADS => DOMAIN + Paths.TRACKING_SHOW_ADS;
    public static string TRACKING_COMPLETE_ADS => DOMAIN + Paths.TRACKING_COMPLETE_ADS;
    public static string TRACKING_CLICK_ADS => DOMAIN + Paths.TRACKING_CLICK_ADS;
    public static string SYSTEM_CONFIG => DOMAIN + Paths.SYSTEM_CONFIG + "?platform={0}";

    /// <summary>Escapes the values, so that none of them can change the path or add to the query.</summary>
    public static string Fill(string url, params string[] values) => string.Format(url, [.. values.Select(Uri.EscapeDataString)]);

    private static CustomServer Custom => PerStage<CustomServer>.Value ??= new();

    private sealed class CustomServer
    {
        public bool IsUsed;
        public string Api = "", Socket = "";
    }
}
