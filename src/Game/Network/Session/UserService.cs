namespace Slot.Core;

public enum TypeLogin { Normal, Gmail, Apple, Guest }

/// <summary>The player's session: who is signed in, their data, and the access and refresh tokens.</summary>
public sealed partial class UserService : SingletonBehaviour<UserService>
{
    public const string LoginPopupId = "LoginPopup";

    private readonly UserData userData = new();
    private readonly Signal loggedIn = new(), loggedOut = new();
    private Flow<RefreshAccessToken>? refreshing;
    private TypeLogin typeLogin;
    private bool isLoggedIn, isLinkAccount, isForceLogout;

    /// <summary>The data of the player. It is always the same object, which is filled again at each sign-in.</summary>
    public static UserData UserData => Instance.userData;

    public static Signal OnLogin => Instance.loggedIn;

    public static Signal OnLogout => Instance.loggedOut;

    public static TypeLogin CurrentTypeLogin => Instance.typeLogin;

    public static bool IsLoggedIn => Instance.isLoggedIn;

    /// <summary>Whether this computer's guest account has been linked to Google or Apple. If so, the player cannot sign in as a guest.</summary>
    public static bool IsLinkAccount => Instance.isLinkAccount;

    /// <summary>Whether the server has ended the session, until the next sign-in starts. Failed requests show no notice meanwhile.</summary>
    public static bool IsForceLogout => Instance.isForceLogout;

    /// <summary>The refresh token. It is saved immediately, because the server refuses the previous one once the new tokens are used.</summary>
    private static string RefreshToken
    {
        get => LocalUserData.Instance.RefreshTokenToken;
        set
        {
            LocalUserData.Instance.RefreshTokenToken = value;
            SaveManager.Instance.Save();
        }
    }

    /// <summary>Restores the last session or, if that fails, shows the sign-in popup. Ends when a player is signed in.</summary>
    public static async Flow Login()
    {
        Instance.isForceLogout = false;
        if (!IsLoggedIn && !await TryRestore())
            await ShowLoginPopup();
    }

    /// <summary>Shows the sign-in popup, and ends when a player is signed in. If there is no such popup, signs the player in as a guest.</summary>
    public static async Flow ShowLoginPopup()
    {
        Instance.isLoggedIn = false;
        while (!IsLoggedIn)
            if (!await UIManager.Instance.ShowAsync(LoginPopupId))
                await Retrying.Until(() => PostGuestLogin(APIConfig.Default));
    }

    /// <summary>Asks the server whether this computer may sign in as a guest. After each failure, a notice lets the player retry.</summary>
    public static async Flow<CheckGuestLoginStatus> CheckGuestLogin()
    {
        Instance.isForceLogout = false; // signing in begins here, and its failures must be shown
        string url = Env.Fill(Env.CHECK_GUEST_LOGIN_STATUS + "?deviceId={0}", GuestLoginRequest.HashOf(DeviceInfo.GetUDID()));
        var status = await Retrying.Until(async () => (await APISupport.Get<CheckGuestLoginStatus>(url, authorization: false)).NeedingData());
        Instance.isLinkAccount = !status.Data!.GuestLoginEnabled;
        return status;
    }

    public static async Flow<UserResponse> LoadUserData()
    {
        var response = (await APISupport.Get<UserResponse>(Env.USER_INFO_URL)).NeedingData();
        if (response.IsSuccess)
            TakeRecord(response.Data!);
        return response;
    }

    /// <summary>Renews both tokens. Returns null if there is no refresh token. Simultaneous calls share one request.</summary>
    public static async Flow<RefreshAccessToken?> RefreshAccessToken()
    {
        if (RefreshToken == "")
            return null;
        var session = Instance;
        if (session.refreshing is not { IsOver: false })
            session.Run(session.refreshing = Refresh(RefreshToken));
        return await session.refreshing;
    }

    /// <summary>
    /// Restores the stored session. Returns false if there is none or the server refuses it. Only the server checks whether it has expired, since
    /// this computer's clock may be wrong. If the server cannot be reached, the player can try again.
    /// </summary>
    private static async Flow<bool> TryRestore()
    {
        if (RefreshToken == "")
            return false;
        await Retrying.Until<ResponseData>(async () => await RefreshAccessToken() switch
        {
            { IsSuccess: true } => await LoadUserData(),
            { } failure when RefreshToken != "" => failure,
            _ => new ResponseData { IsSuccess = true }, // the server has refused the token, so a retry is no use
        });
        return Instance.isLoggedIn = RefreshToken != "";
    }

    private static async Flow<RefreshAccessToken> Refresh(string token)
    {
        var body = new RefreshTokenRequest { RefreshToken = token };
        var silent = APIConfig.Silent; // the request that needs the token shows the failure
        var response = (await APISupport.Post<RefreshAccessToken>(Env.REFRESH_ACCESS_TOKEN, body, authorization: false, silent)).NeedingData();
        if (token != RefreshToken)
            return response; // the player has signed out or in meanwhile
        if (response.IsSuccess)
            TakeTokens(response.Data!.AccessToken, response.Data.RefreshToken);
        else if (response.Status?.Code == nameof(ErrorCode.INVALID_REFRESH_TOKEN)) // only the server's own refusal ends the session
            EndRefusedSession(response);
        return response;
    }

    private static void TakeTokens(string? access, string? refresh)
    {
        APISupport.Token = access ?? "";
        if (refresh is { Length: > 0 })
            RefreshToken = refresh;
    }

    private static void TakeRecord(UserRecord record)
    {
        UserData.LoadData(record, syncCoinDisplay: true);
        Instance.Run(DeepLinkHandler.Instance.LinkUserApp());
    }
}
