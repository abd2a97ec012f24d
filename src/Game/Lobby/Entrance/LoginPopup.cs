using Slot.Kit;

namespace Slot.Lobby;

/// <summary>The sign-in popup, with a button for each way to sign in. <see cref="UserService"/> closes it after a sign-in.</summary>
public sealed class LoginPopup() : BaseUIView(EUILayer.Popup)
{
    private const float Width = 860, ButtonWidth = 660, Gap = 22, Above = 112, Below = 142;

    /// <summary>UnderLogo: the window's top, in canvas pixels above the screen's middle. Lowest: how far below the middle it may reach.</summary>
    private const float UnderLogo = -70, Lowest = 500;

    public void LoginGmail() => Confirm("Google", UserService.LoginGmail);

    public void LoginApple() => Confirm("Apple", UserService.LoginApple);

    public async Flow LoginGuest()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        await UserService.LoginGuest();
    }

    /// <summary>Builds the window with a button for each available way to sign in.</summary>
    protected internal override void OnOpen()
    {
        Node[] rows = [.. Rows()];
        float height = Above + rows.Sum(row => row.Size.Y + Gap) - Gap + Below;
        var window = new PopupWindow("WELCOME", new(Width, MathF.Round(height)), Skin.Ribbon.Purple)
        {
            Y = MathF.Max(UnderLogo - height / 2, height / 2 - Lowest),
            Children = [new ColumnLayout(Gap) { Y = (Below - Above) / 2, Children = [.. rows] }, new LegalLinks { Y = 72 }],
        };
        DestroyChildren();
        Add(new PopupMotion(window, rows) { VeilStrength = 0.5f });
    }

    private static void Confirm(string provider, Func<Flow> signIn)
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        NotifPopup.Show(new()
        {
            title = LocalizationHelper.GetLocalizedValue("TITLE_CONFIRM"),
            content = LocalizationHelper.GetLocalizedValue("CONFIRM_LOGIN_GOOGLE").Replace("Google", provider),
            button1Data = new("Agree", () => UserService.Instance.Run(signIn())),
            button2Data = new("Cancel"),
        });
    }

    private static Label Sentence(string key) =>
        new(TextStyles.Soft, LocalizationHelper.GetLocalizedValue(key)) { MaxWidth = ButtonWidth + 60, Wraps = true };

    private static TextButton Account(Look look, string provider, Action signIn) =>
        new(look, $"Sign in with {provider}", new(ButtonWidth, 92), new Button(signIn));

    /// <summary>Asks the server again which sign-in methods it offers, and rebuilds the window. Used if there were none.</summary>
    private async Flow LookAgain()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        await MainManager.CheckSystemStatus();
        OnOpen();
    }

    private IEnumerable<Node> Rows()
    {
        bool hasGuest = !UserService.IsLinkAccount, hasAccounts = GoogleAuthentication.IsConfigured || AppleSignInManager.IsSupported;
        if (hasGuest)
            yield return new TextButton(Look.Go, "PLAY AS GUEST", new(ButtonWidth, 124), new Button(LoginGuest));
        yield return Sentence(!hasGuest ? nameof(ErrorCode.GUEST_LOGIN_DISABLED) : hasAccounts ? "SIGN_IN_TO_KEEP" : "GUEST_NEEDS_NOTHING");
        if (!hasGuest && !hasAccounts)
            yield return new TextButton(Look.Go, "TRY AGAIN", new(ButtonWidth, 124), new Button(LookAgain));
        if (GoogleAuthentication.IsConfigured)
            yield return Account(hasGuest ? Look.Info : Look.Go, "Google", LoginGmail);
        if (AppleSignInManager.IsSupported)
            yield return Account(Look.Info, "Apple", LoginApple);
    }
}
