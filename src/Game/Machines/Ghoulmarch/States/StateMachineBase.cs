namespace Slot.Machines.Ghoulmarch;

/// <summary>What a state does when it is entered and left. The state machine goes on when the returned flow has ended.</summary>
public interface IStateMachine
{
    Flow OnEnter(StateMachineBase machine);

    Flow OnExit(StateMachineBase machine);
}

/// <param name="Condition">
/// Returns whether the transition can be taken. If null, it is taken as soon as the state <paramref name="From"/> has been entered.
/// </param>
public sealed record StateMachineTransition(int Index, StateMachineState From, StateMachineState To, Func<bool>? Condition);

/// <summary>
/// A state machine with a table of transitions. In each frame, it takes the first transition from its state whose condition is true, unless the game
/// is paused or a transition is running.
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

    /// <summary>Raised when a state has thrown an exception. The state machine stops then, so the slot machine has to be reloaded.</summary>
    public Signal Failed { get; } = new();

    public StateMachineState GetCurState { get; private set; } = StateMachineState.None;

    /// <summary>Whether the current state has been fully entered and no change to another one has started.</summary>
    protected bool HasEntered { get; private set; }

    /// <summary>
    /// Adds a state. Its handler becomes a child of this state machine, unless it already has a parent. Two state machines can share a handler.
    /// </summary>
    public void AddState(StateMachineState state, IStateMachine handler)
    {
        states[state] = handler;
        if (handler is Node { Parent: null } node)
            Add(node);
    }

    public IStateMachine? GetState(StateMachineState state) => states.GetValueOrDefault(state);

    public void AddTransition(StateMachineState from, StateMachineState to, Func<bool>? condition = null) =>
        transitions.Add(new(transitions.Count, from, to, condition));

    /// <summary>Starts to change to another state, and returns immediately. The caller makes sure that no other change is running.</summary>
    public void ChangeState(StateMachineState state)
    {
        if (state == GetCurState)
            return;
        currentTransitions = [];
        HasEntered = false;
        Run(Change(state));
    }

    protected override void OnCreated() => InitState();

    /// <summary>Adds the states and transitions. Called once, when the state machine is created.</summary>
    protected virtual void InitState() { }

    protected override void OnUpdate()
    {
        if (Stage.GameTime.Speed > 0 && Array.Find(currentTransitions, static it => it.Condition?.Invoke() ?? true) is { } next)
            ChangeState(next.To);
    }

    private async Flow Change(StateMachineState next)
    {
        bool hasSucceeded = false;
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
            HasEntered = hasSucceeded = true;
        }
        finally
        {
            if (!hasSucceeded && this.Exists)
                Failed.Raise();
        }
    }
}
