namespace Protocol.LoginRewards;

public sealed class LoginRewardResponse : ResponseData<Data>;

public sealed record Data(Gateway Gateway, LoginRewardData MachineData);

public sealed record LoginRewardData
{
    /// <summary>Today's entry counts as claimed, also in the answer that grants it.</summary>
    public RewardData[] WeekRewards { get; init; } = [];

    /// <summary>The milestones: one for every seven login days.</summary>
    public RewardData[] MonthRewards { get; init; } = [];

    /// <summary>In UTC, written without a zone so that no reader shifts the date.</summary>
    public string StartTime { get; init; } = "";

    /// <summary>The event's last second, written like <see cref="StartTime"/>.</summary>
    public string EndTime { get; init; } = "";

    public int TotalLoginDays { get; init; }
    public int ProcessLoginDays { get; init; }

    /// <summary>Today's place in <see cref="WeekRewards"/>, counted from 1.</summary>
    public int TodayMain { get; init; }

    /// <summary>Today's reward has just been granted, and is still to be shown.</summary>
    public bool IsTutorial { get; set; }

    public bool IsFirstWeek { get; init; }
}

public sealed record RewardData
{
    public int Id { get; init; }
    public bool IsClaimed { get; set; }
    public Reward[] Rewards { get; init; } = [];
}

public sealed record LoginRewardGiftReq
{
    /// <summary>Names an entry of <see cref="LoginRewardData.MonthRewards"/>.</summary>
    public long Id { get; init; }
}

public sealed class ClaimLoginRewardResponse : ResponseData<ClaimLoginRewardData>;

public sealed record ClaimLoginRewardData(Gateway Gateway);

/// <summary>Names a day for a server that can pretend one. Ours cannot, and the game never sends it.</summary>
public sealed record FakeData(string Day, bool IsReset);
