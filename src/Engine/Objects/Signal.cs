using System.Collections.Immutable;

namespace Engine;

/// <summary>An event that passes a value to its listeners. Each listener has an owner, and is removed when that is destroyed.</summary>
public sealed class Signal<T> : ISignal
{
    private ImmutableArray<(Actor Owner, Delegate Identity, Action<T> Handler)> listeners = [];

    /// <summary>
    /// Calls the handler whenever the signal is raised, until the owner is destroyed. Adding the same handler twice has no effect. Call this in
    /// <see cref="Actor.OnCreated"/>, not in a constructor: an owner that never reaches the stage may never be destroyed, and would listen forever.
    /// </summary>
    public void Listen(Actor owner, Action<T> handler) => Listen(owner, handler, handler);

    /// <summary>Removes all handlers of this owner. Destroying the owner does the same.</summary>
    public void Unlisten(Actor owner)
    {
        listeners = listeners.RemoveAll(it => it.Owner == owner);
        owner.RemoveSignal(this);
    }

    public void Raise(T value)
    {
        foreach (var (owner, _, handler) in listeners)
            if (owner.Exists)
                owner.InvokeSafely(handler, value);
    }

    internal void Listen(Actor owner, Delegate identity, Action<T> handler)
    {
        if (!owner.Exists)
            return;
        listeners = listeners.RemoveAll(it => it.Owner == owner && it.Identity.Equals(identity)).Add((owner, identity, handler));
        owner.AddSignal(this);
    }
}

internal interface ISignal
{
    void Unlisten(Actor owner);
}

/// <summary>An event without a value. Each listener has an owner, and is removed when that is destroyed.</summary>
public sealed class Signal
{
    private readonly Signal<bool> signal = new();

    public void Listen(Actor owner, Action handler) => signal.Listen(owner, handler, _ => handler());

    public void Unlisten(Actor owner) => signal.Unlisten(owner);

    public void Raise() => signal.Raise(true);
}
