using NExtensions.NTools.NExtensions.Rc;

namespace AudioSystem;

public static class AudioExtensions
{
    private const float Faintest = 0.0001f;

    /// <summary>A slider's place from 0 to 1 as decibels: -80 to 0.</summary>
    public static float ToLogarithmicVolume(this float sliderValue) => 20 * MathF.Log10(MathF.Max(sliderValue, Faintest));

    /// <summary>A fraction from 0 to 1 that grows fast at first.</summary>
    public static float ToLogarithmicFraction(this float fraction) => MathF.Log10(1 + 9 * fraction);
}

public static class SceneObjectExtensions
{
    public static T GetOrAdd<T>(this Node node) where T : Behaviour, new() => node.GetOrAddComponent<T>();
}
