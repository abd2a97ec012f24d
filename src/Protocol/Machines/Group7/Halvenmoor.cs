using System.Text.Json.Serialization;

namespace Protocol.SlotGroup7;

public sealed record MiniGame_7_1_StartGameData : BaseMachineDataStartBonus
{
    /// <summary>The present floor.</summary>
    public int RoundIndex { get; init; }

    public MiniGame_7_1_Item[] ListItem { get; init; } = [];
    public MiniGame_7_1_FloorInfo[] FloorInfo { get; init; } = [];
    public LargeNumber StartPrize { get; init; }
}

public sealed record HalvenmoorMiniGameRequestData : PlayBonusRequestData
{
    /// <summary>The face that is called.</summary>
    public int Flip { get; init; }

    /// <summary>The server never reads it.</summary>
    public bool IsCheat { get; init; }
}

public sealed record MiniGame_7_1_PlayGameMachineData : BaseMachineDataPlayBonus
{
    [JsonPropertyName("machine")] public MiniGame_7_1_PlayGameData MiniGameData { get; init; } = new();
}

public sealed record MiniGame_7_1_PlayGameData
{
    /// <summary>The floor after the flip.</summary>
    public int RoundIndex { get; init; }

    public MiniGame_7_1_Item[] ListItem { get; init; } = [];
    public MiniGame_7_1_FloorInfo[] FloorInfo { get; init; } = [];
    public bool IsFinal { get; init; }
    public LargeNumber WinAmount { get; init; }
}

/// <summary>One coin.</summary>
public sealed record MiniGame_7_1_Item
{
    public int ItemIndex { get; init; }

    /// <summary>After a flip: it is still in play. At the start: it shows Lumar.</summary>
    public bool Active { get; init; }

    public int Flip { get; init; }
}

/// <summary>A floor pays its multiplier for each coin that has matched on it.</summary>
public sealed record MiniGame_7_1_FloorInfo
{
    public int FloorIndex { get; init; }
    public int Multiply { get; init; }
    public int MatchItems { get; init; }
}
