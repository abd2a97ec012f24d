using System.Security.Cryptography;
using System.Text;

namespace Slot.Core;

public static class GmailAuthConfig
{
    /// <summary>Returns the OAuth client id for Google, or an empty text if the server has sent none.</summary>
    public static string GetWebClientId() => GameSetup.Instance.GoogleClientId;
}

/// <summary>Signs in with Google as a desktop program does (RFC 8252): in the system's browser, which then redirects to a loopback address.</summary>
public sealed class GoogleAuthentication : SingletonBehaviour<GoogleAuthentication>
{
    private const string SignInPage = "https://accounts.google.com/o/oauth2/v2/auth?response_type=code&scope=openid%20email%20profile"
        + "&prompt=select_account&client_id={0}&redirect_uri={1}&state={2}&code_challenge={3}&code_challenge_method=S256&nonce={4}";

    /// <summary>Whether there is an OAuth client id for Google. If not, no button offers Google.</summary>
    public static bool IsConfigured => GmailAuthConfig.GetWebClientId() != "";

    /// <summary>Only writes to the log. The game stores no data of Google's, and Google asks for the account at every sign-in.</summary>
    public static void SignOut() => Log.Info("Google Sign-Out");

    /// <summary>
    /// Opens Google's sign-in page in the browser, and waits for the result, whose status is Failed if the player cancels. A notice with "Cancel" is
    /// shown meanwhile, since the game cannot see whether the page was closed. Throws if no browser opens.
    /// </summary>
    public async Flow<AuthCallback> SignIn()
    {
        if (!IsConfigured)
            return Failed();
        string state = RandomNumberGenerator.GetHexString(32), verifier = RandomNumberGenerator.GetHexString(64);
        string challenge = JwtUtility.Base64UrlEncode(SHA256.HashData(Encoding.ASCII.GetBytes(verifier)));
        using var listener = new SignInRedirectListener();
        var redirect = listener.AwaitCode(state);
        string nonce = GoogleLoginRequest.NonceFor(new(Env.DOMAIN));
        if (!Stage.OpenPage(Env.Fill(SignInPage, GmailAuthConfig.GetWebClientId(), listener.Address, state, challenge, nonce)))
            throw new InvalidOperationException("Cannot open a browser");

        string advice = LocalizationHelper.GetLocalizedValue("SIGN_IN_IN_BROWSER");
        var notice = new NotifPopupParams { title = "Google", content = advice, button2Data = new("Cancel") };
        using var cleanup = new Scope(() => NotifPopup.Shown.FirstOrDefault(popup => popup.Parameters == notice)?.CloseSelf());
        var code = WaitForTask(redirect);
        if (await Flow.First(code, NotifPopup.ShowError(notice)) != 0 || await code is not { } authCode)
            return Failed();
        Log.Info("Google Sign-In Success");
        return new() { Status = AuthStatus.Success, AuthCode = authCode, RedirectUri = listener.Address, CodeVerifier = verifier };
    }

    private static AuthCallback Failed()
    {
        Log.Info("Google SignIn Failed");
        return new();
    }
}
