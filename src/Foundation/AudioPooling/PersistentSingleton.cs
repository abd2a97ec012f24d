namespace AudioSystem;

/// <summary>Comes on stage when it is first asked for, and outlives every scene.</summary>
public class PersistentSingleton<T> : Behaviour where T : PersistentSingleton<T>, new()
{
    public static bool HasInstance => TryGetInstance() != null;

    public static T Instance => Sole<T>.Find() ?? Sole<T>.Create($"{typeof(T).Name} Auto-Generated", new());

    /// <summary>Off, its node stays below its parent, and ends with that.</summary>
    public bool AutoUnparentOnAwake { get; init; } = true;

    public static T? TryGetInstance() => Sole<T>.Registered;

    protected override void OnCreated() => InitializeSingleton();

    protected virtual void InitializeSingleton()
    {
        if (!Sole<T>.Claim(this))
            this.DestroyWithNode();
        else if (AutoUnparentOnAwake)
            Node.KeepAcrossScenes();
    }
}
