using Server.Http;

namespace Server.Claims;

/// <summary>A wait between two claims. It runs from the claim, so plays do not pile up. A new player has none running.</summary>
/// <param name="Name">Tells it from all other cooldowns in the database.</param>
internal sealed record Cooldown(string Name, TimeSpan Length)
{
    /// <summary>A clock that is set back prolongs a wait. With this, what is left of it is never more than its length.</summary>
    public bool IsCapped { get; init; }

    /// <summary>
    /// When the wait ends: in the past if it is over, and the Unix epoch if there has never been one. One from a wrong clock begins anew,
    /// and is stored so.
    /// </summary>
    public DateTimeOffset EndsAt(PlayerCall call)
    {
        long stored = call.Store.First($"SELECT ends FROM cooldowns WHERE player = {call.Player.Id} AND name = {Name}", row => row.GetInt64(0));
        var end = DateTimeOffset.FromUnixTimeMilliseconds(stored);
        var claimed = end - Length;
        return claimed.IsOfWrongClock(call.Now) || (IsCapped && claimed > call.Now) ? Start(call) : end;
    }

    public bool IsOver(PlayerCall call) => EndsAt(call) <= call.Now;

    /// <summary>Refuses the call while the wait runs, and starts the next one otherwise.</summary>
    /// <returns>The end of the next wait.</returns>
    public DateTimeOffset Claim(PlayerCall call) => IsOver(call) ? Start(call) : throw new Refusal(ErrorCode.TOO_EARLY);

    /// <summary>The wait ends on a whole second, because the games count in seconds, and would ask a moment too early.</summary>
    /// <returns>The end of the wait.</returns>
    public DateTimeOffset Start(PlayerCall call)
    {
        var end = DateTimeOffset.FromUnixTimeSeconds((call.Now + Length).ToUnixTimeSeconds());
        call.Store.Run($"INSERT OR REPLACE INTO cooldowns (player, name, ends) VALUES ({call.Player.Id}, {Name}, {end})");
        return end;
    }
}
