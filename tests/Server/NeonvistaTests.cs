using Protocol.Models;
using Protocol.SlotGroup1;
using Server.Machines;
using Server.Machines.Group1;

namespace Server.Tests;

public class NeonvistaTests
{
    private static readonly Machine Rules = new Casino().Find("slot-1-4")!;

    [Fact]
    public void StatedReturnAndOdds_MatchExactCalculation() => new Group1Formula((NeonvistaModel)Rules.Model).AssertFigures(meanMultiplier: 7);

    [Fact]
    public void BonusMultipliers_AreDistributedLikeTwoDice()
    {
        const int Throws = 36_000, Pool = 1000;
        var full = (Group1State)Rules.InitialState with { Meter = new(40, Pool, Seed: 0, IsFull: true) };
        var call = Rules.Plays[0].NextCall(Rules, full);
        var draws = new SeededChance(5);
        var paid = Enumerable.Range(0, Throws).Select(_ => (Neonvista_MachinePlayBonusGameData)Rules.Step(full, call, draws).Describe());
        var counts = paid.CountBy(thrown => (int)(long)thrown.TotalWin / Pool).ToDictionary();

        Assert.Equal(Enumerable.Range(2, 11), counts.Keys.Order());
        Assert.All(counts, sum => Assert.Equal((6 - Math.Abs(sum.Key - 7)) / 36.0, (double)sum.Value / Throws, tolerance: 0.006));
    }
}
