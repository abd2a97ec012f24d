using Gallery.Lobby;
using Gallery.Machines;
using Gallery.MiniGames;
using Gallery.Treasure;

namespace Gallery;

/// <summary>What the game has to show to somebody who has never seen it: the lobby, every machine and the little games.</summary>
internal static class Showcase
{
    public static IEnumerable<Type> Pages => [typeof(LobbyPage), .. Machines, typeof(LottoDrumPage), typeof(TwinPickPage), typeof(TreasureHubPage)];

    /// <summary>A machine's first page has its name.</summary>
    private static IEnumerable<Type> Machines =>
        Page.All.Where(page => page.IsSubclassOf(typeof(MachinePage)) && Shipped.Machines.Any(row => row.displayName == Page.NameOf(page)));
}
