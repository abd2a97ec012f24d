namespace Slot.Core;

/// <summary>A service that comes on stage when it is first asked for.</summary>
public abstract class LazySingletonBehaviour<T> : Behaviour where T : LazySingletonBehaviour<T>, new()
{
    public static T I => Sole<T>.Find() ?? Sole<T>.Create($"[{typeof(T).Name}]", new T());

    public static T Instance => I;

    /// <summary>Asks without creating one.</summary>
    public static bool IsSingletonAlive => Sole<T>.Registered != null;

    protected override void OnCreated()
    {
        if (Sole<T>.Claim(this))
            return;
        Log.Error($"An instance of {typeof(T).Name} already existed! Destroy this!");
        this.DestroyWithNode();
    }
}

/// <summary>A lazy service that outlives the scene in which it was placed.</summary>
public abstract class LazyPersistentSingletonBehaviour<T> : LazySingletonBehaviour<T> where T : LazyPersistentSingletonBehaviour<T>, new()
{
    protected override void OnCreated()
    {
        base.OnCreated();
        if (this.Exists)
            Node.KeepAcrossScenes();
    }
}
