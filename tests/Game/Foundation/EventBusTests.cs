namespace Tests;

public sealed class EventBusTests : StageTest
{
    [Fact]
    public void A_handler_may_fail_or_leave_without_stopping_the_others()
    {
        List<int> heard = [];
        EventBinding<Won> once = null!;
        EventBusExtensions.Register(out once, () => once.Deregister());
        once.Add(_ => throw new InvalidOperationException("broken"));
        EventBusExtensions.Register<Won>(out var twice, won => heard.Add(won.Coins));
        EventBus<Won>.Register(twice);
        EventBus<Won>.Raise(new(1));
        EventBus<Won>.Raise(new(2));
        Assert.Equal([1, 2], heard);
        AssertFailed("broken");
    }

    private sealed record Won(int Coins) : IEvent;
}
