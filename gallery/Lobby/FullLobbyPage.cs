using Slot.Lobby;

namespace Gallery.Lobby;

/// <summary>The lobby of a regular on the day when most machines are open, with tiles in all their states.</summary>
public sealed class FullLobbyPage : GamePage
{
    protected override void Build()
    {
        var machines = Shipped.Machines;
        var scroller = MainMenu_GameModeScroller.Instance!;
        Run(Slot.Core.ContentBundleModule.ContentBundleManager.I.DownloadAssetsByAddress(machines[0].bundleLabel));
        DataCenter.BannerRemoteConfig.Initialize();
        scroller.Show(new()
        {
            gameList = [.. machines.Select((row, i) => new GameData { id = row.id, name = row.displayName, status = i % 6 == 5 ? EGameStatus.ComingSoon : default })],
            recentlyPlayedList = [machines[0].id, machines[18].id, machines[2].id],
        });
    }
}
