namespace Foundation;

/// <summary>
/// Sends events of one type to all registered bindings of the current stage. A binding stays registered until it is deregistered, so views should
/// rather listen to a <see cref="Signal{T}"/>.
/// </summary>
public static class EventBus<T> where T : IEvent
{
    /// <summary>The registered bindings. The array is never changed, only replaced, so that handlers can register during an event.</summary>
    private static IEventBinding<T>[] Bindings
    {
        get => PerStage<IEventBinding<T>[]>.Value ?? [];
        set => PerStage<IEventBinding<T>[]>.Value = value;
    }

    public static void Register(IEventBinding<T> binding) => Bindings = [.. Bindings.Union([binding])];

    public static void Deregister(IEventBinding<T> binding) => Bindings = [.. Bindings.Except([binding])];

    /// <summary>Calls the handlers of all bindings. If one throws, the error is reported and the others are still called.</summary>
    public static void Raise(T @event)
    {
        foreach (var binding in Bindings)
        {
            InvokeEach(binding.OnEvent, @event, static (handler, it) => handler(it));
            InvokeEach(binding.OnEventNoArgs, @event, static (handler, _) => handler());
        }
    }

    internal static void Clear()
    {
        Log.Info($"Clearing {typeof(T).Name} bindings");
        Bindings = [];
    }

    private static void InvokeEach<THandler>(THandler? handlers, T @event, Action<THandler, T> invoke) where THandler : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                invoke(handler, @event);
            }
            catch (Exception error)
            {
                Stage.Current.Report(error);
            }
        }
    }
}

/// <summary>Short forms to create a binding and register it in one call, and to deregister it.</summary>
public static class EventBusExtensions
{
    public static void Register<T>(out EventBinding<T> binding, Action<T> handler) where T : IEvent => EventBus<T>.Register(binding = new(handler));

    public static void Register<T>(out EventBinding<T> binding, Action handler) where T : IEvent => EventBus<T>.Register(binding = new(handler));

    public static void Deregister<T>(this EventBinding<T> binding) where T : IEvent => EventBus<T>.Deregister(binding);
}
