namespace Engine.Tests;

public sealed class FlowTests : StageTest
{
    private readonly List<string> events = [];
    private readonly RecordingNode actor, awaiter;

    public FlowTests()
    {
        actor = Show(new RecordingNode(events));
        awaiter = Show(new RecordingNode(events));
    }

    /// <summary>Runs a flow with two pauses of a second each, and applies the actions after half a second.</summary>
    [Theory]
    [InlineData("", "begin middle end released")]
    [InlineData("skip", "begin middle end released")]
    [InlineData("cancel", "begin released")]
    [InlineData("skip cancel", "begin middle released")]
    [InlineData("destroy", "begin released")]
    [InlineData("hide", "begin middle end released")]
    public void Flow_RunsUntilEndOrCancellationAndReleasesResources(string actions, string expected)
    {
        var flow = actor.PauseTwice(Stage.RealTime);
        actor.Run(flow);
        Advance(0.5f);
        foreach (string action in actions.Split(' '))
        {
            if (action == "skip")
                flow.Skip();
            else if (action == "cancel")
                flow.Cancel();
            else if (action == "destroy")
                actor.Destroy();
            else if (action == "hide")
                actor.Active = false;
        }
        Advance(2);
        AssertEvents(expected);
    }

    [Theory, InlineData("destroy"), InlineData("quit")]
    public void FlowCancelledDuringDestroyOrQuit_DoesNotResumeAwaiter(string cause)
    {
        var effect = new Effect();
        actor.Add(effect);
        Stage.Quitting.Listen(effect, effect.Destroy);
        actor.Run(actor.Await(effect.Show()));

        if (cause == "destroy")
            actor.Destroy();
        else
            Headless.Dispose();

        Assert.Empty(events);
    }

    [Fact]
    public void PausedGameTime_PausesFlow()
    {
        actor.Run(actor.PauseTwice(Stage.GameTime));
        Stage.GameTime.Speed = 0;
        using (new Scope(() => Stage.GameTime.Speed = 1))
            Advance(5);
        AssertEvents("begin");
        Advance(2.1f);
        AssertEvents("begin middle end released");
    }

    [Fact]
    public void CancelledFlow_ResumesAwaiterWithFalse()
    {
        var flow = actor.PauseTwice(Stage.RealTime);
        actor.Run(flow);
        awaiter.Run(awaiter.Await(flow));
        actor.Destroy();
        AssertEvents("begin released cancelled");
    }

    [Fact]
    public void DestroyedActor_CancelsFlowsPausedInItsMethods()
    {
        awaiter.Run(awaiter.Await(actor.PauseTwice(Stage.RealTime)));
        actor.Destroy();
        Advance(0.1f);
        AssertEvents("begin released cancelled");
    }

    [Fact]
    public void FlowGivenToDestroyedActor_IsCancelled()
    {
        var flow = awaiter.PauseTwice(Stage.RealTime);
        actor.Destroy();
        actor.Run(flow);
        AssertEvents("begin released");
    }

    [Fact]
    public void SkippedOrCancelledAwaiter_LeavesFlowOfOtherActorRunning()
    {
        var flow = actor.PauseTwice(Stage.RealTime);
        actor.Run(flow);
        var awaiting = awaiter.Await(flow);
        awaiter.Run(awaiting);
        awaiting.Skip();
        AssertEvents("begin");
        awaiter.Destroy();
        Advance(2.1f);
        AssertEvents("begin middle end released");
    }

    /// <summary>Checks a flow that several others await, such as a token refresh for several requests.</summary>
    [Fact]
    public void SharedFlow_RunsUntilLastAwaiterCancels()
    {
        var flow = actor.PauseTwice(Stage.RealTime);
        Flow first = awaiter.Await(flow), second = awaiter.Await(flow);
        first.Cancel();
        Assert.False(flow.IsOver);
        second.Cancel();
        Assert.True(flow.IsOver);

        flow = actor.PauseTwice(Stage.RealTime);
        Flow.All(flow, awaiter.Await(flow)).Cancel();
        Assert.True(flow.IsOver);
    }

    /// <summary>Checks flows that end together while one awaits the other, such as a spin that waits for a popup when the machine closes.</summary>
    [Fact]
    public void AwaiterDestroyedTogetherWithFlow_DoesNotResume()
    {
        var scene = Show(new Node { Children = [new RecordingNode(events), new RecordingNode(events)] });
        var flow = actor.PauseTwice(Stage.RealTime);
        scene.Children[0].Run(flow);
        scene.Children[1].Run(awaiter.Await(flow));
        scene.Destroy();
        Advance(0.1f);
        AssertEvents("begin released");
    }

    [Fact]
    public void FlowDestroysItsOwner_ReleasesInnermostFirst()
    {
        actor.Run(Outer());
        Advance(0.1f);
        AssertEvents("rest inner outer");

        async Flow Outer()
        {
            using var scope = new Scope(() => events.Add("outer"));
            await Inner();
        }

        async Flow Inner()
        {
            using var scope = new Scope(() => events.Add("inner"));
            await actor.Frame;
            actor.Destroy();
            events.Add("rest");
            await actor.Frame;
        }
    }

    [Fact]
    public void SkippedMovement_JumpsToEndAndCancelledOneStays()
    {
        var growing = actor.ScaleTo(3, Real(1), Ease.Linear);
        Advance(0.5f);
        growing.Cancel();
        Assert.Equal(2, actor.Scale, 0.1f);
        growing = actor.ScaleTo(3, Real(1));
        growing.Skip();
        Assert.Equal(3, actor.Scale);

        var later = Later();
        later.Skip();
        Assert.Equal(3, actor.Scale);
        later.Skip();
        Assert.Equal(5, actor.Scale);

        async Flow Later()
        {
            await Real(1);
            await actor.ScaleTo(5, Real(1));
        }
    }

    [Fact]
    public void WaitingForAll_SkipsTogetherAndCancelsRestOnFailure()
    {
        var both = Flow.All(actor.ScaleTo(3, Real(1)), actor.FadeTo(0, Real(2)));
        both.Skip();
        Assert.Equal((true, 3, 0), (both.IsOver, actor.Scale, actor.Opacity));

        awaiter.Run(Flow.All(actor.PauseTwice(Stage.RealTime), actor.Fail()));
        Advance(0.1f);
        AssertEvents("begin released");
        AssertSingleFailure("on purpose");
    }

    [Fact]
    public void WaitingForFirst_CancelsOthersWhenOneEnds()
    {
        var race = Flow.First(actor.PauseTwice(Stage.RealTime), Real(0.5f));
        Advance(0.6f);
        Assert.True(race.IsOver);
        AssertEvents("begin released");
    }

    /// <summary>Checks that a cancelled flow, such as the wait for a button of a destroyed popup, does not count as the first to end.</summary>
    [Fact]
    public void WaitingForFirst_IgnoresCancelledFlows()
    {
        Button yes = new(), no = new();
        var buttons = Show(new Node { With = [yes, no] });
        awaiter.Run(awaiter.AwaitResult(Flow.First(yes.NextClick(), Real(0.5f))));
        awaiter.Run(awaiter.AwaitResult(Flow.First(yes.NextClick(), no.NextClick())));
        buttons.Destroy();
        Advance(0.6f);
        AssertEvents("1");
    }

    [Fact]
    public void SkippingClickOrTaskWait_KeepsWaiting()
    {
        var work = new TaskCompletionSource<string>();
        Flow click = new Button().NextClick(), taskWait = awaiter.AwaitTask(work.Task);
        click.Skip();
        taskWait.Skip();
        Assert.False(click.IsOver || taskWait.IsOver);
    }

    [Fact]
    public void FailedFlow_ThrowsInAwaiterOrIsReported()
    {
        awaiter.Run(awaiter.Catch(actor.Fail()));
        awaiter.Run(awaiter.Catch(actor.AwaitFailingCondition()));
        Advance(0.1f);
        AssertEvents("on purpose on purpose");
        actor.Run(actor.Fail());
        Advance(0.1f);
        AssertSingleFailure("on purpose");
    }

    [Theory]
    [InlineData("fails in a later frame")]
    [InlineData("fails at once")]
    [InlineData("fails without a call to Run")]
    public void FailedFlow_ReportsPathOfItsNode(string how)
    {
        var tile = new Node { Name = "tile" };
        Show(new Node { Name = "lobby", Children = [tile] });
        var flow = Fail();
        if (how != "fails without a call to Run")
            tile.Run(flow);
        Advance(0.1f);
        Assert.StartsWith("In Node \"lobby\" > Node \"tile\": ", Headless.Failures[0].WithPlace);
        AssertSingleFailure("on purpose");

        async Flow Fail()
        {
            if (how != "fails at once")
                await (how == "fails without a call to Run" ? tile : Stage).NextFrame;
            throw new InvalidDataException("on purpose");
        }
    }

    [Fact]
    public void AwaitInFinallyBlock_DoesNotDelayCancellation()
    {
        var flow = actor.AwaitInFinally();
        flow.Cancel();
        Assert.True(flow.IsOver);
        AssertEvents("leaving released");
    }

    [Fact]
    public void CatchingOwnCancellation_ReportsError()
    {
        var flow = actor.CatchEveryCancellation();
        flow.Cancel();
        Assert.True(flow.IsOver);
        Stage.Step(0);
        AssertSingleFailure("The flow caught its own cancellation and continued");

        awaiter.Run(awaiter.CatchCancellationOnce());
        awaiter.Destroy();
        Stage.Step(0);
        AssertSingleFailure("The flow caught its own cancellation and continued");
    }

    [Fact]
    public void AwaitingItself_Throws()
    {
        Flow? flow = null;
        actor.Run(flow = Wait());
        Advance(0.1f);
        AssertSingleFailure("A flow cannot await itself, even indirectly");

        async Flow Wait()
        {
            await actor.Frame;
            await awaiter.Await(flow!);
        }
    }

    /// <summary>Checks a long chain of flows that each await the next, such as a sequence that continues by calling itself.</summary>
    [Fact]
    public void CancellingLongChain_DoesNotOverflowStack()
    {
        var chain = Link(1000);
        for (int i = 0; i < 1000; i++)
            Stage.Step(0);
        chain.Cancel();
        Assert.True(chain.IsOver);

        async Flow Link(int left)
        {
            await actor.Frame;
            if (left > 0)
                await Link(left - 1);
        }
    }

    [Fact]
    public void CompletedTask_ResumesFlow()
    {
        Stage.TaskTimeout = TimeSpan.Zero; // the clock does not wait for tasks, as in a window
        var work = new TaskCompletionSource<string>();
        awaiter.Run(awaiter.AwaitTask(work.Task));
        Advance(0.1f);
        AssertEvents("");
        work.SetResult("answer");
        AssertEvents("");
        Advance(0.1f);
        AssertEvents("answer");
    }

    [Fact]
    public void BlockingEnabledDuringTaskWait_HoldsFrameUntilTaskEnds()
    {
        var work = new TaskCompletionSource();
        var timeout = Stage.TaskTimeout;
        Stage.TaskTimeout = TimeSpan.Zero;
        var waiting = Stage.WaitForTask(work.Task);
        Advance(1);
        Stage.TaskTimeout = timeout;
        using var timer = new Timer(_ => work.SetResult(), null, dueTime: 100, Timeout.Infinite);
        Headless.Finish(waiting, atMost: 0.1f);
    }

    [Fact]
    public void CompletionSetTwice_GivesFirstValueToAllWaiters()
    {
        var choice = new Completion<string>();
        var early = choice.Wait();
        Advance(1);
        Assert.False(early.IsOver);
        Assert.Equal((true, false), (choice.Set("yes"), choice.Set("no")));
        Assert.Equal(("yes", "yes"), (Headless.Finish(early), Headless.Finish(choice.Wait())));
    }

    [Fact]
    public void Restart_EndsOldFlowBeforeStartingNewOne()
    {
        actor.RestartPauses();
        actor.RestartPauses();
        AssertEvents("begin released begin");
    }

    [Theory]
    [InlineData("begin of new flow", "nested")]
    [InlineData("end of old flow", "outer")]
    public void NestedRestart_KeepsLastStartedFlow(string nestedIn, string expected)
    {
        if (nestedIn == "begin of new flow")
            actor.Restart(() => RecordWord("outer", atBegin: () => actor.Restart(() => RecordWord("nested"))));
        else
        {
            actor.Restart(() => RecordWord("old", atEnd: () => actor.Restart(() => RecordWord("nested"))));
            actor.Restart(() => RecordWord("outer"));
        }
        Advance(0.1f);
        AssertEvents(expected);

        async Flow RecordWord(string word, Action? atBegin = null, Action? atEnd = null)
        {
            using var scope = new Scope(atEnd ?? (() => { }));
            atBegin?.Invoke();
            await actor.Frame;
            events.Add(word);
        }
    }

    private Duration Real(float seconds) => new(awaiter, Stage.RealTime, seconds);

    private void AssertEvents(string expected) => Assert.Equal(expected, string.Join(' ', events));

    private sealed class RecordingNode(List<string> events) : Node
    {
        private Flow? current;

        public Wait Frame => NextFrame;

        public void RestartPauses() => Restart(() => PauseTwice(Stage.RealTime));

        public void Restart(Func<Flow> next) => Restart(ref current, next);

        public async Flow PauseTwice(Clock clock)
        {
            using var scope = new Scope(() => events.Add("released"));
            events.Add("begin");
            await new Duration(this, clock, 1);
            events.Add("middle");
            await new Duration(this, clock, 1);
            events.Add("end");
        }

        public async Flow Await(Flow flow) => events.Add(await flow ? "over" : "cancelled");

        public async Flow AwaitResult(Flow<int> flow) => events.Add($"{await flow}");

        public async Flow AwaitTask(Task<string> work) => events.Add(await WaitForTask(work));

        public async Flow AwaitFailingCondition() => await Until(() => throw new InvalidDataException("on purpose"));

        public async Flow Fail()
        {
            await NextFrame;
            throw new InvalidDataException("on purpose");
        }

        public async Flow Catch(Flow flow)
        {
            try
            {
                await flow;
            }
            catch (InvalidDataException error)
            {
                events.Add(error.Message);
            }
        }

        public async Flow AwaitInFinally()
        {
            using var scope = new Scope(() => events.Add("released"));
            try
            {
                await NextFrame;
            }
            finally
            {
                events.Add("leaving");
                await NextFrame;
                events.Add("left");
            }
        }

        public async Flow CatchCancellationOnce()
        {
            try
            {
                await NextFrame;
            }
            catch (Exception)
            {
            }
        }

        public async Flow CatchEveryCancellation()
        {
            while (true)
                try
                {
                    await NextFrame;
                }
                catch (Exception)
                {
                }
        }
    }

    private sealed class Effect : Node
    {
        private Flow? showing;

        public Flow Show() => showing = Meanwhile(RealSeconds(1));

        protected override void OnDisabled() => showing?.Cancel();
    }
}
