namespace Slot.Kit;

/// <summary>The one button of a popup. While the machine plays on its own, it fills and then presses itself.</summary>
public sealed class ConfirmButton : TextButton
{
    public ConfirmButton(string text, Clock? clock = null)
        : this(text, new(new(Skin.Pill.Green) { Margins = new(0), IsAdditive = true, Opacity = 0.3f }), clock ?? Stage.Current.SeenTime) { }

    private ConfirmButton(string text, SliderProcessButton filling, Clock clock) : base(Look.Go, text, new(420, 108), filling)
    {
        Countdown = filling.FillImage;
        AutoPress = new() { Clock = clock, Progress = filling.UpdateProcess };
        Add(Countdown);
        Add(AutoPress);
        Countdown.SiblingIndex = 0;
    }

    public AutoPress AutoPress { get; }

    /// <summary>What fills. A machine may give it a picture and a place of its own.</summary>
    public Image Countdown { get; }

    /// <summary>True if the player has pressed it, false if it has pressed itself.</summary>
    public Flow<bool> NextPress(float seconds) => AutoPress.NextPress(Button, seconds);
}
