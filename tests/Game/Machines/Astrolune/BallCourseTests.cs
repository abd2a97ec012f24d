using Slot.Machines.Astrolune;

namespace Slot.Tests.Machines.Astrolune;

public sealed class BallCourseTests
{
    private readonly PegField field = new();

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void PlannedCourse_EndsInChosenHoleAndPassesThroughNoPeg(int gun)
    {
        var chance = new Random(gun);
        var records = new PlayRecords();
        for (int drop = 0; drop < 1000; drop++)
        {
            // During endless automatic spins, the ball drops from higher up in the tube than after a tap.
            var start = PegField.DropPoints[gun] + new Vector2(0, drop % 2 * 0.59f);
            var hole = field.Holes[drop % PegField.HoleCount];
            var course = BallCourse.Plan(field, BallData.Moon, start, hole, chance);

            var end = course.Hops[^1].End;
            Assert.Same(hole, field.Holes.MinBy(it => Vector2.Distance(it.Position, end)));
            Assert.InRange(Vector2.Distance(hole.Position, end), 0, 0.56f);
            AssertPlausible(course);
            records.Record(course.Record);
        }
        Assert.InRange(records.LongestTime, 2.5f, 7);
        Assert.InRange(records.Records.DistinctBy(record => string.Concat(record.Bounces.Select(it => it.Target))).Count(), 950, 1000);
    }

    [Fact]
    public void Replay_RepeatsRecordedCourse()
    {
        var course = BallCourse.Plan(field, BallData.Moon, PegField.DropPoints[0], field.Holes[7], new Random(1));
        Assert.Equal(course.Hops, BallCourse.Replay(field, course.Record, new Random(2)).Hops);
    }

    [Theory, InlineData(2), InlineData(-2)]
    public void ThrowAtFixedAngle_PassesThroughTarget(float targetX)
    {
        var flight = Throw.Through(default, new(targetX, 0), angle: 45);
        Assert.Equal(4.472f, flight.Speed, tolerance: 0.001f);
        Assert.Equal(0.5f, flight.Rise, tolerance: 0.001f);
        Assert.Equal(0, flight.At(targetX / flight.Velocity.X).Y, tolerance: 0.001f);
    }

    [Fact]
    public void ShuffledHoleRewards_KeepEqualColoursApart()
    {
        (int Id, eHoleColor Colour)[] rewards = [.. "012333".Select((colour, id) => (id, (eHoleColor)(colour - '0')))];
        var orders = Enumerable.Range(0, 200).Select(seed => HoleOrder.Place(rewards, reward => reward.Colour, new Random(seed))).ToArray();

        Assert.All(orders, order => Assert.Equal(rewards, order.Order()));
        var yellowFirst = orders.Where(order => order[0].Colour == eHoleColor.Yellow)
            .Select(order => string.Concat(order.Select(reward => reward.Colour == eHoleColor.Yellow ? 'Y' : '.')));
        Assert.Equal(["Y.Y.Y."], yellowFirst.Distinct());
    }

    /// <summary>Checks that the ball changes direction only where it touches something, gains no speed there, and passes through nothing.</summary>
    private void AssertPlausible(BallCourse course)
    {
        foreach (var (hop, next) in course.Hops.Zip(course.Hops.Skip(1)))
        {
            Assert.Equal(hop.End, next.Throw.From);
            Assert.True(hop.Hit.Touches(hop.End, PegField.BallRadius + 0.04f));
            Assert.InRange(next.Throw.Speed, 0, hop.EndVelocity.Length());
        }
        foreach (var hop in course.Hops)
            for (float time = 0; time < hop.Seconds; time += Headless.Frame)
                Assert.Null(field.FirstTouched(hop.Throw.At(time), PegField.BallRadius - 0.01f));
    }
}
