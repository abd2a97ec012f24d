namespace Slot.Core;

/// <summary>Interpolates between two values with an easing function. The time is not clamped, so the curve continues after the duration.</summary>
public static partial class TweeningFunctions
{
    private const string Curves =
        "InQuad OutQuad InOutQuad InCubic OutCubic InOutCubic InQuart OutQuart InOutQuart InQuint OutQuint InOutQuint OutBounce";

    public static float Tween(EaseKind easeType, float startValue, float endValue, float duration, float time) =>
        easeType == EaseKind.InCirc ? throw Unsupported() : startValue + (endValue - startValue) * Evaluate(easeType, time / duration);

    public static LargeNumber Tween(EaseKind easeType, LargeNumber startValue, LargeNumber endValue, float duration, float time) =>
        startValue + (endValue - startValue) * Evaluate(easeType, time / duration);

    public static float Linear(float startValue, float endValue, float duration, float time) =>
        Tween(EaseKind.Linear, startValue, endValue, duration, time);

    public static LargeNumber Linear(LargeNumber startValue, LargeNumber endValue, float duration, float time) =>
        Tween(EaseKind.Linear, startValue, endValue, duration, time);

    [Family(Curves)]
    public static float EaseInQuad(float startValue, float endValue, float duration, float time) =>
        Tween(EaseKind.InQuad, startValue, endValue, duration, time);

    [Family(Curves + " InCirc")]
    public static LargeNumber EaseInQuad(LargeNumber startValue, LargeNumber endValue, float duration, float time) =>
        Tween(EaseKind.InQuad, startValue, endValue, duration, time);

    private static float Evaluate(EaseKind kind, float part) =>
        kind is EaseKind.Linear or >= EaseKind.InQuad and <= EaseKind.InOutQuint or EaseKind.InCirc or EaseKind.OutBounce
            ? Ease.Of(kind)(part)
            : throw Unsupported();

    private static ArgumentException Unsupported() => new("Unsupported easing type");
}
