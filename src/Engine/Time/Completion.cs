namespace Engine;

/// <summary>An answer that one part of the game gives and others await. The first answer counts.</summary>
public sealed class Completion<T>
{
    private T answer = default!;

    public bool IsSet { get; private set; }

    /// <summary>False if it was set already. Waiting flows go on in the next frame.</summary>
    public bool Set(T value)
    {
        if (IsSet)
            return false;
        answer = value;
        IsSet = true;
        return true;
    }

    public async Flow<T> Wait()
    {
        if (!IsSet)
            await Stage.Current.Until(() => IsSet);
        return answer;
    }

    public FlowAwaiter<T> GetAwaiter() => Wait().GetAwaiter();
}

/// <summary>A <see cref="Completion{T}"/> with nothing to tell but that it is done.</summary>
public sealed class Completion
{
    private readonly Completion<bool> completion = new();

    public bool Set() => completion.Set(true);

    public Flow Wait() => completion.Wait();

    public FlowAwaiter GetAwaiter() => Wait().GetAwaiter();
}
