namespace Engine;

/// <summary>Something that lasts as long as anybody wants it: a pause, an input lock, a waiting sign.</summary>
public sealed class Holds(Action<bool> changed)
{
    private readonly List<(object Holder, Scope Hold)> taken = [];

    public bool Any => taken.Count > 0;

    /// <summary>Wants it until the answer is disposed of.</summary>
    public IDisposable Take(object holder)
    {
        Scope hold = null!;
        hold = new Scope(() =>
        {
            if (taken.RemoveAll(it => it.Hold == hold) > 0 && !Any)
                changed(false);
        });
        taken.Add((holder, hold));
        if (taken.Count == 1)
            changed(true);
        return hold;
    }

    /// <summary>Ends it, whoever still wants it; what they dispose of later has no effect.</summary>
    public void Clear()
    {
        bool wasAny = Any;
        taken.Clear();
        if (wasAny)
            changed(false);
    }

    /// <summary>Who wants it, for the log.</summary>
    public override string ToString() => string.Join(", ", taken.Select(it => it.Holder));
}
