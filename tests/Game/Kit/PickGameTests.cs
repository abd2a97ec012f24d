using Slot.Kit;

namespace Tests.Kit;

public sealed class PickGameTests : StageTest
{
    private readonly Node[] items;
    private readonly PickGame game;
    private readonly List<int> picked = [];
    private readonly Queue<PickResult> answers = [];

    public PickGameTests()
    {
        items = [.. Enumerable.Range(0, 5).Select(index => Show(new Node { Size = new(80), X = 100 * index, With = [new Button()] }))];
        game = Show(new PickGame([.. items.Select(item => item.Get<Button>())]));
    }

    [Fact]
    public void OnePickAtATime_EachItemOnce_AndARefusedOneAgain()
    {
        var play = Play([PickResult.GoOn, PickResult.Refused, PickResult.Last], alreadyOpen: 0);
        foreach (int[] taps in (int[][])[[0], [1, 2], [1], [3], [3], [4]])
        {
            Array.ForEach(taps, index => Tap(items[index]));
            Pass(1.2f);
        }

        Assert.Equal([1, 3, 3], picked);
        Assert.Equal([2, 4], game.Unpicked);
        Assert.True(play.IsOver);
    }

    [Fact]
    public void EndlessPlayPicksByItself_UntilNothingIsLeft()
    {
        var play = Play(Enumerable.Repeat(PickResult.GoOn, 9), 1, 4);
        Pass(20);
        Assert.Empty(picked);

        game.AutoPress.IsOn = () => true;
        double start = Stage.RealTime.Now;
        Headless.Finish(play);
        Assert.Equal([0, 2, 3], picked.Order());
        Assert.Equal(5 + 3 + 3 + picked.Count, Stage.RealTime.Now - start, tolerance: 0.2);
    }

    private Flow Play(IEnumerable<PickResult> results, params int[] alreadyOpen)
    {
        foreach (var result in results)
            answers.Enqueue(result);
        return Stage.Meanwhile(game.Play(Pick, alreadyOpen));
    }

    private async Flow<PickResult> Pick(int index)
    {
        picked.Add(index);
        await game.RealSeconds(1);
        return answers.Dequeue();
    }
}
