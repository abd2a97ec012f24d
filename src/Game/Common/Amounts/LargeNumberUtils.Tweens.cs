namespace Slot.Core;

/// <summary>Creates flows that count from one amount to another. Most create a string per frame, unlike <see cref="AmountTexts.Count"/>.</summary>
public static partial class LargeNumberUtils
{
    /// <summary>Calls back in each frame with an amount between the start and the end. The last one is exactly <paramref name="endValue"/>.</summary>
    public static Flow TweenVirtualLargeNumber(LargeNumber startValue, LargeNumber endValue, Duration duration, Action<LargeNumber> onVirtualUpdate,
        Curve? ease = null) => duration.Animate(t => onVirtualUpdate(Lerp(startValue, endValue, t)), ease);

    /// <param name="ease">An ease that <see cref="TweeningFunctions"/> supports. With any other, the flow fails.</param>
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

    /// <summary>Starts a count that the stage runs. The caller cannot cancel it.</summary>
    public static void TweenLargeNumberAsync(string startStr, string endStr, float duration, float delay, Action<string>? onUpdate,
        Action? callback = null, bool formatComma = true, EaseKind ease = EaseKind.Linear) =>
        Stage.Current.Run(TweenLargeNumber(startStr, endStr, duration, delay, onUpdate, callback, formatComma, ease));
}
