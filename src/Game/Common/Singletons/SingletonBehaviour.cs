namespace Slot.Core;

/// <summary>A service. Each stage has its own; a test gives the stage another one of the same type.</summary>
public abstract class SingletonBehaviour<T> : Behaviour where T : SingletonBehaviour<T>
{
    /// <summary>For code that can do without it, as while the game ends.</summary>
    public static T? I => Sole<T>.Registered;

    /// <summary>Throws if there is none. It still works while the stage is being destroyed, so that pauses and locks can be released.</summary>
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
