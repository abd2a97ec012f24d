namespace Slot.Core;

/// <summary>A service. Each stage has its own; a test gives the stage another one of the same type.</summary>
public abstract class SingletonBehaviour<T> : Behaviour where T : SingletonBehaviour<T>
{
    /// <summary>For code that can do without it, as while the game ends.</summary>
    public static T? I => Sole<T>.Registered;

    public static T Instance => I ?? throw new InvalidOperationException($"The stage has no {typeof(T).Name}");

    public static bool IsSingletonAlive => I != null;

    protected override void OnCreated()
    {
        if (Sole<T>.Claim(this))
            return;
        Log.Error($"Duplicate singleton type of {typeof(T).FullName}");
        this.DestroyWithNode();
    }
}
