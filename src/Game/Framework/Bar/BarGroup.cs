namespace Slot.Core;

/// <summary>A part of the bottom bar that follows a controller. The bar outlives the machines, so each part also lets go of it again.</summary>
public abstract class BarGroup : Node
{
    private Action? unwatch;

    protected BaseGameModeController Controller { get; private set; } = null!;

    public void Init(BaseGameModeController controller)
    {
        Release();
        Controller = controller;
        Bind();
    }

    public virtual void Release()
    {
        unwatch?.Invoke();
        unwatch = null;
    }

    /// <summary>A closed bar waits for the next machine, and must not keep the last one in memory.</summary>
    internal void Forget()
    {
        Release();
        Controller = null!;
    }

    protected static void PlaySound(string address) => SoundManager.Instance.PlayInCacheAudioClip(address);

    /// <summary>Says what it watches, and shows how that stands now.</summary>
    protected abstract void Bind();

    protected void Watch<T>(ObservableValue<T> value, Action changed)
    {
        value.OnValueChanged.Listen(this, _ => changed());
        unwatch += () => value.OnValueChanged.Unlisten(this);
    }
}
