namespace Engine.Tests;

/// <summary>Runs random operations on nodes and flows, nested in each other. A failure names the seed that repeats it.</summary>
public sealed class NodeAndFlowFuzzTests
{
    private readonly List<string> faults = [];
    private Random random = new();
    private int depth;

    [Fact]
    public void NestedNodeOperations_KeepCallbackOrder() => ForSeeds(300, stage =>
    {
        List<CheckedNode> all = [];
        for (int i = 0; i < 150; i++)
        {
            RunRandomOperation();
            stage.Step(1 / 60f);
            all.ForEach(it => it.Check());
        }

        void RunRandomOperation()
        {
            if (depth > 3 || random.Next(3) > 0)
                return;
            depth++;
            all.RemoveAll(it => !it.Exists);
            if (all.Count < 50)
                all.Add(new(faults, RunRandomOperation));
            CheckedNode one = Any(all), other = Any(all);
            int what = random.Next(6);
            if (what == 0)
                one.Destroy();
            else if (what < 3)
                one.Active = !one.Active;
            else if (what == 3)
                stage.Add(one);
            else if (!one.FindAll<CheckedNode>().Contains(other))
                other.Add(one);
            depth--;
        }
    });

    [Fact]
    public void NestedFlowCancellations_ReleaseInnermostFirst() => ForSeeds(300, stage =>
    {
        List<WaitSource> actors = [];
        List<Flow> flows = [];
        int open = 0;
        for (int i = 0; i < 40; i++)
        {
            Begin();
            RunRandomOperation();
            stage.Step(1 / 60f);
        }
        stage.Destroy();
        if (open != 0)
            faults.Add($"{open} flows are still open");

        void Begin()
        {
            flows.Add(RunRandomSteps(AnyActor(), 0, []));
            AnyActor().Run(flows[^1]);
        }

        WaitSource AnyActor()
        {
            actors.RemoveAll(it => !it.Exists);
            while (actors.Count < 5)
            {
                actors.Add(new());
                stage.Add(actors[^1]);
            }
            return Any(actors);
        }

        void RunRandomOperation()
        {
            flows.RemoveAll(flow => flow.IsOver);
            int what = random.Next(12);
            if (what == 0)
                AnyActor().Destroy();
            else if (what < 3 && flows.Count > 0)
                Any(flows).Cancel();
        }

        async Flow RunRandomSteps(WaitSource actor, int level, Stack<object> enclosing)
        {
            object entry = new();
            enclosing.Push(entry);
            open++;
            try
            {
                for (int steps = random.Next(4); steps >= 0; steps--)
                {
                    RunRandomOperation();
                    int what = random.Next(level > 4 ? 2 : 6);
                    if (what == 0)
                        await actor.Frame;
                    else if (what == 1)
                        await actor.Moment;
                    else if (what == 2)
                        await Flow.First(RunRandomSteps(actor, level + 1, []), RunRandomSteps(AnyActor(), level + 1, []));
                    else if (what == 3)
                        await Flow.All(RunRandomSteps(actor, level + 1, []), RunRandomSteps(AnyActor(), level + 1, []));
                    else
                        await RunRandomSteps(actor, level + 1, enclosing);
                }
            }
            finally
            {
                RunRandomOperation();
                open--;
                if (enclosing.Pop() != entry)
                    faults.Add("a flow ended before one that it awaited");
            }
        }
    });

    private T Any<T>(List<T> all) => all[random.Next(all.Count)];

    private void ForSeeds(int count, Action<Stage> play)
    {
        for (int seed = 0; seed < count; seed++)
        {
            random = new(seed);
            play(new() { Report = error => faults.Add(error.ToString()) });
            Assert.True(faults.Count == 0, $"Seed {seed}: {faults.FirstOrDefault()}");
        }
    }

    private sealed class WaitSource : Node
    {
        public Wait Frame => NextFrame;

        public Duration Moment => RealSeconds(0.03f);
    }

    private sealed class CheckedNode(List<string> faults, Action onCallback) : Node
    {
        private string last = "new";

        public void Check()
        {
            if (IsLive != (this.Exists && Active && Parent is { IsLive: true }) || IsLive != (last == "enabled"))
                faults.Add($"live: {IsLive}, active: {Active}, exists: {this.Exists}, last: {last}");
        }

        protected override void OnCreated() => Record("created", after: "new");

        protected override void OnEnabled() => Record("enabled", after: "created disabled");

        protected override void OnUpdate() => Record("enabled", after: "enabled");

        protected override void OnDisabled() => Record("disabled", after: "enabled");

        protected override void OnDestroyed() => Record("destroyed", after: "created disabled");

        private void Record(string what, string after)
        {
            if (!after.Contains(last))
                faults.Add($"{what} after {last}");
            last = what;
            onCallback();
        }
    }
}
