namespace Slot.Machines.Ghoulmarch;

/// <summary>The work of a state. Its machine moves on when it is done.</summary>
public interface IStateMachine
{
    Flow OnEnter(StateMachineBase machine);

    Flow OnExit(StateMachineBase machine);
}

/// <param name="Condition">Without one, it is taken as soon as the state it leaves has been entered.</param>
public sealed record StateMachineTransition(int Index, StateMachineState From, StateMachineState To, Func<bool>? Condition);

/// <summary>
/// Goes from state to state, as its table of transitions says. In each frame it takes the first that holds among those that leave its
/// state; none while a state is being left or entered, or while the game is paused.
/// </summary>
public abstract partial class StateMachineBase : Node
{
    private readonly Dictionary<StateMachineState, IStateMachine> states = [];
    private readonly List<StateMachineTransition> transitions = [];
    private StateMachineTransition[] currentTransitions = [];

    public Signal<StateMachineState> OnEnterStateBegin { get; } = new();

    public Signal<StateMachineState> OnEnterStateFinish { get; } = new();

    public Signal<StateMachineState> OnExitStateBegin { get; } = new();

    public Signal<StateMachineState> OnExitStateFinish { get; } = new();

    /// <summary>The work of a state has thrown. The machine stands still from then on, so somebody must begin anew.</summary>
    public Signal Failed { get; } = new();

    public StateMachineState GetCurState { get; private set; } = StateMachineState.None;

    /// <summary>The machine has entered its state, and nothing there moves it on for now. Asking consumes no trigger.</summary>
    protected bool HasEntered { get; private set; }

    /// <summary>A state that stands nowhere yet becomes a part of this machine. Two machines may share one.</summary>
    public void AddState(StateMachineState state, IStateMachine handler)
    {
        states[state] = handler;
        if (handler is Node { Parent: null } node)
            Add(node);
    }

    public IStateMachine? GetState(StateMachineState state) => states.GetValueOrDefault(state);

    public void AddTransition(StateMachineState from, StateMachineState to, Func<bool>? condition = null) =>
        transitions.Add(new(transitions.Count, from, to, condition));

    /// <summary>Begins the change, which goes on by itself. While one is under way, nobody may start another.</summary>
    public void ChangeState(StateMachineState state)
    {
        if (state == GetCurState)
            return;
        currentTransitions = [];
        HasEntered = false;
        Run(Change(state));
    }

    protected override void OnCreated() => InitState();

    /// <summary>The place to list states and transitions.</summary>
    protected virtual void InitState() { }

    protected override void OnUpdate()
    {
        if (Stage.GameTime.Speed > 0 && Array.Find(currentTransitions, static it => it.Condition?.Invoke() ?? true) is { } next)
            ChangeState(next.To);
    }

    private async Flow Change(StateMachineState next)
    {
        bool isWhole = false;
        try
        {
            OnExitStateBegin.Raise(GetCurState);
            if (GetState(GetCurState) is { } left)
                await left.OnExit(this);
            OnExitStateFinish.Raise(GetCurState);

            GetCurState = next;
            OnEnterStateBegin.Raise(next);
            if (GetState(next) is { } entered)
                await entered.OnEnter(this);
            OnEnterStateFinish.Raise(next);
            currentTransitions = [.. transitions.Where(it => it.From == next)];
            HasEntered = isWhole = true;
        }
        finally
        {
            if (!isWhole && this.Exists)
                Failed.Raise();
        }
    }
}
