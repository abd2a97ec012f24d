using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The base of everything on a stage: a <see cref="Node"/> or a <see cref="Behaviour"/>, with callbacks for each step of its life.</summary>
public abstract partial class Actor
{
    // Weak references, since a service often outlives the signals that it listens to, and must not keep them in memory.
    private List<WeakReference<ISignal>>? signals;
    private bool wasCreated, isDestroyed;

    private protected Actor() { }

    /// <summary>Whether this actor is switched on. While a node is off, so is everything below it. Flows go on either way.</summary>
    public bool Active
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Whether the actor is on the stage, and both it and every node above it are active.</summary>
    public bool IsLive { get; private set; }

    /// <summary>The path to the actor in the tree, for the log, such as <c>LobbyScene > Image "Gift" > Button</c>.</summary>
    public string TreePath => Holder is null or Engine.Stage ? ToString() : $"{Holder.TreePath} > {this}";

    internal bool IsDestroyed => isDestroyed || Holder is { IsDestroyed: true };

    /// <summary>Whether pointer input reaches the actor: it is live, and its node currently takes input.</summary>
    internal bool TakesPointer => IsLive && (this as Node ?? Holder) is { IsOpen: true };

    internal bool IsListed { get; set; }

    internal bool WasStarted { get; private set; }

    /// <summary>The parent of a node, or the node that a behaviour belongs to. Null if there is none.</summary>
    internal Node? Holder { get; private set; }

    private protected virtual bool IsHeld => Holder is { IsLive: true };

    private protected virtual IEnumerable<Actor> Parts => [];

    /// <summary>Called once, when the actor first becomes live. Unlike a constructor, it can use the nodes and services above the actor.</summary>
    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    /// <summary>Called once, before the actor's first update.</summary>
    protected internal virtual void OnStarted() { }

    /// <summary>Called after every <see cref="Stage.FixedStep"/> seconds of game time: never, once or several times in a frame.</summary>
    protected internal virtual void OnFixedStep() { }

    protected internal virtual void OnUpdate() { }

    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>Destroys the actor and everything below it immediately, and cancels their flows.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;
        isDestroyed = true;
        RequestCancelFlows(); // before OnDisabled: that may cancel something that the flows await, and must not resume them
        Refresh();
        EndFlows();
        NotifyDestroyed();
        Leave();
    }

    /// <summary>Removes the actor from its node, and cancels its flows and those of everything below it. It can be added again.</summary>
    public void Leave()
    {
        EndFlows();
        Holder?.Release(this);
        Holder = null;
        Refresh();
    }

    /// <summary>Returns the nearest T, a node or a behaviour, from the actor's node up to the stage. Throws if there is none.</summary>
    public T Get<T>() where T : class => Find<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} found on {this} or above it");

    /// <summary>Returns the nearest T, a node or a behaviour, from the actor's node up to the stage. Null if there is none.</summary>
    public T? Find<T>() where T : class
    {
        for (var node = this as Node ?? Holder; node != null; node = node.Parent)
            if (node.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    public override string ToString() => GetType().Name;

    internal void Join(Node holder)
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"Cannot add {this}: it is destroyed");
        if (holder.IsDestroyed)
        {
            Destroy(); // what is added to a destroyed node is destroyed as well
            return;
        }
        Holder?.Release(this);
        holder.Take(this);
        Holder = holder;
    }

    /// <summary>
    /// Remembers a signal that the actor listens to, so that it can stop listening when it is destroyed. Otherwise the signal of a service would keep
    /// a whole scene in memory.
    /// </summary>
    internal void AddSignal(ISignal signal)
    {
        RemoveSignal(signal);
        (signals ??= []).Add(new(signal));
    }

    internal void RemoveSignal(ISignal signal) => signals?.RemoveAll(it => !it.TryGetTarget(out var known) || known == signal);

    internal void InvokeSafely(Action<Actor> what) => InvokeSafely(what, this);

    /// <summary>Calls a callback of the game's own code. If it throws, the exception is reported to the stage, and the frame goes on.</summary>
    internal void InvokeSafely<T>(Action<T> what, T argument)
    {
        try
        {
            what(argument);
        }
        catch (Exception error)
        {
            Stage.Report(error.At(this));
        }
    }

    /// <summary>Called when the actor is no longer live. The engine cleans up here, not in <see cref="OnDisabled"/>, which games override.</summary>
    internal virtual void OnHidden() { }

    internal void Start()
    {
        WasStarted = true;
        InvokeSafely(static it => it.OnStarted());
    }

    /// <summary>
    /// Updates <see cref="IsLive"/> for the actor and everything below it. Calls OnCreated, OnEnabled or OnDisabled if it has changed.
    /// </summary>
    internal void Refresh()
    {
        bool live = Active && !isDestroyed && IsHeld;
        if (live && !wasCreated)
        {
            wasCreated = true;
            InvokeSafely(static it => it.OnCreated());
            Refresh(); // OnCreated may have switched the actor off
            return;
        }
        if (live == IsLive)
            return;
        IsLive = live;
        if (live)
            Stage.Enlist(this);
        else
            OnHidden();
        InvokeSafely(live ? static it => it.OnEnabled() : static it => it.OnDisabled());
        RefreshParts();
    }

    /// <summary>Calls <see cref="Refresh"/> on the behaviours and child nodes, without allocating memory as <see cref="Parts"/> does.</summary>
    private protected virtual void RefreshParts() { }

    private void NotifyDestroyed()
    {
        Refresh(); // if the node above was destroyed by its own OnDisabled, this actor has not been switched off yet
        if (wasCreated)
        {
            wasCreated = false;
            InvokeSafely(static it => it.OnDestroyed());
        }
        LeaveSignals();
        foreach (var part in Parts)
            part.NotifyDestroyed();
    }

    private void LeaveSignals()
    {
        var all = signals;
        signals = null;
        foreach (var reference in all ?? [])
            if (reference.TryGetTarget(out var signal))
                signal.Unlisten(this);
    }
}

public static class Existence
{
    extension([NotNullWhen(true)] Actor? actor)
    {
        /// <summary>Whether the actor is neither null nor destroyed.</summary>
        public bool Exists => actor is { IsDestroyed: false };
    }
}
