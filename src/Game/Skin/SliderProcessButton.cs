namespace Slot.Kit;

/// <summary>A button with a picture that fills, to show how long it is until it presses itself. It is empty whenever it is shown.</summary>
/// <param name="fillImage">Anywhere on the button.</param>
public sealed class SliderProcessButton(Image fillImage, Action? clicked = null) : Button(clicked)
{
    private Flow? filling;

    public Image FillImage => fillImage;

    public void UpdateProcess(float progress) => fillImage.FillAmount = progress;

    /// <summary>Fills it anew from empty.</summary>
    public void SetProcessTween(float progress, Duration time) => Restart(ref filling, () => time.Animate(0, progress, UpdateProcess, Ease.Linear));

    public void KillTween() => filling?.Cancel();

    protected override void OnEnabled() => UpdateProcess(0);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        KillTween();
    }
}
