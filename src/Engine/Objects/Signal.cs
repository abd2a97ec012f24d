using System.Collections.Immutable;

namespace Engine;

/// <summary>Something that happened, told to whoever listens. A listener has an owner and ends with it.</summary>
public sealed class Signal<T> : ISignal
{
    private ImmutableArray<(Actor Owner, Delegate Identity, Action<T> Handler)> listeners = [];

    /// <summary>
    /// Best in <see cref="Actor.OnCreated"/>: an owner that never comes on stage would never end. A handler that listens
    /// already, as after its owner was switched off and on, does not hear everything twice.
    /// </summary>
    public void Listen(Actor owner, Action<T> handler) => Listen(owner, handler, handler);

    /// <summary>For an owner that lives on and wants to hear no more.</summary>
    public void Unlisten(Actor owner)
    {
        listeners = listeners.RemoveAll(it => it.Owner == owner);
        owner.StopHearing(this);
    }

    public void Raise(T value)
    {
        foreach (var (owner, _, handler) in listeners)
            if (owner.Exists)
                owner.Tell(handler, value);
    }

    internal void Listen(Actor owner, Delegate identity, Action<T> handler)
    {
        if (!owner.Exists)
            return;
        listeners = listeners.RemoveAll(it => it.Owner == owner && it.Identity.Equals(identity)).Add((owner, identity, handler));
        owner.Hear(this);
    }
}

internal interface ISignal
{
    void Unlisten(Actor owner);
}

/// <summary>A <see cref="Signal{T}"/> with nothing to tell but that it happened.</summary>
public sealed class Signal
{
    private readonly Signal<bool> signal = new();

    public void Listen(Actor owner, Action handler) => signal.Listen(owner, handler, _ => handler());

    public void Unlisten(Actor owner) => signal.Unlisten(owner);

    public void Raise() => signal.Raise(true);
}
