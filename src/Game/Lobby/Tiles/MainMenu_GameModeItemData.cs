using Slot.Kit;

namespace Slot.Lobby;

/// <summary>One machine of the lobby's list.</summary>
public sealed record MainMenu_GameModeItemData(GameData gameData, GameModeConfigData gameModeConfigData)
{
    /// <summary>The first one that can be played: its tile glows.</summary>
    public bool IsFeatured { get; init; }

    public bool IsComingSoon => gameData.status == EGameStatus.ComingSoon;

    /// <summary>The tiles in the server's order, without machines that are switched off or that this version of the game does not know.</summary>
    public static List<MainMenu_GameModeItemData> From(List<GameData> gameList)
    {
        var known = GlobalBlackboard.Instance.gameModeConfig.GameModeConfigDict;
        var listed = gameList.FindAll(game => game.status != EGameStatus.Off && known.ContainsKey(game.id));
        var featured = listed.Find(game => game.status == EGameStatus.On);
        return listed.ConvertAll(game => new MainMenu_GameModeItemData(game, known[game.id]) { IsFeatured = game == featured });
    }

    /// <summary>Null if its picture is not there.</summary>
    public Sprite? Icon(bool wide) =>
        Content.TryGet<Sprite>(Skin.Tile.Of(gameModeConfigData.iconName, IsComingSoon, wide), out var icon)
        || IsComingSoon && Content.TryGet(Skin.Tile.Unknown, out icon) ? icon : null;

    /// <summary>Enters the machine. A second press is ignored, because the gate is busy then.</summary>
    public void Play() => GameModeManager.Instance.Run(GameModeManager.Instance.PlayMode(gameModeConfigData, gameData));
}
