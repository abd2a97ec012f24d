/*
 * Raises an event twice and checks that a handler which throws and a binding which removes itself
 * do not keep other bindings from receiving it.
 */
namespace Slot.Tests.Foundation;

public sealed class EventBusTests : StageTest
{
    [Fact]
    public void HandlerThatThrowsOrDeregisters_DoesNotStopOthers()
    {
        List<int> received = [];
        EventBinding<Won> once = null!;
        EventBusExtensions.Register(out once, () => once.Deregister());
        once.Add(_ => throw new InvalidOperationException("broken"));
        EventBusExtensions.Register<Won>(out var twice, won => received.Add(won.Coins));
        // Registering the same binding again must not deliver events twice.
        EventBus<Won>.Register(twice);
        EventBus<Won>.Raise(new(1));
        EventBus<Won>.Raise(new(2));
        Assert.Equal([1, 2], received);
        // The throwing handler left with its binding after the first event, so there is one
        // failure, not two.
        AssertSingleFailure("broken");
    }

    private sealed record Won(int Coins) : IEvent;
}
