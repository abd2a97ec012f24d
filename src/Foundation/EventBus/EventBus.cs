namespace Foundation;

/// <summary>
/// Events by their type, for those who do not know each other; each stage has its own. A binding stays until it is deregistered, so
/// what belongs to a view had better listen to a <see cref="Signal{T}"/>.
/// </summary>
public static class EventBus<T> where T : IEvent
{
    /// <summary>Replaced, never changed: a handler may register and deregister.</summary>
    private static IEventBinding<T>[] Bindings
    {
        get => PerStage<IEventBinding<T>[]>.Value ?? [];
        set => PerStage<IEventBinding<T>[]>.Value = value;
    }

    public static void Register(IEventBinding<T> binding) => Bindings = [.. Bindings.Union([binding])];

    public static void Deregister(IEventBinding<T> binding) => Bindings = [.. Bindings.Except([binding])];

    /// <summary>A handler that fails is reported, and stops no other.</summary>
    public static void Raise(T @event)
    {
        foreach (var binding in Bindings)
        {
            TellEach(binding.OnEvent, @event, static (handler, it) => handler(it));
            TellEach(binding.OnEventNoArgs, @event, static (handler, _) => handler());
        }
    }

    internal static void Clear()
    {
        Log.Info($"Clearing {typeof(T).Name} bindings");
        Bindings = [];
    }

    private static void TellEach<THandler>(THandler? handlers, T @event, Action<THandler, T> tell) where THandler : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                tell(handler, @event);
            }
            catch (Exception error)
            {
                Stage.Current.Report(error);
            }
        }
    }
}

/// <summary>Makes a binding, keeps it in the caller's variable and registers it.</summary>
public static class EventBusExtensions
{
    public static void Register<T>(out EventBinding<T> binding, Action<T> handler) where T : IEvent => EventBus<T>.Register(binding = new(handler));

    public static void Register<T>(out EventBinding<T> binding, Action handler) where T : IEvent => EventBus<T>.Register(binding = new(handler));

    public static void Deregister<T>(this EventBinding<T> binding) where T : IEvent => EventBus<T>.Deregister(binding);
}
