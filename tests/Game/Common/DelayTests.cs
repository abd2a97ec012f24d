/*
 * Covers calls that are put off by seconds or frames, and what cancels them: an inactive node, a
 * stopped invoker or a cancelled token. The tests count calls in a shared counter and move time
 * with Advance.
 */
namespace Slot.Tests.Common;

public sealed class DelayTests : StageTest
{
    /// <summary>
    /// Starts at zero for each test, because xUnit creates a new instance of the class per test.
    /// </summary>
    private int calls;

    [Fact]
    public void BrieflyInactiveNode_CancelsDelayedCall()
    {
        var view = Show(new Node { Children = [new Node()] });
        view.Children[0].InvokeDelay(1, Call);
        // Switching the parent off for a moment is enough to cancel the child's call. Only the
        // call requested afterwards is counted.
        view.Active = false;
        view.Active = true;
        view.InvokeDelay(1, Call);
        Advance(2);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void PausedGame_RunsOnlyRealTimeDelays()
    {
        Stage.GameTime.Speed = 0;
        Invoker.InvokeDelay(1, Call);
        Invoker.InvokeDelayRealtime(1, Call);
        Advance(2);
        // Drops the game-time call that is still waiting. Otherwise it would run once the speed is
        // back at 1 and make the count 2.
        Invoker.StopAllInvoke();
        Stage.GameTime.Speed = 1;
        Advance(2);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void CancelledToken_EndsDelayWithoutCall()
    {
        using var cancellation = new CancellationTokenSource();
        List<float> parts = [];
        var call = AsyncTaskHelper.ExecuteAfterDelay(1, Call, parts.Add, cancellation.Token);
        var delay = AsyncTaskHelper.DelayIgnoreTimeScale(1000, cancellation.Token);
        Advance(0.5f);
        cancellation.Cancel();
        // Cancelling takes effect when the flows next run, hence one more frame before they are
        // checked.
        Advance(Headless.Frame);
        Assert.True(call.IsOver && delay.IsOver);
        Assert.Equal((0, 0f), (calls, parts[0]));
        Assert.Equal(0.5, parts[^1], 0.01);
    }

    [Fact]
    public void ZeroDelay_CallsImmediately()
    {
        // Time is not advanced here, so both calls must happen before the methods return.
        Stage.Run(AsyncTaskHelper.ExecuteAfterDelay(0, Call));
        Stage.InvokeDelayFrame(0, Call);
        Assert.Equal(2, calls);
    }

    private void Call() => calls++;
}
