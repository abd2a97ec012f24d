namespace Slot.Core;

/// <summary>Amounts on a label or a sprite text, without garbage.</summary>
public static class AmountTexts
{
    public static void SetAmount(this IText text, LargeNumber amount, AmountFormat format = default) =>
        text.SetText(format.Write(amount, stackalloc char[AmountFormat.MaxLength]));

    /// <summary>
    /// Counts from one amount to another, linearly by default. Skipping it shows the end; cancelling it leaves the text as it is.
    /// </summary>
    public static Flow Count(this IText text, LargeNumber from, LargeNumber to, Duration time, AmountFormat format = default, Curve? ease = null) =>
        LargeNumberUtils.TweenVirtualLargeNumber(from, to, time, amount => text.SetAmount(amount, format), ease ?? Ease.Linear);
}
