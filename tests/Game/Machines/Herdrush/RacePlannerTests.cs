using Slot.Machines.Herdrush;

namespace Slot.Tests.Machines.Herdrush;

/// <summary>Checks planned races by the positions of the runners, which are what the player sees.</summary>
public sealed class RacePlannerTests
{
    private const int Plans = 3000;
    private const float Frame = 1 / 30f;

    [Theory, InlineData(null), InlineData("MINOR")]
    public void PlannedRace_MatchesServerRankAndJackpot(string? jackpot)
    {
        var random = new Random(7);
        List<RaceItem?> items = [];
        for (int race = 0; race < Plans; race++)
        {
            int playerRunner = race % 6;
            int rank = 1 + race / 6 % 6;
            var plan = RacePlanner.Plan(playerRunner, rank, jackpot, random);
            items.Add(plan.Item);

            Assert.Equal(rank, 1 + Array.IndexOf(OrderOfArrival(plan, RacePlanner.RaceDistance), playerRunner));
            Assert.Equal([0, 1, 2, 3, 4, 5], plan.Lanes.Order());
            Assert.All(plan.Runners.SelectMany(runner => runner.RunTimes), seconds => Assert.InRange(seconds, 0.5f, 1.6f));
            if (plan.Item == null)
                continue;
            int first = OrderOfArrival(plan, plan.Item.Distance)[0];
            Assert.Equal((plan.Item.Runner, jackpot != null), (first, first == playerRunner));
        }

        var shares = items.CountBy(item => item?.Tier ?? "none").ToDictionary(it => it.Key, it => Math.Round((double)it.Value / Plans, 1));
        Assert.Equal(jackpot != null ? new() { [jackpot] = 1 } : new Dictionary<string, double>
        {
            ["none"] = 0.6, ["MINI"] = 0.1, ["MINOR"] = 0.1, ["MAJOR"] = 0.1, ["GRAND"] = 0.1,
        }, shares);
    }

    [Theory, InlineData(1, null), InlineData(6, null), InlineData(1, "GRAND"), InlineData(6, "GRAND")]
    public void PlannedRace_SpreadsRunnersWithinScreenAndChangesLeader(int rank, string? jackpot)
    {
        var random = new Random(11);
        for (int race = 0; race < 100; race++)
        {
            var runners = RacePlanner.Plan(betIndex: 0, rank, jackpot, random).Runners;
            HashSet<BuffaloControl> leaders = [];
            for (float time = 1; time < runners.Min(runner => runner.TotalTime); time += Frame)
            {
                float[] distances = [.. runners.Select(runner => runner.DistanceAt(time))];
                Assert.InRange(distances.Max() - distances.Min(), time < 4 ? 0 : 300, 1100);
                leaders.Add(runners[Array.IndexOf(distances, distances.Max())]);
            }
            Assert.True(leaders.Count > 1);
        }
    }

    [Fact]
    public void RunnersInNeighbouringLanes_SeldomOverlap()
    {
        var random = new Random(5);
        List<float> gaps = [];
        for (int race = 0; race < 100; race++)
        {
            var plan = RacePlanner.Plan(betIndex: 0, rank: 1 + race % 6, jackpot: null, random);
            BuffaloControl[] byLane = [.. plan.Runners.Index().OrderBy(it => plan.Lanes[it.Index]).Select(it => it.Item)];
            for (float time = 3; time < 12; time++)
                gaps.AddRange(byLane.Zip(byLane[1..], (far, near) => MathF.Abs(far.DistanceAt(time) - near.DistanceAt(time))));
        }
        Assert.InRange(gaps.Average(gap => gap < 150 ? 1.0 : 0), 0, 0.18); // a plain shuffle gives 0.3
    }

    private static int[] OrderOfArrival(RacePlan plan, float distance) =>
        [.. Enumerable.Range(0, plan.Runners.Length).OrderBy(index => FramesTo(plan.Runners[index], distance))];

    private static int FramesTo(BuffaloControl runner, float distance) =>
        Enumerable.Range(0, 1000).First(frame => runner.DistanceAt(frame * Frame) >= distance);
}
