/*
 * Checks helpers for enums, ranges, lists, random draws and nearest-node search. Most tests
 * compare a helper with small results worked out by hand. The random draws are repeated until the
 * set of results is practically certain, and the tree search is compared with a plain scan of all
 * nodes.
 */
using System.ComponentModel;
using Libs.NExtensions.NTools.NHelpers;
using NExtensions.NTools.NExtensions.Rc;

namespace Slot.Tests.Foundation;

public sealed class CollectionHelperTests : StageTest
{
    /// <summary>
    /// Bit 1 has no member and All combines two bits, so the tests can tell single-bit, combined
    /// and undefined values apart.
    /// </summary>
    [Flags]
    public enum Looks { None = 0, Anim = 2, Outline = 4, All = 6 }

    private enum Prize { [Description("the big one")] Grand, Mini }

    /// <summary>
    /// 10 is 8 + 2. No member has the value 8, so that bit is dropped and Anim remains.
    /// </summary>
    [Theory]
    [InlineData(Looks.None, "[]", "[]")]
    [InlineData(Looks.All, "[Anim, Outline]", "[Anim, Outline, All]")]
    [InlineData((Looks)10, "[Anim]", "[Anim]")]
    public void CombinedFlags_SplitIntoMembers(Looks looks, string singleBitMembers, string allMembers) =>
        Assert.Equal((singleBitMembers, allMembers), (looks.GetUniqueFlags().AsString(), looks.ListFlags().AsString()));

    /// <summary>
    /// The bounds may come in either order, and each flag stays with its own argument, not with the
    /// lower or upper end. In the third case 'a' equals the second bound, whose flag is false, so
    /// the result is false.
    /// </summary>
    [Theory]
    [InlineData('e', 'j', 'a', true, true, true)]
    [InlineData('a', 'a', 'j', false, true, false)]
    [InlineData('a', 'j', 'a', true, false, false)]
    [InlineData('j', 'j', 'a', true, false, true)]
    public void IsBetween_AppliesEachInclusiveFlagToItsBound(char value, char a, char b, bool withA, bool withB, bool expected) =>
        Assert.Equal(expected, value.IsBetween(a, b, withA, withB));

    /// <summary>
    /// Case is ignored and a comma combines members: 2 + 4 is All. The number 7 passes although bit
    /// 1 has no name. Null marks text that makes ToEnum throw and ParseToEnum return its fallback.
    /// </summary>
    [Theory]
    [InlineData("anim", Looks.Anim)]
    [InlineData("Anim, outline", Looks.All)]
    [InlineData("7", (Looks)7)]
    [InlineData("Glow", null)]
    public void ParsingEnum_AcceptsOnlyMemberNamesAndNumbers(string text, Looks? expected)
    {
        if (expected is { } member)
            Assert.Equal(member, text.ToEnum<Looks>());
        else
            Assert.Throws<ArgumentException>(() => text.ToEnum<Looks>());
        Assert.Equal(expected ?? Looks.Outline, text.ParseToEnum(Looks.Outline));
    }

    [Fact]
    public void DescribedEnumMember_IsFoundOnlyByDescription()
    {
        // Mini has no description, so its name serves instead. Grand has one, so its name is no
        // longer accepted.
        string[] descriptions = ["the big one", "Mini"];
        Assert.Equal(descriptions, Enum.GetValues<Prize>().Select(prize => prize.GetEnumDescription()));
        Assert.Equal(Enum.GetValues<Prize>(), descriptions.Select(NEnumExtensions.GetValueFromDescription<Prize>));
        Assert.Throws<ArgumentException>(() => NEnumExtensions.GetValueFromDescription<Prize>("Grand"));
    }

    [Fact]
    public void PopWithSeveralIndexes_AppliesEachToShortenedList()
    {
        List<char> letters = [.. "abcde"];
        // Removing index 1 takes 'b' and leaves "acde", where index 1 is now 'c'. The rest is
        // "ade", which is cut from index 2 to "ad" and then reversed.
        Assert.Equal("bc", string.Concat(letters.Pop([1, 1])));
        NIListExtensions.RemoveRange(letters, 2);
        letters.ReverseList();
        Assert.Equal("da", string.Concat(letters));
    }

    [Fact]
    public void TransposingUnevenRows_SkipsMissingCells() =>
        Assert.Equal([[1, 4, 5], [2, 6], [3]], ((int[][])[[1, 2, 3], [4], [5, 6]]).TransposeWithoutPadding());

    [Fact]
    public void RandomDraws_ReturnAllAllowedElementsAndNoOthers()
    {
        int[] five = [0, 1, 2, 3, 4];
        Assert.Equal([0, 1, 2], ResultsOf(() => five.GetRandomElementExceptSomeLast(2)));
        // Leaving out more elements than exist still allows the first one.
        Assert.Equal([0], ResultsOf(() => five.GetRandomElementExceptSomeLast(9)));
        Assert.Equal([0, 1, 3, 4], ResultsOf(() => NRandomExtensions.RandomExcept(0, 4, 2)));
        // Elements with zero weight must not be drawn, so just indexes 1 and 3 appear.
        Assert.Equal([1, 3], ResultsOf(() => five.GetRandomElementWithProbability(0, 1, 0, 3, 0).Index));
        // The list is copied for each draw, because PopRandom removes the element it returns.
        Assert.Equal(five, ResultsOf(() => five.ToList().PopRandom().Element));

        // With 500 draws, the chance of missing a result of probability 1/5 is negligible.
        static IEnumerable<int> ResultsOf(Func<int> draw) => Enumerable.Range(0, 500).Select(_ => draw()).Distinct().Order();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void KdTreeAfterNodesMoved_FindsClosestNode(bool just2D)
    {
        // The fixed seed repeats the same sequence of points on each run.
        var random = new Random(1);
        var nodes = Enumerable.Range(0, 300).Select(_ => new Node { WorldPoint = RandomPoint() }).ToList();
        var tree = new NKdTree<Node>(just2D);
        tree.AddAll(nodes);
        // The tree was built from the old places, so searches depend on UpdatePositions below. The
        // same index is removed from both lists to keep their order comparable.
        nodes.ForEach(node => node.WorldPoint = RandomPoint());
        nodes.RemoveAt(0);
        tree.RemoveAt(0);
        // Nothing else may run between the two readings, as any allocation on this thread would
        // count against UpdatePositions.
        long before = GC.GetAllocatedBytesForCurrentThread();
        tree.UpdatePositions();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(nodes, tree);
        // A factor of 0 removes the height from the distance, as the 2D tree must do.
        var counted = new Vector3(1, just2D ? 0 : 1, 1);
        foreach (var place in Enumerable.Range(0, 100).Select(_ => RandomPoint()))
            Assert.Same(nodes.MinBy(node => ((node.WorldPoint - place) * counted).Length()), tree.FindClosest(place));
        // At most about half of the 299 nodes may be returned, so the search must really narrow
        // them down.
        Assert.InRange(tree.FindClose(RandomPoint()).Count, 1, 150);

        Vector3 RandomPoint() => new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 1000;
    }
}
