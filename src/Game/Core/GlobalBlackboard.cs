namespace Slot.Core;

/// <summary>The catalogue of machines.</summary>
public sealed class GameModeConfig(IEnumerable<GameModeConfigData> rows)
{
    /// <summary>By the server's game id.</summary>
    public Dictionary<string, GameModeConfigData> GameModeConfigDict { get; } = rows.ToDictionary(row => row.id);
}

public sealed class GlobalBlackboard : SingletonBehaviour<GlobalBlackboard>
{
    public GameModeConfig gameModeConfig => field ??= new(Shipped.Machines);
}
