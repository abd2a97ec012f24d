namespace Slot.Kit;

/// <summary>A cloud, such as of leaves, that crosses a closing popup. Add it to the popup itself, since the popup's contents fade out.</summary>
public sealed class Gust : Image
{
    private const float FadeSeconds = 0.2f, FirstScale = 1.2f;

    private readonly Node contents;

    /// <param name="picture">The address of the picture of the cloud.</param>
    public Gust(Popup popup, string picture) : base(picture)
    {
        contents = popup.RectTransform;
        Opacity = 0;
        popup.PrePushAction.Listen(this, () => contents.Opacity = 1);
    }

    /// <summary>How long the cloud takes to cross the popup, in seconds of real time.</summary>
    public required float CrossingSeconds { get; init; }

    /// <summary>The point at which the cloud ends, in canvas pixels from the middle of the popup. It starts at the opposite point.</summary>
    public required Vector2 EndPoint { get; init; }

    /// <summary>How long after the start of the cloud the popup's contents begin to fade out, in seconds of real time.</summary>
    public float HidesAfter { get; init; }

    public Flow Blow() => Flow.All(
        contents.FadeTo(0, RealSeconds(FadeSeconds).After(HidesAfter)),
        RealSeconds(CrossingSeconds).Animate(passed =>
        {
            Opacity = MathF.Min(1, 2 * OverLife.Twinkle(passed));
            Position = EndPoint * (2 * passed - 1);
            Scale = FirstScale + passed;
        }, Ease.Linear));
}
