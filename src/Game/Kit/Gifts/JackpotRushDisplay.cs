using Protocol.SlotGroup5;
using static Protocol.SlotGroup5.JackpotConstants;

namespace Slot.Kit;

/// <summary>The four jackpots at the present bet.</summary>
public abstract class JackpotRushDisplay : JackpotBoard
{
    public void SetJackpotRushData(JackpotRushRate rate) =>
        SetTiers(new(MINI, rate.Mini), new(MINOR, rate.Minor), new(MAJOR, rate.Major), new(GRAND, rate.Grand));
}

/// <param name="Type">As the server names the tier.</param>
/// <param name="DisplayName">As the addresses of its pictures do.</param>
public sealed record JackpotConfig(string Type, string DisplayName);

public static class JackpotReelConfig
{
    /// <summary>The largest first.</summary>
    public static IReadOnlyList<JackpotConfig> JackpotConfigs { get; } =
        [new(GRAND, "Grand"), new(MAJOR, "Major"), new(MINOR, "Minor"), new(MINI, "Mini")];

    /// <summary>Null for a tier that there are no pictures of.</summary>
    public static JackpotConfig? GetJackpotConfig(string? type) => JackpotConfigs.FirstOrDefault(config => config.Type == type);
}
