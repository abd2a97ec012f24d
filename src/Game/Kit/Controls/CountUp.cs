namespace Slot.Kit;

/// <summary>How a popup's amount runs up to its end, in real time. Without any setting it stands there at once.</summary>
public sealed record CountUp
{
    public float Delay { get; init; }

    public float Seconds { get; init; }

    /// <summary>The share of the amount at which the count starts.</summary>
    public float From { get; init; }

    /// <summary>During the delay the text shows the end, and not the start.</summary>
    public bool ShowsEndFirst { get; init; }

    public Curve? Ease { get; init; }

    public AmountFormat Format { get; init; }

    /// <summary>The address of a sound that loops while the amount runs.</summary>
    public string? LoopSound { get; init; }

    /// <summary>The address of a sound for the end.</summary>
    public string? EndSound { get; init; }

    /// <summary>By how much the text swells at the end.</summary>
    public float Punch { get; init; }

    public float PunchSeconds { get; init; } = 0.4f;

    /// <summary>However it ends, the text is left with the whole amount.</summary>
    /// <param name="shown">Where the text already shows an amount, the count goes on from there.</param>
    public async Flow Play(TextSprite text, LargeNumber amount, LargeNumber shown = default)
    {
        var start = Seconds > 0 ? LargeNumberUtils.Lerp(shown, amount, From) : amount;
        text.SetAmount(ShowsEndFirst ? amount : start, Format);
        using (new Scope(() => text.SetAmount(amount, Format)))
        {
            if (Delay > 0)
                await text.RealSeconds(Delay);
            if (Seconds > 0)
            {
                using var loop = LoopSound == null ? null : UiSound.Hold(LoopSound, loop: true);
                await text.Count(start, amount, text.RealSeconds(Seconds), Format, Ease);
            }
        }
        UiSound.Play(EndSound);
        if (Punch != 0)
            await text.PunchScale(Punch, text.RealSeconds(PunchSeconds), vibrato: 5);
    }
}
