namespace Engine.Tests;

public sealed class LifecycleTests : StageTest
{
    private readonly List<string> events = [];

    [Fact]
    public void Callbacks_RunOnceAndInOrder()
    {
        var node = Show(new Node { With = [new LifecycleRecorder(events)] });
        AssertEvents("created enabled");
        Stage.Step(Stage.FixedStep);
        AssertEvents("started fixed update late");
        node.Active = false;
        Stage.Step(Stage.FixedStep);
        node.Active = true;
        Stage.Step(0);
        AssertEvents("disabled enabled update late");
        node.Destroy();
        Stage.Step(Stage.FixedStep);
        AssertEvents("disabled destroyed");
    }

    [Fact]
    public void DisablingOrReplacingBehaviour_TakesEffectImmediately()
    {
        var turning = new Turning(Stage.RealTime, 60);
        var node = Show(new Node { With = [turning, new LifecycleRecorder(events)] });
        Advance(0.5f);
        turning.Active = false;
        Advance(0.5f);
        Assert.Equal(30, node.Rotation, 0.1f);
        turning.Destroy();
        node.Add(new Turning(Stage.RealTime, 120));
        Advance(0.5f);
        Assert.Equal(90, node.Rotation, 0.1f);
        Assert.Equal((120, 2), (node.Get<Turning>().Speed, node.With.Length));
    }

    [Fact]
    public void TurningForDays_KeepsSpeed()
    {
        var node = Show(new Node { Rotation = 4800 * 360, With = [new Turning(Stage.RealTime, 5)] });
        Advance(6);
        Assert.Equal(30, node.Rotation % 360, 0.1f);
    }

    [Fact]
    public void TogglingActive_AllocatesNothing()
    {
        var node = Show(new Node { Children = [new Node { With = [new Turning(Stage.RealTime, 60)] }] });
        node.Active = false;

        long before = GC.GetAllocatedBytesForCurrentThread();
        node.Active = true;
        node.Active = false;
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void DestroyingNode_DestroysDescendantsImmediately()
    {
        Node child = new(), parent = Show(new Node { Children = [new Node { Children = [child] }] });
        Assert.True(child.Exists);
        parent.Destroy();
        Assert.False(child.Exists || parent.Exists || Stage.Children.Contains(parent));
        Assert.Throws<InvalidOperationException>(() => Stage.Add(child));
    }

    [Fact]
    public void ExceptionInCallback_IsReportedAndDoesNotStopOthers()
    {
        Show(new Node { With = [new LifecycleRecorder(events) { Fails = true }, new LifecycleRecorder(events)] });
        AssertSingleFailure("on purpose");
        AssertEvents("created enabled created enabled");
    }

    [Fact]
    public void DestroyedOwner_ReceivesNoMoreSignals()
    {
        var signal = new Signal<string>();
        Node owner = Show(new Node()), other = Show(new Node());
        signal.Listen(owner, events.Add);
        signal.Listen(other, events.Add);
        signal.Raise("first");
        owner.Destroy();
        signal.Raise("second");
        AssertEvents("first first second");
        signal.Listen(other, events.Add);
        signal.Raise("third");
        AssertEvents("third");
    }

    [Fact]
    public void DestroyedNodeWithSignalAndFlow_IsGarbageCollected()
    {
        var signal = new Signal();
        var (node, flow) = ListenAndEnd();
        Stage.Step(0);
        GC.Collect();
        Assert.False(node.IsAlive);
        GC.KeepAlive((signal, flow));

        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        (WeakReference, Flow) ListenAndEnd()
        {
            var owner = Show(new Node());
            signal.Listen(owner, owner.Destroy);
            return (new(owner), End(owner));
        }

        static async Flow End(Node owner) => owner.Destroy();
    }

    /// <summary>Checks that an ended stage is released, even if its thread starts no other stage. A whole game takes hundreds of megabytes.</summary>
    [Fact]
    public void EndedStage_IsGarbageCollected()
    {
        var ended = PlayOne();
        GC.Collect();
        Assert.False(ended.IsAlive);

        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference PlayOne()
        {
            var stage = new Stage();
            stage.End();
            return new(stage);
        }
    }

    [Fact]
    public void ReturningToPool_CancelsFlowsAndThrowsSecondTime()
    {
        var pool = new Pool<Node>(() => new Node());
        var coin = pool.Take(Stage);
        var flight = coin.ScaleTo(2, new(coin, Stage.RealTime, 1));
        coin.Run(flight);
        pool.Return(coin);
        Assert.True(flight.IsOver && !coin.IsLive && coin.Exists);
        Assert.Same(coin, pool.Take(Stage));
        pool.Return(coin);
        Assert.Throws<InvalidOperationException>(() => pool.Return(coin));
        var scene = Show(new Node());
        coin = pool.Take(scene);
        scene.Destroy();
        pool.Return(coin);
        Assert.NotSame(coin, pool.Take(Stage));
    }

    [Fact]
    public void AddingToDestroyedNode_DestroysChild()
    {
        Node gone = Show(new Node()), late = Show(new Node { With = [new LifecycleRecorder(events)] });
        gone.Destroy();
        gone.Add(late);
        Assert.False(late.Exists);
        AssertEvents("created enabled disabled destroyed");
    }

    [Fact]
    public void GetInOnCreated_FindsServiceListedLater()
    {
        var stage = new Stage { Report = error => events.Add(error.Message), With = [new NeedsTurning(), new Turning(Stage.RealTime, 1)] };
        stage.Destroy();
        AssertEvents("");
    }

    private void AssertEvents(string expected)
    {
        Assert.Equal(expected, string.Join(' ', events));
        events.Clear();
    }

    private sealed class NeedsTurning : Behaviour
    {
        protected override void OnCreated() => Get<Turning>();
    }

    private sealed class LifecycleRecorder(List<string> events) : Behaviour
    {
        public bool Fails { get; init; }

        protected override void OnCreated()
        {
            events.Add("created");
            if (Fails)
                throw new InvalidDataException("on purpose");
        }

        protected override void OnEnabled() => events.Add("enabled");

        protected override void OnStarted() => events.Add("started");

        protected override void OnFixedStep() => events.Add("fixed");

        protected override void OnUpdate() => events.Add("update");

        protected override void OnLateUpdate() => events.Add("late");

        protected override void OnDisabled() => events.Add("disabled");

        protected override void OnDestroyed() => events.Add("destroyed");
    }
}
