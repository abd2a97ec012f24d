namespace Engine;

/// <summary>A value that one part of the game sets once and others await. Once it is set, every await returns it immediately.</summary>
public sealed class Completion<T>
{
    private T result = default!;

    public bool IsSet { get; private set; }

    /// <summary>Sets the value, and resumes the waiting flows in the next frame. Returns false if there is a value already, which is kept.</summary>
    public bool Set(T value)
    {
        if (IsSet)
            return false;
        result = value;
        IsSet = true;
        return true;
    }

    public async Flow<T> Wait()
    {
        if (!IsSet)
            await Stage.Current.Until(() => IsSet);
        return result;
    }

    public FlowAwaiter<T> GetAwaiter() => Wait().GetAwaiter();
}

/// <summary>Something that happens once and that flows can await. Once it is set, every await returns immediately.</summary>
public sealed class Completion
{
    private readonly Completion<bool> completion = new();

    public bool Set() => completion.Set(true);

    public Flow Wait() => completion.Wait();

    public FlowAwaiter GetAwaiter() => Wait().GetAwaiter();
}
