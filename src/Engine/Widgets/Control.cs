namespace Engine;

/// <summary>A picture that shows the state of something. It looks at that state after all updates, so it is never a frame behind.</summary>
public abstract class Control(Sprite? sprite = null) : Image(sprite)
{
    /// <summary>Brings its look up to date.</summary>
    protected abstract void Dress();

    protected internal override void OnEnabled() => Dress();

    protected internal override void OnLateUpdate() => Dress();
}
