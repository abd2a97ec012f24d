using Slot.Kit;

namespace Gallery.Lobby;

/// <summary>Shows the real game, with buttons for events that are hard to cause by playing, such as a lost connection.</summary>
public sealed class RestartPage : GamePage
{
    private const int AboveAllViews = 10_000_000;

    public override void Pose(Film film)
    {
        film.Take(after: 0.5f, "Signed in");
        film.Headless.Tap(FindAll<TextButton>()[0]);
        film.Take(after: 1.5f, "Signed out");
        film.Headless.Tap(UIManager.Instance.GetOpenedView(UserService.LoginPopupId)!.FindAll<TextButton>()[0]);
        film.Headless.AdvanceUntil(() => IsReady);
        film.Take(after: 1, "Signed in again");
        Sandbox.Network.IsDown = true;
        Run(MainNetworkService.GetList());
        film.Take(after: 1, "The server is away");
        Sandbox.Network.IsDown = false;
    }

    protected override void Build()
    {
        Sandbox.SignsInByItself = false;
        Add(Choices());
    }

    private RowLayout Choices() => new(gap: 24)
    {
        Order = AboveAllViews, Anchor = new(0.5f, 0), Y = 60,
        Children =
        [
            Choice("SIGN OUT", () => MainManager.Instance.RestartGame("Logout", isLogout: true)),
            Choice("FORCE OUT", () => Run(WaitForTask(Sandbox.Server.ForceLogout(UserService.UserData.Id)))),
            Choice("NETWORK OFF / ON", () => Sandbox.Network.IsDown = !Sandbox.Network.IsDown),
            Choice("SLOW / FAST", () => Transport.Instance.Delay = 2 - Transport.Instance.Delay),
        ],
    };

    private static TextButton Choice(string text, Action act) => new(Look.Info, text, new(360, 84), new Button(act));
}
