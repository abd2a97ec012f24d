namespace Slot.Kit;

/// <summary>A cloud of snow or leaves that blows a popup away, as its closing effect. It stands in the popup, beside its contents.</summary>
public sealed class Gust : Image
{
    private const float FadeSeconds = 0.2f, FirstScale = 1.2f;

    private readonly Node contents;

    /// <param name="picture">An address.</param>
    public Gust(Popup popup, string picture) : base(picture)
    {
        contents = popup.RectTransform;
        Opacity = 0;
        popup.PrePushAction.Listen(this, () => contents.Opacity = 1);
    }

    /// <summary>Real time, until it has passed.</summary>
    public required float PassSeconds { get; init; }

    /// <summary>The way from the middle to where it ends. It begins as far on the other side.</summary>
    public required Vector2 Way { get; init; }

    /// <summary>After so much real time the popup's contents fade.</summary>
    public float HidesAfter { get; init; }

    public Flow Blow() => Flow.All(
        contents.FadeTo(0, RealSeconds(FadeSeconds).After(HidesAfter)),
        RealSeconds(PassSeconds).Animate(passed =>
        {
            Opacity = MathF.Min(1, 2 * OverLife.Twinkle(passed));
            Position = Way * (2 * passed - 1);
            Scale = FirstScale + passed;
        }, Ease.Linear));
}
