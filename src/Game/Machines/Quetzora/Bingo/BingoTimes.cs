namespace Slot.Machines.Quetzora;

/// <summary>
/// Seconds of game time. All but the last two count from the moment at which a ball is lifted off its reel, so that ball, tile and
/// stair keep step although nobody waits for them.
/// </summary>
public static class BingoTimes
{
    public const float Impact = 2.5f, Tick = 2.6f, Step = 3.1f;

    /// <summary>Then the lines may light up.</summary>
    public const float Ball = 3;

    /// <summary>How long the sparkle flies from a treasure tile to its step.</summary>
    public const float SparkleFlight = Step - Tick;

    /// <summary>How long the show lasts that comes before a bingo's popup.</summary>
    public const float Bingo = 2.2f;
}
