using Server.Claims;
using Server.Http;

namespace Server.Ads;

/// <summary>A reward for an ad that can be had so many times a day, with a wait in between.</summary>
internal sealed class AdAllowance(string name, int perDay, TimeSpan wait)
{
    private readonly DailyLimit limit = new(name, perDay);
    private readonly Cooldown cooldown = new(name, wait);

    /// <summary>The Unix epoch if it has never been claimed.</summary>
    public DateTimeOffset LastTime(PlayerCall call) => DateTimeOffset.UnixEpoch.Max(cooldown.EndsAt(call) - wait);

    /// <summary>When it can be claimed next; in the past while it can be.</summary>
    public DateTimeOffset NextTime(PlayerCall call) => limit.IsReached(call) ? limit.ResetsAt(call).Max(cooldown.EndsAt(call)) : cooldown.EndsAt(call);

    public void Claim(PlayerCall call, long coins)
    {
        limit.Claim(call);
        cooldown.Claim(call);
        AdTickets.Spend(call);
        call.Pay(name, coins);
    }
}

file static class Times
{
    public static DateTimeOffset Max(this DateTimeOffset one, DateTimeOffset other) => one > other ? one : other;
}
