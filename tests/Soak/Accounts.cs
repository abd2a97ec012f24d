using Slot.Profile;

namespace Soak;

/// <summary>
/// Whoever plays has three accounts: the guest of this computer, and two with an address. When the game asks, they choose any. It lasts for one
/// run of the program.
/// </summary>
internal sealed class Accounts(PlayLog playLog, Random random, Sandbox sandbox, NetworkFaults networkFaults) : Behaviour
{
    private const string Guest = "guest", Password = "a long play";

    private static readonly string[] Names = [Guest, "first@example.org", "second@example.org"];

    /// <summary>Only who has signed in with an account is offered to leave or delete it, and not behind a loading screen.</summary>
    private static bool MayLeave => UserService.UserData.OauthType != OauthTypes.Guest && !Gate.IsBusy;

    /// <summary>In any of the ways in which a session ends. The next one may be another account's.</summary>
    public void EndSession()
    {
        if (UserService.IsLoggedIn)
            random.DoOneOf(
                (5, SignInElsewhere),
                (MayLeave ? 3 : 0, SignOut),
                (MayLeave ? 1 : 0, DeleteAccount));
    }

    protected override void OnCreated()
    {
        sandbox.SignsInByItself = false;
        UIManager.Instance.OnOpenedView.Listen(this, view =>
        {
            if (view?.Identifier == UserService.LoginPopupId)
                Run(SignIn());
        });
    }

    /// <summary>If it fails, the popup stays, and the finger finds its button for guests.</summary>
    private async Flow SignIn()
    {
        using var locked = UIManager.Instance.DisableInteract(this);
        string name = random.Pick(Names);
        playLog.Do("sign in", name);
        if (name == Guest)
            await UserService.LoginGuest();
        else
        {
            await UserService.Register(name, Password); // is refused if there is such an account
            await UserService.Login(name, Password);
        }
    }

    /// <summary>The server ends the session here, and says why.</summary>
    private void SignInElsewhere()
    {
        if (!networkFaults.HasServer)
            return;
        playLog.Do("sign in elsewhere");
        sandbox.Server.ForceLogout(UserService.UserData.Id).GetAwaiter().GetResult();
        NetworkFaults.LetSocketNotice();
    }

    private void SignOut()
    {
        playLog.Do("sign out");
        UserProfileManager.Instance.Logout();
    }

    private void DeleteAccount()
    {
        playLog.Do("delete the account");
        UserProfileManager.Instance.Run(UserProfileManager.Instance.DeleteAcount());
    }
}
