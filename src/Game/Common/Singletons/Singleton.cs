namespace Slot.Core;

/// <summary>One plain object for each stage, made when it is first asked for.</summary>
public class Singleton<T> where T : class, new()
{
    public static T I => PerStage<T>.Value ??= new T();
}
