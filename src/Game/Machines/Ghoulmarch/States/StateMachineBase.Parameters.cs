namespace Slot.Machines.Ghoulmarch;

// A key may stand for a trigger and for one value of each kind, independently.
public abstract partial class StateMachineBase
{
    private readonly HashSet<StateMachineParameter> triggers = [];
    private readonly Dictionary<(StateMachineParameter Key, Type Kind), object?> values = [];

    public void SetTrigger(StateMachineParameter key) => triggers.Add(key);

    /// <summary>Consumes it.</summary>
    public bool Trigger(StateMachineParameter key) => triggers.Remove(key);

    /// <summary>Leaves it set.</summary>
    public bool GetTrigger(StateMachineParameter key) => triggers.Contains(key);

    public void DeleteTrigger(StateMachineParameter key) => triggers.Remove(key);

    /// <summary>For a table of transitions: holds if the trigger is set, and consumes it.</summary>
    public Func<bool> Takes(StateMachineParameter key) => () => Trigger(key);

    /// <summary>The same, but the trigger stays set.</summary>
    public Func<bool> Sees(StateMachineParameter key) => () => GetTrigger(key);

    /// <summary>Keeps a value of any kind: a number, a bool, a text or an object.</summary>
    public void SetValue<T>(StateMachineParameter key, T value) => values[(key, typeof(T))] = value;

    /// <summary>The kind's default if none was kept.</summary>
    public T? GetValue<T>(StateMachineParameter key) => values.TryGetValue((key, typeof(T)), out object? value) ? (T?)value : default;
}
