using Slot.Core.ContentBundleModule;

namespace Slot.Profile;

/// <summary>Loads the profile's pictures, and sends to the server what the player changes: avatar, name, linked account or deletion.</summary>
public sealed class UserProfileManager : SingletonBehaviour<UserProfileManager>
{
    private const string SizeQuery = "sz=96", PicturesOfGoogle = ".googleusercontent.com";

    private readonly Signal dataChanged = new();
    private Flow? loadingCatalogue, loadingData;

    /// <summary>Raised when <see cref="LoadDataAsync"/> has loaded the profile's pictures, or has failed to.</summary>
    public static Signal OnDataChanged => Instance.dataChanged;

    /// <summary>The pictures to choose from. Null until their bundle is loaded.</summary>
    public UserProfileAvatarFrameConfig? AvatarFrameConfig { get; private set; }

    private static UserData Player => UserService.UserData;

    /// <summary>Starts to load the profile's pictures. Cancels an earlier load, which could bring a previous player's picture.</summary>
    public void LoadData() => Restart(ref loadingData, LoadDataAsync);

    public async Flow LoadDataAsync()
    {
        await LoadCatalogue();
        await LoadUserAvatarAsync();
        OnDataChanged.Raise();
    }

    /// <summary>Loads the avatars and frames, unless they are loaded. Simultaneous calls share one download.</summary>
    public async Flow LoadCatalogue()
    {
        if (AvatarFrameConfig != null)
            return;
        if (loadingCatalogue is not { IsOver: false })
            Run(loadingCatalogue = FetchCatalogue());
        await loadingCatalogue;
    }

    public async Flow LoadUserAvatarAsync()
    {
        if (AvatarFrameConfig is not { } config)
            return;
        if (string.IsNullOrEmpty(Player.AvatarURL))
        {
            config.AvatarURL = "";
            config.AvatarUser = null;
        }
        else if (Player.AvatarURL != config.AvatarURL)
            await DownloadImageAsync(Player.AvatarURL);
    }

    /// <summary>Downloads the picture of the player's account. If the URL is not allowed or the download fails, the old picture stays.</summary>
    public async Flow DownloadImageAsync(string url)
    {
        if (!IsPictureOfAccount(url))
            return;
        var picture = await ImageHelper.GetSpriteFromURL(url + (url.Contains('?') ? "&" : "?") + SizeQuery);
        if (picture == null || AvatarFrameConfig is not { } config)
            return;
        config.AvatarURL = url;
        config.AvatarUser = picture;
    }

    public Sprite? GetAvatar(int id) => id == ProfileRules.OwnPicture ? AvatarFrameConfig?.AvatarUser : AvatarFrameConfig?.Avatars.GetValueOrDefault(id);

    public Sprite? GetFrame(int id) => AvatarFrameConfig?.Frames.GetValueOrDefault(id);

    public async Flow<bool> ChangeAvatarAsync(int avatarId, int frameId)
    {
        var request = new UserAvatarData { AvatarId = avatarId, FrameId = frameId };
        var response = await APISupport.Put<UserAvatarResponse>(Env.USER_AVATAR, request, config: APIConfig.WithLoading);
        if (response is not { IsSuccess: true, Data: { } accepted })
            return false;
        if (accepted.AvatarId != Player.AvatarId)
            LogEvent("Profile_ChangeAvatar", accepted.AvatarId);
        if (accepted.FrameId != Player.FrameId)
            LogEvent("Profile_ChangeFrame", accepted.FrameId);
        Player.UpdateUserAvatar(accepted.AvatarId, accepted.FrameId);
        return true;
    }

    public async Flow<bool> ChangeUserNameAsync(string newName)
    {
        var request = new UserNameData { NewName = newName };
        var response = (await APISupport.Put<UserNameResponse>(Env.USER_INFO_URL, request, config: APIConfig.WithLoading)).NeedingData();
        if (response.IsSuccess)
            Player.UpdateUserName(response.Data!.NewName);
        else
            Run(NotifPopup.ShowResponseError(response));
        LogEvent("Profile_ChangeName", response.IsSuccess ? 1 : 0);
        return response.IsSuccess;
    }

    public async Flow<bool> LinkGoogle()
    {
        LogEvent("Profile_LinkGoogle", 1);
        return ReportLink(await UserService.LinkAccountGoogle(), "Profile_LinkGoogleFail", GoogleAuthentication.SignOut);
    }

    /// <summary>Links the account to an Apple ID, and returns whether that succeeded. <see cref="UserService"/> logs the attempt.</summary>
    public async Flow<bool> LinkApple() => ReportLink(await UserService.LinkAccountApple(), "Profile_LinkAppleFail", AppleSignInManager.Logout);

    public void Logout() => MainManager.Instance.RestartGame("Logout", isLogout: true);

    public async Flow DeleteAcount()
    {
        if ((await UserService.Delete()).IsSuccess)
            MainManager.Instance.RestartGame("DeleteAccount", isLogout: false);
    }

    protected override void OnStarted()
    {
        MainManager.OnInitialized.Listen(this, () => Run(LoadCatalogue()));
        UserService.OnLogout.Listen(this, ForgetOwnPicture);
    }

    /// <summary>
    /// Returns whether a URL is on the game server or Google's picture host. No other is requested: a malicious server could send the URL of a device
    /// in the player's home.
    /// </summary>
    private static bool IsPictureOfAccount(string url) => Env.IsSameOrigin(url)
        || Uri.TryCreate(url, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps && page.Host.EndsWith(PicturesOfGoogle);

    private static void LogEvent(string parameter, int value) => AnalyticsManager.LogEvent("Profile", parameter, value);

    private async Flow FetchCatalogue()
    {
        // The handle is never released: the lobby shows the avatar for the whole run.
        if (await ContentBundleManager.I.LoadLabel(UserProfileAvatarFrameConfig.Label) != null)
            AvatarFrameConfig = new();
    }

    /// <summary>Removes the account's picture at sign-out, so that the next player does not see it.</summary>
    private void ForgetOwnPicture()
    {
        loadingData?.Cancel();
        AvatarFrameConfig?.AvatarURL = "";
        AvatarFrameConfig?.AvatarUser = null;
    }

    /// <summary>Returns whether an account has been linked. If the server has refused it, a notice is shown.</summary>
    /// <param name="response">The server's response. Null if the player has not finished signing in to Google or Apple.</param>
    /// <param name="signOut">Signs out of Google or Apple after an error, so that the next attempt can use another account.</param>
    private bool ReportLink(UserResponse? response, string failureEvent, Action signOut)
    {
        if (response is { IsSuccess: false })
        {
            LogEvent(failureEvent, 1);
            Run(response.Status?.Code == nameof(ErrorCode.ACCOUNT_TAKEN)
                ? OfferSignIn(response, signOut)
                : NotifPopup.ShowResponseError(response, NotifPopup.Ok, signOut));
        }
        return response is { IsSuccess: true };
    }

    /// <summary>Offers to sign in as the player who has the account already. Guests could not do that otherwise: they cannot sign out.</summary>
    private Flow OfferSignIn(UserResponse refusal, Action signOut) => NotifPopup.ShowError(new()
    {
        title = NotifPopup.Oops,
        content = refusal.LocalizedMessage,
        button1Data = new("Sign in", signOut + Logout),
        button2Data = new(NotifPopup.Ok, signOut),
    });
}
