using System.Text.Json.Serialization;
using Server.Claims;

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

    [JsonIgnore] public long DayPrize => Economy.LoginDays[DayOfWeek - 1] * Unit;

    /// <summary>The calendar after a login on a later day.</summary>
    public static LoginMonth After(LoginMonth? before, DateOnly today, long unit) => before is null || before.IsOverOn(today)
        ? new(today, unit, Days: 1, ClaimedMilestones: [])
        : before with { LastDay = today, Unit = unit, Days = before.Days + 1 };

    /// <param name="id">Counted from 1.</param>
    public long MilestonePrize(long id) => Economy.LoginMilestones[id - 1] * Unit;

    public bool IsOverOn(DateOnly day) => LastDay.IsOver(day) && (day < First || day > Last);
}
