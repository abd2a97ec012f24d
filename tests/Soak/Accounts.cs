using Slot.Profile;

namespace Soak;

/// <summary>
/// Signs the player in and out. They have three accounts, the guest of this computer and two with an email address, and sign in to a random one each
/// time. An instance lasts for one run of the program.
/// </summary>
internal sealed class Accounts(Fixture fixture) : Behaviour
{
    private const string Guest = "guest", Password = "a long play";

    private static readonly string[] Names = [Guest, "first@example.org", "second@example.org"];

    private readonly PlayLog playLog = fixture.PlayLog;
    private readonly Random random = fixture.Random;
    private readonly Sandbox sandbox = fixture.Game.Sandbox;
    private readonly NetworkFaults networkFaults = fixture.NetworkFaults;

    /// <summary>Whether the game offers to sign out and to delete the account: never to guests, and not behind a loading screen.</summary>
    private static bool MayLeave => UserService.UserData.OauthType != OauthTypes.Guest && !Gate.IsBusy;

    /// <summary>Ends the session in one of several ways, at random. The next session may be another account's.</summary>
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
        UserService.OnLogin.Listen(this, LiveThroughPast);
        UIManager.Instance.OnOpenedView.Listen(this, view =>
        {
            if (view?.Identifier == UserService.LoginPopupId)
                Run(SignIn());
        });
    }

    /// <summary>Signs in to a random account. If that fails, the popup stays open, and the player will press its button for guests.</summary>
    private async Flow SignIn()
    {
        using var locked = UIManager.Instance.DisableInteract(this);
        string name = random.Pick(Names);
        playLog.Do("sign in", name);
        if (name == Guest)
            await UserService.LoginGuest();
        else
        {
            await UserService.Register(name, Password); // is refused if the account exists already
            await UserService.Login(name, Password);
        }
    }

    /// <summary>Gives a new account the past that the player has in this run.</summary>
    private void LiveThroughPast()
    {
        if (UserService.UserData.Level == 1 && fixture.DaysPlayed > 0)
            sandbox.LiveThrough(fixture.DaysPlayed, fixture.Seed);
    }

    /// <summary>Makes the server end the session, as if the player had signed in on another device.</summary>
    private void SignInElsewhere()
    {
        if (!networkFaults.HasServer)
            return;
        playLog.Do("sign in elsewhere");
        sandbox.Server.ForceLogout(UserService.UserData.Id).GetAwaiter().GetResult();
        NetworkFaults.ProbeSocket();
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
