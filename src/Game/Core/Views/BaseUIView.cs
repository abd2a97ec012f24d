namespace Slot.Core;

/// <summary>Where a view lies. The order on the screen is <see cref="UIManager.Layers"/>.</summary>
public enum EUILayer { Background, Menu, Popup, AlwaysOnTop, Loading }

/// <summary>A screen or popup, as large as the stage. The <see cref="UIManager"/> opens it, and keeps it for the next time when it closes.</summary>
public abstract class BaseUIView(EUILayer layer, bool pauseGame = false) : Node
{
    public EUILayer UILayer => layer;

    public bool PauseGame => pauseGame;

    public string Identifier { get; internal set; } = "";

    /// <summary>Lasts from the latest opening until the view closes, by whatever means. Await it to go on after that.</summary>
    public Flow Opening { get; internal set; } = null!;

    /// <summary>True for notices: the holder of the input lock may be waiting for the player to answer one.</summary>
    protected internal virtual bool IgnoresInputLock => false;

    public void CloseSelf(bool destroy = false) => UIManager.Instance.Close(this, destroy);

    /// <summary>Runs each time the view opens. Flows and holds that it starts end when the view closes.</summary>
    protected internal virtual void OnOpen() { }

    protected internal virtual void OnClose() { }
}
