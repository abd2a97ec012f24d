using Server.Http;

namespace Server.Claims;

/// <summary>A number of claims a day. A day before the last one with a claim has none left, so a clock that is set back gains nothing.</summary>
/// <param name="Name">Tells it from all other limits in the database.</param>
internal sealed record DailyLimit(string Name, int Limit)
{
    public int Used(PlayerCall call)
    {
        var (day, count) = Latest(call);
        return day.IsOver(call.Today) ? 0 : day == call.Today ? count : Limit;
    }

    public bool IsReached(PlayerCall call) => Used(call) >= Limit;

    /// <summary>The midnight from which the claims are counted anew.</summary>
    public DateTimeOffset ResetsAt(PlayerCall call)
    {
        var (day, _) = Latest(call);
        return (day.IsOver(call.Today) ? call.Today : day).End();
    }

    /// <summary>Counts a claim, or refuses the call when none is left.</summary>
    /// <returns>How many have been made today, with this one.</returns>
    public int Claim(PlayerCall call)
    {
        int count = Used(call) + 1;
        Refusal.Unless(count <= Limit, ErrorCode.DAILY_LIMIT_REACHED);
        call.Store.Run($"""
            INSERT OR REPLACE INTO daily_counts (player, name, day, count) VALUES ({call.Player.Id}, {Name}, {call.Today}, {count})
            """);
        return count;
    }

    /// <summary>The last day with a claim, and how many it had. For a new player, that is the first of all days.</summary>
    private (DateOnly Day, int Count) Latest(PlayerCall call) => call.Store.First(
        $"SELECT day, count FROM daily_counts WHERE player = {call.Player.Id} AND name = {Name}",
        row => (DateOnly.FromDayNumber(row.GetInt32(0)), row.GetInt32(1)));
}
