namespace Slot.Core;

/// <summary>A service. Each stage has its own; a test gives the stage another one of the same type.</summary>
public abstract class SingletonBehaviour<T> : Behaviour where T : SingletonBehaviour<T>
{
    /// <summary>For code that can do without it, as while the game ends.</summary>
    public static T? I => Sole<T>.Registered;

    /// <summary>Throws if there is none. While the stage ends, its services are still reached this way, so that holds can be given back.</summary>
    public static T Instance => I ?? Stage.Get<T>();

    public static bool IsSingletonAlive => I != null;

    protected override void OnCreated()
    {
        if (Sole<T>.Claim(this))
            return;
        Log.Error($"Duplicate singleton type of {typeof(T).FullName}");
        this.DestroyWithNode();
    }
}
