using Slot.Kit;

namespace Slot.Tests.Kit;

public sealed class PickGameTests : StageTest
{
    private readonly Node[] items;
    private readonly PickGame game;
    private readonly List<int> picked = [];
    private readonly Queue<PickResult> responses = [];

    public PickGameTests()
    {
        items = [.. Enumerable.Range(0, 5).Select(index => Show(new Node { Size = new(80), X = 100 * index, With = [new Button()] }))];
        game = Show(new PickGame([.. items.Select(item => item.Get<Button>())]));
    }

    [Fact]
    public void Taps_PickOneItemAtATimeAndNoneTwiceUnlessRefused()
    {
        var play = Play([PickResult.Continue, PickResult.Refused, PickResult.Last], alreadyOpen: 0);
        foreach (int[] taps in (int[][])[[0], [1, 2], [1], [3], [3], [4]])
        {
            Array.ForEach(taps, index => Tap(items[index]));
            Advance(1.2f);
        }

        Assert.Equal([1, 3, 3], picked);
        Assert.Equal([2, 4], game.Unpicked);
        Assert.True(play.IsOver);
    }

    [Fact]
    public void AutoPress_PicksAllRemainingItemsOfEachGame()
    {
        var play = Play(Enumerable.Repeat(PickResult.Continue, 9), 1, 4);
        Advance(20);
        Assert.Empty(picked);

        game.AutoPress.IsOn = () => true;
        double start = Stage.RealTime.Now;
        Headless.Finish(play);
        Assert.Equal([0, 2, 3], picked.Order());
        Assert.Equal(5 + 3 + 3 + picked.Count, Stage.RealTime.Now - start, tolerance: 0.2);

        picked.Clear();
        Headless.Finish(Play(Enumerable.Repeat(PickResult.Continue, 5)));
        Assert.Equal([0, 1, 2, 3, 4], picked.Order());
    }

    private Flow Play(IEnumerable<PickResult> results, params int[] alreadyOpen)
    {
        foreach (var result in results)
            responses.Enqueue(result);
        return Stage.Meanwhile(game.Play(Pick, alreadyOpen));
    }

    private async Flow<PickResult> Pick(int index)
    {
        picked.Add(index);
        await game.RealSeconds(1);
        return responses.Dequeue();
    }
}
