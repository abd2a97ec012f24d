using Slot.Lobby;

namespace Play;

/// <summary>The game plays itself, as a newcomer with an account that is thrown away, and a picture is taken at each stop.</summary>
internal static class Tour
{
    private const string Machine = "slot-1-1";

    /// <summary>Each goes on from where the one before has ended.</summary>
    private static readonly (string Name, Action<Playtest> Go)[] Stops =
    [
        ("sign-in", ReachSignIn),
        ("loading", PlayAsGuest),
        ("lobby", game => game.ReachLobby().Headless.Pass(2)),
        ("download", game => game.Headless.Tap(game.TileOf(Machine))),
        ("ready", game => game.PassUntil(() => game.TileOf(Machine).State == TileState.Downloaded)),
    ];

    /// <summary>Answers the exit code.</summary>
    public static int Take(string folder)
    {
        using var game = new Playtest();
        foreach (var (number, (name, go)) in Stops.Index())
        {
            string path = Path.GetFullPath(Path.Combine(folder, $"{number + 1:00}-{name}.png"));
            go(game);
            game.Headless.SavePicture(path);
            Console.WriteLine(path);
        }
        game.Quit();
        game.Failures.ForEach(Console.Error.WriteLine);
        return game.Failures.Count == 0 ? 0 : 1;
    }

    private static void ReachSignIn(Playtest game)
    {
        game.Sandbox.SignsInByItself = false;
        game.Start().PassUntil(() => UIManager.Instance.IsSpecificViewShown(UserService.LoginPopupId, out _));
        game.Headless.Pass(1);
    }

    private static void PlayAsGuest(Playtest game)
    {
        Transport.Instance.Delay = 1; // or the loading screen would be gone before the popup is
        game.Press("PLAY AS GUEST");
        game.PassUntil(() => MainManager.Initialized);
        game.Headless.Pass(0.7f);
        Transport.Instance.Delay = 0;
    }
}
