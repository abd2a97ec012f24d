using Slot.Lobby;

namespace Slot.Tests.Lobby;

/// <summary>Base class for tests of the lobby, with helpers for the tiles of its machines.</summary>
public abstract class LobbyTest : GameTest
{
    protected const string Orchardine = "slot-1-1", Olymvar = "slot-1-2";

    protected static MainMenu_GameModeScroller Scroller => MainMenu_GameModeScroller.Instance!;

    protected static string[] AllMachines => [.. Shipped.Machines.Select(row => row.id)];

    protected static GameData Machine(string id, EGameStatus status = EGameStatus.On) => new() { id = id, name = id, status = status };

    protected static MainMenu_GameModeItemView[] TilesOf(string id) =>
        [.. Scroller.FindAll<MainMenu_GameModeItemView>().Where(tile => tile.IsLive && tile.Data?.gameData.id == id)];

    protected static void AssertTiles(string id, params TileState[] states) => Assert.Equal(states, TilesOf(id).Select(tile => tile.State));

    /// <summary>Reaches the lobby, and shows all machines there as open.</summary>
    /// <param name="recent">The ids of the machines that are also shown as recently played.</param>
    protected void ShowAll(params string[] recent)
    {
        Game.ReachLobby();
        Scroller.Show(new() { gameList = [.. AllMachines.Select(id => Machine(id))], recentlyPlayedList = [.. recent] });
    }

    protected void Download(string id)
    {
        var tile = Game.TileOf(id);
        Headless.Tap(tile);
        Game.AdvanceUntil(() => tile.State == TileState.Downloaded);
    }

    /// <summary>Checks that the game begins to open this machine within a second.</summary>
    protected void AssertEntered(string id) => Game.AdvanceUntil(() => GameModeManager.Instance.CurGameData?.id == id, atMost: 1);

    protected void AssertNothingEntered()
    {
        Advance(1);
        Assert.Null(GameModeManager.Instance.CurGameData);
    }
}
