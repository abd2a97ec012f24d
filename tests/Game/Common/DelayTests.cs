namespace Tests;

public sealed class DelayTests : StageTest
{
    private int calls;

    [Fact]
    public void A_delayed_call_ends_when_its_node_is_switched_off_even_for_a_moment()
    {
        var view = Show(new Node { Children = [new Node()] });
        view.Children[0].InvokeDelay(1, Call);
        view.Active = false;
        view.Active = true;
        view.InvokeDelay(1, Call);
        Pass(2);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void Only_real_delays_pass_in_a_pause_and_the_invoker_can_stop_all()
    {
        Stage.GameTime.Speed = 0;
        Invoker.InvokeDelay(1, Call);
        Invoker.InvokeDelayRealtime(1, Call);
        Pass(2);
        Invoker.StopAllInvoke();
        Stage.GameTime.Speed = 1;
        Pass(2);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_token_ends_a_delay_quietly()
    {
        using var cancellation = new CancellationTokenSource();
        List<float> parts = [];
        var call = AsyncTaskHelper.ExecuteAfterDelay(1, Call, parts.Add, cancellation.Token);
        var delay = AsyncTaskHelper.DelayIgnoreTimeScale(1000, cancellation.Token);
        Pass(0.5f);
        cancellation.Cancel();
        Pass(Headless.Frame);
        Assert.True(call.IsOver && delay.IsOver);
        Assert.Equal((0, 0f), (calls, parts[0]));
        Assert.Equal(0.5, parts[^1], 0.01);
    }

    [Fact]
    public void No_delay_calls_at_once()
    {
        Stage.Run(AsyncTaskHelper.ExecuteAfterDelay(0, Call));
        Stage.InvokeDelayFrame(0, Call);
        Assert.Equal(2, calls);
    }

    private void Call() => calls++;
}
