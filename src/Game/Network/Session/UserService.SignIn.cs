namespace Slot.Core;

/// <summary>Signs the player in, and links a guest's account to Google or Apple.</summary>
public sealed partial class UserService
{
    private static string? AdsId => Services.Find<IAdvertisingId>()?.GetAdvertisingId();

    public static Flow<UserResponse> LoginGuest() => RunOnService(async () => Report("Login_Guest", await PostGuestLogin(APIConfig.WithLoading)));

    /// <summary>Signs in with Google. Returns null if the player did not complete that.</summary>
    public static Flow<UserResponse?> LoginGmail() => RunOnService(async () =>
    {
        if (await PostGoogle(isLink: false) is not { } response)
            return null;
        if (!response.IsSuccess)
            GoogleAuthentication.SignOut();
        return Report("Login_Gmail", response);
    });

    public static Flow<UserResponse> LoginApple() =>
        RunOnService(async () => Report("Login_Apple", await SignIn(TypeLogin.Apple, AppleSignInManager.SignIn(linkAccount: false))));

    /// <summary>Links the guest's account to Google. Returns null if the player did not complete that. The caller shows errors.</summary>
    public static Flow<UserResponse?> LinkAccountGoogle() => RunOnService(() => PostGoogle(isLink: true));

    /// <summary>Links the guest's account to Apple. The caller shows errors.</summary>
    public static Flow<UserResponse> LinkAccountApple()
    {
        AnalyticsManager.LogEvent("Profile", "Profile_LinkApple", 1);
        return RunOnService(() => SignIn(TypeLogin.Apple, AppleSignInManager.SignIn(linkAccount: true)));
    }

    /// <summary>Creates an account for an email address, but does not sign in.</summary>
    public static Flow<UserResponse> Register(string email, string password) =>
        APISupport.Post<UserResponse>(Env.REGISTER_URL, new EmailRequest { Email = email, Password = password, AdsId = AdsId }, authorization: false);

    public static Flow<UserResponse> Login(string email, string password) => RunOnService(async () =>
    {
        var body = new EmailRequest { Email = email, Password = password, Platform = DeviceInfo.GetPlatformName() };
        return LoginFail(await SignIn(TypeLogin.Normal, APISupport.Post<UserResponse>(Env.LOGIN_URL, body, authorization: false)));
    });

    /// <summary>Runs a flow on this service, since a successful sign-in destroys the popup that starts the flow, which would cancel it.</summary>
    private static async Flow<T> RunOnService<T>(Func<Flow<T>> start)
    {
        var flow = start();
        Instance.Run(flow);
        return await flow;
    }

    private static Flow<UserResponse> PostGuestLogin(APIConfig config)
    {
        Preferences.Current.Save(); // a full disk may have refused the device's id, which is the only key to the account
        var body = new GuestLoginRequest { DeviceId = DeviceInfo.GetUDID(), AdsId = "", Platform = DeviceInfo.GetPlatformName() };
        return SignIn(TypeLogin.Guest, APISupport.Post<UserResponse>(Env.LOGIN_GUEST, body, authorization: false, config));
    }

    /// <summary>Signs in with Google, and then on the server. Returns null if the player did not complete Google's sign-in.</summary>
    private static async Flow<UserResponse?> PostGoogle(bool isLink)
    {
        AuthCallback google;
        try
        {
            google = await GoogleAuthentication.Instance.SignIn();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"Google sign-in failed: {error.Message}");
            return AuthCallback.FailedResponse;
        }
        if (google.Status != AuthStatus.Success)
            return null;
        var body = new GoogleLoginRequest
        {
            Code = google.AuthCode!, RedirectUri = google.RedirectUri, CodeVerifier = google.CodeVerifier,
            AdsId = isLink ? null : AdsId, Platform = DeviceInfo.GetPlatformName(),
        };
        string url = isLink ? Env.LINK_ACCOUNT_GOOGLE : Env.LOGIN_GOOGLE;
        return await SignIn(TypeLogin.Gmail, APISupport.Post<UserResponse>(url, body, authorization: isLink, APIConfig.WithLoading));
    }

    private static async Flow<UserResponse> SignIn(TypeLogin type, Flow<UserResponse> call)
    {
        var response = (await call).NeedingData();
        if (response.IsSuccess)
            LoginSuccess(type, response.Data!);
        return response;
    }

    private static void LoginSuccess(TypeLogin type, UserRecord record)
    {
        Instance.typeLogin = type;
        Instance.isLoggedIn = true;
        TakeTokens(record.AccessToken, record.RefreshToken);
        TakeRecord(record);
        Log.Info("LoginSuccess");
        OnLogin.Raise();
        UIManager.Instance.Close(LoginPopupId, destroy: true);
    }

    private static UserResponse LoginFail(UserResponse response)
    {
        if (!response.IsSuccess)
            Instance.Run(NotifPopup.ShowResponseError(response));
        return response;
    }

    private static UserResponse Report(string method, UserResponse response)
    {
        AnalyticsManager.LogEvent("Login", method, response.IsSuccess ? 1 : 0);
        return LoginFail(response);
    }
}
