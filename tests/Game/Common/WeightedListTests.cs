/*
 * Checks a list that draws items at random in proportion to their weights. One test compares many
 * draws with the expected shares, and the others read the list's text form to see how weights are
 * corrected or changes refused.
 */
namespace Slot.Tests.Common;

public sealed class WeightedListTests
{
    [Theory]
    [InlineData(1, 3)]
    [InlineData(5, 5, 5)]
    [InlineData(1, 20, 3, 70, 6)]
    [InlineData(1_000_000_000, 500_000_000, 250_000_000)]
    public void Next_PicksItemsInProportionToWeights(params int[] weights)
    {
        const int Draws = 100_000;
        // The item is the index of its weight, which lets the counts be matched to the weights
        // below. The fixed seed keeps the draws the same in every run.
        var list = new WeightedList<int>(weights.Select((weight, item) => new WeightedListItem<int>(item, weight)), new Random(1));
        var counts = Enumerable.Range(0, Draws).CountBy(_ => list.Next()).ToDictionary();
        Assert.All(weights.Index(), it => Assert.Equal((double)it.Item / weights.Sum(), (double)counts[it.Index] / Draws, 0.005));
    }

    [Fact]
    public void NonPositiveWeight_BecomesOne()
    {
        var list = new WeightedList<string> { { "a", -5 }, { "b", 2 }, { "c", 5 } };
        // The -5 has already become 1. Subtracting 3 takes a and b below one, so they are raised
        // to 1, and c becomes 2, a total of 4.
        list.SubtractWeightFromAll(3);
        Assert.Equal("WeightedList<String>: TotalWeight:4, Min:1, Max:2, Count:3, {a:1, b:1, c:2}", list.ToString());
        list.Clear();
        Assert.Null(list.Next());
    }

    [Fact]
    public void RejectedChange_KeepsListUnchanged()
    {
        var list = new WeightedList<string>([new("a", 2), new("b", 5)]) { BadWeightErrorHandling = WeightErrorHandlingType.ThrowExceptionOnAdd };
        string before = list.ToString();
        Action[] changes =
        [
            () => list.Add([new("c", 1), new("d", 0)]), () => list.SubtractWeightFromAll(3), () => list.SetWeightOfAll(0),
            () => list.Insert(3, "c", 1), () => list.Remove("x"),
        ];
        Assert.All(changes, change => Assert.ThrowsAny<ArgumentException>(change));
        Assert.Equal(before, list.ToString());
    }
}
