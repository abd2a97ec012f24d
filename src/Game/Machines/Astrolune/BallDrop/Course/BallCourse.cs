namespace Slot.Machines.Astrolune;

/// <summary>
/// The complete path of a ball, computed before it falls. Since a simulated drop may miss the chosen hole, drops are simulated until one reaches it.
/// </summary>
public sealed record BallCourse(DropRecord Record, IReadOnlyList<Hop> Hops)
{
    public const float MinSeconds = 2.5f, MaxSeconds = 7;

    private const int MaxRehearsals = 5000, MaxBounces = 24, MaxEdges = 2;

    /// <summary>Finds a course that ends in the hole after <see cref="MinSeconds"/> to <see cref="MaxSeconds"/>. Throws after 5,000 tries.</summary>
    public static BallCourse Plan(PegField field, BallData data, Vector2 dropPosition, Piece hole, Random chance)
    {
        var start = new DropRecord(data, dropPosition, Bounces: [], hole.Name);
        for (int rehearsal = 0; rehearsal < MaxRehearsals; rehearsal++)
        {
            var course = Replay(field, start, chance);
            if (course.Hops[^1].Hit == hole && course.Record.Time is >= MinSeconds and <= MaxSeconds)
                return course;

            // The first bounces may have been good, so the next attempt keeps a random number of them.
            var bounces = course.Record.Bounces;
            start = start with { Bounces = [.. bounces.Take(chance.Next(bounces.Count))] };
        }
        throw new InvalidOperationException($"No course found from {dropPosition} to {hole.Name} in {MaxRehearsals} tries");
    }

    /// <summary>
    /// Computes the course of a record, and chooses the bounces that the record lacks. The course ends in any hole, or earlier: after too many
    /// bounces, or at one that would speed the ball up or send it into the piece that it has hit.
    /// </summary>
    public static BallCourse Replay(PegField field, DropRecord record, Random chance)
    {
        var hole = field.Named(record.FinalTarget) ?? throw new ArgumentException($"Unknown hole '{record.FinalTarget}'", nameof(record));
        var solver = new BounceSolver(field, record.BallData, hole, chance);
        List<BounceStat> stats = [.. record.Bounces];
        List<Hop> hops = [];
        for (var flight = new Throw(record.DropPosition, default); field.Fly(flight) is { } hop;)
        {
            hops.Add(hop);
            if (hop.Hit.IsHole || hops.Count > MaxBounces || hops.Count(it => it.Hit.BounceType == eBounceType.Hole) > MaxEdges)
                break;
            var contact = new Contact(hop);
            if (stats.Count < hops.Count)
                stats.Add(solver.Solve(contact, bounceCount: hops.Count));
            var stat = stats[hops.Count - 1];
            flight = contact.ThrowAt(field.Named(stat.Target) ?? hole, stat.Angle, stat.Aside);
            if (flight.Speed > contact.ArrivalSpeed || Vector2.Dot(flight.Velocity, contact.Outwards) <= 0)
                break;
        }
        return new(record with { Bounces = stats, Time = hops.Sum(hop => hop.Seconds) }, hops);
    }
}
