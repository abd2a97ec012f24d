namespace Slot.Kit;

/// <summary>The movement of a lid that flies off an opened gift.</summary>
public static class Lid
{
    /// <summary>How long the lid rises. It falls as long.</summary>
    public const float RiseSeconds = 0.34f;

    private const float Turn = -200, Lean = -385;

    /// <summary>Throws the lid from its box. It turns over, and then leans beside the box.</summary>
    /// <param name="peak">The highest point of its way, in canvas pixels from the parent's middle.</param>
    /// <param name="rest">Where the lid comes to rest.</param>
    public static async Flow Toss(this Node lid, Vector2 peak, Vector2 rest)
    {
        var time = lid.RealSeconds(RiseSeconds);
        await Flow.All(lid.RotateTo(Turn, time, Ease.Linear), lid.MoveXTo(peak.X, time, Ease.Linear), lid.MoveYTo(peak.Y, time));
        await Flow.All(lid.RotateTo(Lean, time, Ease.Linear), lid.MoveXTo(rest.X, time, Ease.Linear), lid.MoveYTo(rest.Y, time, Ease.InQuad));
        await lid.PunchRotation(7, lid.RealSeconds(0.5f), vibrato: 8);
    }
}
