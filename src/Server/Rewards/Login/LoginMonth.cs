using System.Text.Json.Serialization;

namespace Server.Rewards;

/// <summary>A player's logins in the month of the last one.</summary>
/// <param name="Unit">Of the last login day. The game shows that day's calendar until the next, and a milestone pays what is shown.</param>
internal sealed record LoginMonth(DateOnly LastDay, long Unit, int Days, long[] ClaimedMilestones)
{
    [JsonIgnore] public DateOnly First => new(LastDay.Year, LastDay.Month, 1);
    [JsonIgnore] public DateOnly Last => First.AddMonths(1).AddDays(-1);
    [JsonIgnore] public int FullWeeks => Days / Economy.LoginDays.Length;

    /// <summary>The last login's place in its week of rewards, counted from 1.</summary>
    [JsonIgnore] public int DayOfWeek => (Days - 1) % Economy.LoginDays.Length + 1;

    public bool IsOverOn(DateOnly day) => day > Last;
}
