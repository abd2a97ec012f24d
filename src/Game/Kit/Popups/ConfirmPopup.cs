namespace Slot.Kit;

/// <summary>The addresses of the sounds of a machine's popups.</summary>
/// <param name="Count">The sound that is played when an amount has been counted up.</param>
public sealed record PopupSounds(string? Open = null, string? Tap = null, string? Count = null)
{
    /// <summary>The sound that is played when the popup has finished its entry.</summary>
    public string? Entered { get; init; }

    /// <summary>The sound that is played when the countdown to the automatic press has run out.</summary>
    public string? TimeUp { get; init; }

    /// <summary>The sound that is played when the animation of the pressed button has ended.</summary>
    public string? Swung { get; init; }
}

/// <summary>A popup that waits for its only button. The game is paused meanwhile, unless <see cref="PausesGame"/> is false.</summary>
public abstract class ConfirmPopup : Popup
{
    protected ConfirmPopup(string buttonText, PopupSounds sounds)
    {
        Sounds = sounds;
        HasVeil = true;
        Button = new(buttonText);
    }

    /// <summary>The button that closes the popup. A subclass has to add it to the popup's contents.</summary>
    public ConfirmButton Button { get; }

    protected PopupSounds Sounds { get; private protected set; }

    /// <summary>Seconds until the button presses itself, if it does so.</summary>
    protected float AutoCloseSeconds { get; init; } = 5;

    protected bool PausesGame { get; init; } = true;

    /// <summary>How long the pressed button bounces before the popup closes, in seconds. At 0, it does not bounce.</summary>
    protected float PressSeconds { get; init; }

    /// <summary>Whether an automatic press of the button is shown without an animation, and without the sounds of a press.</summary>
    protected bool AutoPressesSilently { get; init; }

    /// <summary>Whether the countdown to the automatic press starts only when the popup has finished its entry.</summary>
    protected bool WaitsForEntry { get; init; }

    /// <summary>Whether an ad may be shown after the player has pressed the button, before the popup closes.</summary>
    protected virtual bool EndsLevel { get; init; }

    /// <summary>Whether the countdown to the automatic press has to wait. The player can still press the button.</summary>
    protected virtual bool DelaysAutoPress => false;

    public override void Initialize(PopupController controller)
    {
        PrePushAction.Listen(this, () =>
        {
            if (PausesGame)
                PauseUntilClosed();
            UiSound.Play(Sounds.Open);
        });
        PostPushAction.Listen(this, () => UiSound.Play(Sounds.Entered));
    }

    /// <summary>Closes the popup when its button has been pressed. Must be called after the popup has been opened.</summary>
    /// <param name="isInfinite">Whether the button presses itself after a countdown. If null, it does so during endless auto-spin.</param>
    public void CloseWhenConfirmed(bool? isInfinite = null)
    {
        Button.AutoPress.IsOn = () => !DelaysAutoPress && !(WaitsForEntry && IsAnimating) && (isInfinite ?? AutoPress.IsPlayEndless());
        RunAndPop(InteractHandle());
    }

    /// <summary>Called before an automatic press. An override can make a choice that the player has left open.</summary>
    protected virtual Flow BeforeAutoPress() => Flow.Done;

    /// <summary>Called after the press. The popup closes when the flow has ended, so an override can show a closing effect.</summary>
    protected virtual Flow OnConfirmed() => Flow.Done;

    private async Flow InteractHandle()
    {
        bool isManual = await Button.NextPress(AutoCloseSeconds);
        if (!isManual)
        {
            UiSound.Play(Sounds.TimeUp);
            await BeforeAutoPress();
        }
        if (isManual || !AutoPressesSilently)
            await ShowPress(isManual);
        await OnConfirmed();
    }

    private async Flow ShowPress(bool isManual)
    {
        UiSound.Play(Sounds.Tap);
        if (isManual && EndsLevel)
            await GameAds.ShowLevelCompleteAd();
        if (PressSeconds > 0)
            await Button.PunchScale(-0.2f, RealSeconds(PressSeconds));
        UiSound.Play(Sounds.Swung);
    }
}
