namespace Slot.Core;

/// <summary>
/// Count-ups. Each is a flow: await it or run it, and it ends with its view. Those that hand out strings make one in each frame, and
/// count evenly unless told otherwise; <see cref="AmountTexts.Count"/> makes none.
/// </summary>
public static partial class LargeNumberUtils
{
    /// <summary>The last amount is exactly the end.</summary>
    public static Flow TweenVirtualLargeNumber(LargeNumber startValue, LargeNumber endValue, Duration duration, Action<LargeNumber> onVirtualUpdate,
        Curve? ease = null) => duration.Animate(way => onVirtualUpdate(Lerp(startValue, endValue, way)), ease);

    /// <param name="ease">One that <see cref="TweeningFunctions"/> supports; any other fails the count at its first step.</param>
    public static async Flow TweenLargeNumberRoutine(string startStr, string endStr, float duration, float delay, Action<string>? onUpdate,
        Action? callback, bool formatComma, EaseKind ease, Clock segment)
    {
        if (delay > 0)
            await Stage.Current.Seconds(delay, segment);
        var format = formatComma ? AmountFormat.Full : AmountFormat.Plain;
        LargeNumber start = new(startStr), end = new(endStr);
        await Stage.Current.Seconds(duration, segment).Animate(Show, Ease.Linear);
        callback?.Invoke();

        void Show(float part)
        {
            var amount = part < 1 ? TweeningFunctions.Tween(ease, start, end, duration: 1, part) : end;
            onUpdate?.Invoke(format.Text(amount));
        }
    }

    public static Flow TweenLargeNumber(string startStr, string endStr, float duration, float delay, Action<string>? onUpdate,
        Action? callback = null, bool formatComma = true, EaseKind ease = EaseKind.Linear) =>
        TweenLargeNumberRoutine(startStr, endStr, duration, delay, onUpdate, callback, formatComma, ease, Stage.Current.GameTime);

    public static Flow RunTweenLargeNumberIgnoresTimeScale(string startStr, string endStr, float duration, float delay, Action<string>? onUpdate,
        Action? callback = null, bool formatComma = true, EaseKind ease = EaseKind.Linear) =>
        TweenLargeNumberRoutine(startStr, endStr, duration, delay, onUpdate, callback, formatComma, ease, Stage.Current.RealTime);

    public static Flow Tween(LargeNumber startStr, LargeNumber endStr, float duration, float delay, Action<string>? onUpdate,
        Action? callback = null, bool formatComma = true, EaseKind ease = EaseKind.Linear) =>
        TweenLargeNumber(startStr.ToString(), endStr.ToString(), duration, delay, onUpdate, callback, formatComma, ease);

    public static Flow TweenIgnoresTimeScale(LargeNumber startStr, LargeNumber endStr, float duration, float delay, Action<string>? onUpdate,
        Action? callback = null, bool formatComma = true, EaseKind ease = EaseKind.Linear) =>
        RunTweenLargeNumberIgnoresTimeScale(startStr.ToString(), endStr.ToString(), duration, delay, onUpdate, callback, formatComma, ease);

    /// <summary>Run by the stage: nobody can stop it.</summary>
    public static void TweenLargeNumberAsync(string startStr, string endStr, float duration, float delay, Action<string>? onUpdate,
        Action? callback = null, bool formatComma = true, EaseKind ease = EaseKind.Linear) =>
        Stage.Current.Run(TweenLargeNumber(startStr, endStr, duration, delay, onUpdate, callback, formatComma, ease));
}
