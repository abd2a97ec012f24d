namespace Slot.Core;

/// <summary>
/// A button that tells a click from a hold. One that cannot be held clicks after a quarter of a second without waiting
/// for the finger. Switched off or hidden under the finger, it forgets the press.
/// </summary>
public sealed class PushableButton : Button
{
    private const float TimeClick = 0.25f;

    private Action? onClick, onHold, onRelease;
    private bool wasHeld;

    /// <param name="timeTriggerHold">Real seconds. Without them it cannot be held.</param>
    public PushableButton(float? timeTriggerHold = null)
    {
        HoldSeconds = timeTriggerHold ?? TimeClick;
        Held.Listen(this, timeTriggerHold == null ? ClickEarly : Hold);
    }

    /// <summary>Replaces all three. The release is that after a hold.</summary>
    public void AddListener(Action? onClick, Action? onHold = null, Action? onRelease = null) =>
        (this.onClick, this.onHold, this.onRelease) = (onClick, onHold, onRelease);

    public void SetInteractable(bool isInteractable) => Interactable = isInteractable;

    public void SetVisiable(bool isVisible) => Node.Active = isVisible;

    public void SetButton(bool isVisible, bool isInteractable) => (Node.Active, Interactable) = (isVisible, isInteractable);

    public void Push() => OnPointerDown();

    /// <summary>Ends a press without a click.</summary>
    public void Release() => OnPointerLeft();

    public void ResetButton() => Release();

    public override void OnPointerDown()
    {
        wasHeld = false;
        base.OnPointerDown();
    }

    public override void OnPointerUp()
    {
        bool endsHold = wasHeld && State == ButtonState.Pressed;
        base.OnPointerUp();
        if (endsHold)
            onRelease?.Invoke();
    }

    protected override void OnClick() => onClick?.Invoke();

    private void ClickEarly()
    {
        Release();
        Click();
    }

    private void Hold()
    {
        wasHeld = true;
        onHold?.Invoke();
    }
}
