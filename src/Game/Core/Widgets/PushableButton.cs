namespace Slot.Core;

/// <summary>A button that distinguishes a click from a hold. A hold lasts until the pointer is released, even outside the button.</summary>
public sealed class PushableButton : Button
{
    /// <summary>How long a press must last to count as a hold, in real seconds. Slow players need almost as long for a click.</summary>
    public const float TimeHold = 1;

    /// <summary>Real seconds after which a press clicks a button that cannot be held, even if the pointer has not been released.</summary>
    private const float TimeClick = 0.25f;

    private Action? onClick, onHold, onRelease;
    private bool wasHeld, hasSlidOff;

    /// <summary>The state in which <see cref="ResetButton"/> was called, or null. While in this state, the button looks normal.</summary>
    private ButtonState? resetIn;

    /// <param name="timeTriggerHold">Real seconds until a press counts as a hold. Null for a button that cannot be held.</param>
    public PushableButton(float? timeTriggerHold = null)
    {
        HoldSeconds = timeTriggerHold ?? TimeClick;
        Held.Listen(this, timeTriggerHold == null ? ClickEarly : Hold);
    }

    public override ButtonState ShownState => resetIn == State ? ButtonState.Normal : State;

    private bool IsHeldDown => wasHeld && State == ButtonState.Pressed;

    /// <summary>Replaces all three callbacks. <paramref name="onRelease"/> runs only at the end of a hold.</summary>
    public void AddListener(Action? onClick, Action? onHold = null, Action? onRelease = null)
    {
        this.onClick = onClick;
        this.onHold = onHold;
        this.onRelease = onRelease;
    }

    public void SetInteractable(bool isInteractable) => Interactable = isInteractable;

    public void SetVisiable(bool isVisible) => Node.Active = isVisible;

    public void SetButton(bool isVisible, bool isInteractable)
    {
        Node.Active = isVisible;
        Interactable = isInteractable;
    }

    public void Push() => OnPointerDown();

    /// <summary>Ends a press or a hold without a click, and without calling any callback.</summary>
    public void Release() => base.OnPointerCancelled();

    /// <summary>Makes the button look normal until its state next changes. A disabled button looks normal, too, but cannot be clicked.</summary>
    public void ResetButton() => resetIn = State;

    public override void OnPointerDown()
    {
        wasHeld = false;
        hasSlidOff = false;
        base.OnPointerDown();
    }

    public override void OnPointerUp()
    {
        bool endsHold = IsHeldDown;
        base.OnPointerUp();
        if (endsHold)
            onRelease?.Invoke();
    }

    public override void OnPointerCancelled()
    {
        hasSlidOff = true;
        if (!IsHeldDown)
            Release();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (hasSlidOff && IsHeldDown && !Stage.Pointer.IsDown)
            OnPointerUp(); // the pointer notifies only the node on which it is released
        if (resetIn != State)
            resetIn = null;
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
