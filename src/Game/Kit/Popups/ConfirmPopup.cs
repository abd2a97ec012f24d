namespace Slot.Kit;

/// <summary>The addresses of what a machine's popups sound like.</summary>
/// <param name="Count">Goes with an amount.</param>
public sealed record PopupSounds(string? Open = null, string? Tap = null, string? Count = null)
{
    /// <summary>Heard when the popup has come to rest.</summary>
    public string? Entered { get; init; }

    /// <summary>Heard when its countdown has run out.</summary>
    public string? TimeUp { get; init; }

    /// <summary>Heard when its button has swung out.</summary>
    public string? Swung { get; init; }
}

/// <summary>Pauses the game and waits for its one button.</summary>
public abstract class ConfirmPopup : Popup
{
    protected ConfirmPopup(string buttonText, PopupSounds sounds)
    {
        Sounds = sounds;
        HasVeil = true;
        Button = new(buttonText);
    }

    /// <summary>A machine puts it among its contents.</summary>
    public ConfirmButton Button { get; }

    protected PopupSounds Sounds { get; private protected set; }

    protected float AutoCloseSeconds { get; init; } = 5;

    protected bool PausesGame { get; init; } = true;

    /// <summary>For so long the button swings after its press, and only then the popup leaves.</summary>
    protected float PressSeconds { get; init; }

    /// <summary>When it presses itself, the button neither swings nor sounds.</summary>
    protected bool PressesItselfQuietly { get; init; }

    /// <summary>The countdown to its own press begins only when it has come to rest.</summary>
    protected bool WaitsForEntry { get; init; }

    /// <summary>An ad may come between the player's press and the end.</summary>
    protected bool EndsLevel { get; init; }

    /// <summary>Holds back the countdown to its own press. The player may press all the same.</summary>
    protected virtual bool IsStillTelling => false;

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

    /// <summary>Must be called after the push: from now on the button closes it.</summary>
    /// <param name="isInfinite">Whether it presses itself. Null leaves that to the machine's endless play, as it is in each frame.</param>
    public void CloseWhenConfirmed(bool? isInfinite = null)
    {
        Button.AutoPress.IsOn = () => !IsStillTelling && !(WaitsForEntry && IsComingOrGoing) && (isInfinite ?? AutoPress.IsPlayEndless());
        RunAndPop(InteractHandle());
    }

    /// <summary>The countdown has run out: the place for a choice that the player has left open.</summary>
    protected virtual Flow BeforeOwnPress() => Flow.Done;

    /// <summary>A closing effect, between the press and the exit.</summary>
    protected virtual Flow OnConfirmed() => Flow.Done;

    private async Flow InteractHandle()
    {
        bool isManual = await Button.NextPress(AutoCloseSeconds);
        if (!isManual)
        {
            UiSound.Play(Sounds.TimeUp);
            await BeforeOwnPress();
        }
        if (isManual || !PressesItselfQuietly)
            await ShowPress(isManual);
        await OnConfirmed();
    }

    private async Flow ShowPress(bool isManual)
    {
        UiSound.Play(Sounds.Tap);
        if (isManual && EndsLevel)
            await GameAds.CompleteLevel();
        if (PressSeconds > 0)
            await Button.PunchScale(-0.2f, RealSeconds(PressSeconds));
        UiSound.Play(Sounds.Swung);
    }
}
