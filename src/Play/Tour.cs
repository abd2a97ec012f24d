namespace Play;

/// <summary>The game plays itself, as a newcomer with an account that is thrown away, and a picture is taken at each stop.</summary>
internal static class Tour
{
    /// <summary>Each goes on from where the one before has ended.</summary>
    private static readonly (string Name, Action<Playtest> Go)[] Stops =
    [
        ("loading", game => game.Start().Headless.PassUntil(() => MainManager.Initialized)),
        ("lobby", game => game.ReachLobby().Headless.Pass(1)),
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
}
