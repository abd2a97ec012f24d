namespace Slot.Core;

/// <summary>Apple's own sign-in, on a platform that has it. A desktop has none.</summary>
public interface IAppleSignIn
{
    Flow<AuthCallback> StartAppleLogin(bool linkAccount);
}

/// <summary>Takes Apple's identity token to the server.</summary>
public static class AppleSignInManager
{
    /// <summary>Without it, no button offers Apple.</summary>
    public static bool IsSupported => Services.Find<IAppleSignIn>() != null;

    /// <summary>Always answers, also where Apple fails or is missing.</summary>
    public static async Flow<UserResponse> SignIn(bool linkAccount)
    {
        var apple = Services.Find<IAppleSignIn>() is { } platform ? await platform.StartAppleLogin(linkAccount) : new();
        if (apple.Status != AuthStatus.Success)
            return AuthCallback.FailedResponse;
        var body = new AppleLoginRequest
        {
            IdentityToken = apple.TokenId ?? "", FullName = apple.FullName, AdsId = Services.Find<IAdvertisingId>()?.GetAdvertisingId(),
        };
        return await APISupport.Post<UserResponse>(linkAccount ? Env.LINK_ACCOUNT_APPLE : Env.LOGIN_APPLE, body, linkAccount, APIConfig.WithLoading);
    }

    public static void HandleRevoked() => Logout();

    public static void Logout() => LocalUserData.Instance.AppleUserId = "";
}
