using Slot.Machines.Ghoulmarch;
using static Slot.Machines.Ghoulmarch.StateMachineState;
using On = Slot.Machines.Ghoulmarch.StateMachineParameter;

namespace Slot.Tests.Machines.Ghoulmarch;

public sealed class StateMachineTests : IDisposable
{
    private readonly Headless headless = new();
    private readonly Machine machine = new();

    public StateMachineTests()
    {
        headless.Stage.Add(machine);
        machine.ChangeState(Start);
        headless.Advance(0.1f);
    }

    public void Dispose() => headless.Dispose();

    [Fact]
    public void TwoTriggersSet_TakesFirstTransitionAndConsumesOnlyItsTrigger()
    {
        machine.SetTrigger(On.FreeSpin);
        machine.SetTrigger(On.Spin);
        headless.Advance(0.1f);

        Assert.Equal((FreeSpin, true, false), (machine.GetCurState, machine.GetTrigger(On.Spin), machine.GetTrigger(On.FreeSpin)));
    }

    [Fact]
    public void TriggerSetEarly_ActsOnlyAfterStateIsEntered()
    {
        machine.SetTrigger(On.Spin);
        machine.SetTrigger(On.StopSpin);
        headless.Advance(0.5f);
        Assert.Equal(Spin, machine.GetCurState);

        headless.Stage.GameTime.Speed = 0;
        headless.Advance(2);
        Assert.Equal(Spin, machine.GetCurState);
        headless.Stage.GameTime.Speed = 1;
        headless.Advance(1);
        Assert.Equal(ShowWin, machine.GetCurState);
        Assert.Equal("-Start +Spin -Spin +SymbolBehavior -SymbolBehavior +ShowWin", machine.Trace);
    }

    [Fact]
    public void ExceptionInState_RaisesFailedAndIsReported()
    {
        bool hasFailed = false;
        machine.Failed.Listen(machine, () => hasFailed = true);
        machine.SetTrigger(On.MiniGame);
        headless.Advance(0.1f);

        Assert.True(hasFailed);
        Assert.Contains("broken state", string.Join(' ', headless.Failures));
        headless.Failures.Clear();
    }

    [Fact]
    public void ValuesOfDifferentTypes_AreStoredSeparatelyUnderSameKey()
    {
        machine.SetValue(On.AutoSpin, 7);
        machine.SetValue(On.AutoSpin, "seven");

        Assert.Equal((7, "seven"), (machine.GetValue<int>(On.AutoSpin), machine.GetValue<string>(On.AutoSpin)));
        Assert.Equal((0f, false), (machine.GetValue<float>(On.AutoSpin), machine.GetTrigger(On.AutoSpin)));
    }

    private sealed class Machine : StateMachineBase
    {
        private readonly List<string> trace = [];

        public string Trace => string.Join(' ', trace);

        protected override void InitState()
        {
            AddState(Spin, new Slow());
            AddState(MiniGame, new Broken());
            AddTransition(Start, MiniGame, Takes(On.MiniGame));
            AddTransition(Start, FreeSpin, Takes(On.FreeSpin));
            AddTransition(Start, Spin, Takes(On.Spin));
            AddTransition(Spin, SymbolBehavior, Takes(On.StopSpin));
            AddTransition(SymbolBehavior, ShowWin);
            OnExitStateBegin.Listen(this, state => AddToTrace('-', state));
            OnEnterStateFinish.Listen(this, state => AddToTrace('+', state));
        }

        private void AddToTrace(char sign, StateMachineState state)
        {
            if (state != None && (sign == '-' || state != Start))
                trace.Add($"{sign}{state}");
        }
    }

    private sealed class Slow : Node, IStateMachine
    {
        public async Flow OnEnter(StateMachineBase machine) => await GameSeconds(1);

        public Flow OnExit(StateMachineBase machine) => Flow.Done;
    }

    private sealed class Broken : Node, IStateMachine
    {
        public Flow OnEnter(StateMachineBase machine) => throw new InvalidOperationException("broken state");

        public Flow OnExit(StateMachineBase machine) => Flow.Done;
    }
}
