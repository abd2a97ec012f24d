using System.Text.Json.Serialization;

namespace Protocol.DailyQuests;

public sealed class DailyQuestResponse : ResponseData<Data>;

public sealed record Data(MachineData MachineData);

/// <summary>
/// The two chains of the day. It is also the data of <see cref="SocketActions.CheckDailyQuest"/>, where a chain is cut to the quest
/// just completed and the next one, or else to its current quest.
/// </summary>
public sealed record MachineData
{
    public QuestData[] NormalQuest { get; init; } = [];

    /// <summary>In a push, two entries mean that the first has been completed. After the last big quest, the second is null.</summary>
    public QuestData?[] BigQuest { get; init; } = [];
}

public sealed record QuestData
{
    /// <summary>One of <see cref="DailyQuests.TypeQuest"/>.</summary>
    public string TypeQuest { get; init; } = "";

    public long TimeUnit { get; init; }

    /// <summary>Milliseconds until the day's quests end.</summary>
    public long TimeCountDown { get; init; }

    [JsonPropertyName("decs")] public string Description { get; init; } = "";
    public LargeNumber TotalUnit { get; init; }
    public LargeNumber ProcessUnit { get; init; }

    /// <summary>The quest is done, and has been paid.</summary>
    public bool Status { get; init; }

    /// <summary>One of <see cref="DailyQuests.ActiveStatus"/>.</summary>
    public string ActiveStatus { get; init; } = "";

    /// <summary>One of <see cref="DailyQuests.Unit"/>.</summary>
    public string Unit { get; init; } = "";

    [JsonPropertyName("reward")] public Reward[] Rewards { get; init; } = [];

    /// <summary>The game notes here which chain it took the quest from.</summary>
    [JsonIgnore] public DailyQuestItemType DailyQuestItemType { get; set; }
}

public enum DailyQuestItemType { Normal, Super }

public static class TypeQuest
{
    public const string SPIN = "SPIN", WIN_COIN = "WIN_COIN", BIGWIN = "BIGWIN", LEVELUP_FROM = "LEVELUP_FROM";
    public const string BET = "BET", COLLECT = "COLLECT", USEBONUS = "USEBONUS";
}

public static class ActiveStatus
{
    public const string NORMAL = "NORMAL", INPROGRESS = "INPROGRESS", FINISHED = "FINISHED";
}

public static class Unit
{
    public const string TIME = "Time", COIN = "Coin", LEVEL = "Level";
}
