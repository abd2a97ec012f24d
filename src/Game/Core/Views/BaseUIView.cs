namespace Slot.Core;

/// <summary>Where a view lies. The order on the screen is <see cref="UIManager.Layers"/>.</summary>
public enum EUILayer { Background, Menu, Popup, AlwaysOnTop, Loading }

/// <summary>A screen or popup, as large as the stage. The <see cref="UIManager"/> opens it, and keeps it for the next time when it closes.</summary>
public abstract class BaseUIView(EUILayer layer, bool pauseGame = false) : Node
{
    public EUILayer UILayer => layer;

    public bool PauseGame => pauseGame;

    public string Identifier { get; internal set; } = "";

    /// <summary>This time on the screen. Await it to go on when the view has closed, however that comes about.</summary>
    public Flow Opening { get; internal set; } = null!;

    /// <summary>For a view that whoever holds the lock may be waiting for.</summary>
    protected internal virtual bool IgnoresInputLock => false;

    public void CloseSelf(bool destroy = false) => UIManager.Instance.Close(this, destroy);

    /// <summary>Each time it comes on the screen. What it runs and holds ends when it closes.</summary>
    protected internal virtual void OnOpen() { }

    protected internal virtual void OnClose() { }
}
