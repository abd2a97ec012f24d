namespace Slot.Kit;

/// <summary>Tells one amount, and waits for its button. A machine lays out the parts.</summary>
public abstract class AmountPopup(string buttonText, PopupSounds sounds) : ConfirmPopup(buttonText, sounds)
{
    private Flow? counting;

    public TextSprite AmountText { get; protected init; } = null!;

    protected CountUp CountUp { get; init; } = new();

    /// <summary>The countdown to its own press begins only when the amount has been counted.</summary>
    protected bool WaitsForCount { get; init; }

    protected override bool IsStillTelling => WaitsForCount && counting is { IsOver: false };

    /// <summary>Right after the push.</summary>
    /// <param name="isInfinite">As for <see cref="ConfirmPopup.CloseWhenConfirmed"/>.</param>
    public void AssignData(LargeNumber amount, bool? isInfinite = null)
    {
        Restart(ref counting, () => CountUp.Play(AmountText, amount));
        CloseWhenConfirmed(isInfinite);
    }

    public override void Initialize(PopupController controller)
    {
        base.Initialize(controller);
        PrePopAction.Listen(this, EndCount);
    }

    /// <summary>A press during the count shows the whole amount.</summary>
    private void EndCount()
    {
        counting?.Cancel();
        AmountText.Scale = 1;
    }
}
