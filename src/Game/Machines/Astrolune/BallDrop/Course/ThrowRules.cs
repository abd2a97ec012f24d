namespace Slot.Machines.Astrolune;

/// <summary>
/// Decides whether a throw looks like a natural bounce. If a method's parameter <c>easy</c> is true, it ignores the speed, the distance, and
/// whether the throw leads to the hole.
/// </summary>
public sealed class ThrowRules(PegField field, BallData data, Piece finalTarget)
{
    private const float ExtentVirtualRadius = 1.1f, MinStep = 0.01f, MaxStep = 0.04f;
    private const float SpeedAfterEdge = 0.8f, DistanceAfterEdge = 0.6f;

    /// <summary>How far the ball can move sideways for each unit that it falls.</summary>
    private const float Drift = 0.75f;

    /// <summary>Whether the ball has touched the edge of a hole. From then on, its bounces are slower and shorter.</summary>
    public bool BounceHoleEdge { get; set; }

    /// <summary>Whether a ball at this piece can still reach its hole while it falls.</summary>
    public bool IsAboveHole(Piece piece)
    {
        var offset = piece.Position - finalTarget.Position;
        return MathF.Abs(offset.X) <= Drift * offset.Y;
    }

    /// <summary>Whether the ball may fly on to this target. Its speed and angle are checked by <see cref="AllowsThrow"/>.</summary>
    public bool AllowsTarget(Contact contact, Piece target, bool easy) =>
        target != contact.Bouncing && IsOnOpenSide(contact, target) && (easy || IsNear(contact, target) && LeadsToHole(contact, target));

    /// <summary>Whether the throw has an allowed speed and angle, and no other piece is between the ball and the target.</summary>
    public bool AllowsThrow(Contact contact, Piece target, Throw flight, float angle, bool easy) =>
        flight.Speed is > 0 and < float.PositiveInfinity
        && flight.Rise >= target.Position.Y - contact.Point.Y
        && (easy || IsGentle(contact, flight))
        && IsWithinAngle(contact.Bouncing, target, angle)
        && IsPathFree(contact, target, flight);

    private static bool IsOnOpenSide(Contact contact, Piece target)
    {
        var piece = contact.Bouncing;
        var ball = contact.Point;
        if (piece.BounceType == eBounceType.MapEdge)
            return target.BounceType != eBounceType.MapEdge;

        bool isBeside = piece.Top > ball.Y - PegField.BallRadius && piece.Bottom < ball.Y + PegField.BallRadius;
        bool isAcross = (target.Position.X - piece.Position.X) * (ball.X - piece.Position.X) < 0;
        if (piece.BounceType == eBounceType.Normal && isBeside && isAcross)
            return false;
        return !contact.IsFromBelow || target.Position.Y < piece.Bottom;
    }

    /// <summary>Whether the line from the hit piece to the target is no steeper than the angle of the throw. Always true for a level throw.</summary>
    private static bool IsWithinAngle(Piece bouncing, Piece target, float angle)
    {
        var offset = Vector2.Abs(target.Position - bouncing.Position);
        return angle == 0 || float.RadiansToDegrees(MathF.Atan2(offset.Y, offset.X)) <= angle;
    }

    private bool IsNear(Contact contact, Piece target) =>
        MathF.Abs(target.Position.X - contact.Point.X) <= data.LimitDistance * (BounceHoleEdge ? DistanceAfterEdge : 1);

    private bool IsGentle(Contact contact, Throw flight) =>
        flight.Speed <= MathF.Min(data.LimitVelocity * (BounceHoleEdge ? SpeedAfterEdge : 1), contact.ArrivalSpeed * data.MaxRestitution);

    /// <summary>Whether the throw leads towards the hole or, before the ball touches a hole's edge, to a place from which it can fall in.</summary>
    private bool LeadsToHole(Contact contact, Piece target)
    {
        bool isTowards = (target.Position.X - contact.Bouncing.Position.X) * (finalTarget.Position.X - contact.Point.X) > 0;
        return isTowards || !BounceHoleEdge && IsAboveHole(target);
    }

    private bool IsPathFree(Contact contact, Piece target, Throw flight)
    {
        const float Radius = PegField.BallRadius * ExtentVirtualRadius;
        float stepSeconds = Math.Clamp(PegField.BallRadius / flight.Speed, MinStep, MaxStep);
        for (int step = 1; step <= data.TrajectoryNumber; step++)
        {
            var centre = flight.At(step * stepSeconds);
            if (contact.Bouncing.Touches(centre, Radius) && Vector2.Dot(centre - contact.Point, contact.Outwards) <= 0)
                return false;
            if (field.FirstTouched(centre, Radius, except: contact.Bouncing) is { } touched)
                return touched == target || touched == finalTarget;
        }
        return true;
    }
}
