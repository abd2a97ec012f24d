namespace Slot.Core;

/// <summary>Tells its listeners a while after each time that it is switched on.</summary>
public sealed class AutoInvokeWithDelay(float delay, bool useRealtime) : Behaviour
{
    private Flow? waiting;

    public Signal OnInvoke { get; } = new();

    public void DestroySelf() => this.DestroyWithNode();

    protected override void OnEnabled() => Restart(ref waiting, () => (useRealtime ? RealSeconds(delay) : GameSeconds(delay)).Then(OnInvoke.Raise));

    protected override void OnDisabled() => waiting?.Cancel();
}
