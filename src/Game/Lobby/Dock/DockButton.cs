namespace Slot.Lobby;

/// <summary>A feature's button in the lobby: in colour when it is ready, dull with its time while it waits, with a lock when it is closed.</summary>
public abstract class DockButton : MainMenu_FeatureButton
{
    private readonly bool callsWhenReady;

    /// <param name="icon">One of <see cref="Kit.Skin.Icon"/>.</param>
    /// <param name="callsWhenReady">Ready means that something waits to be collected. Not so for a window that is always open.</param>
    protected DockButton(string icon, string title, bool callsWhenReady = true, DockIconSize size = DockIconSize.Usual)
    {
        this.callsWhenReady = callsWhenReady;
        Holder.Add(Icon = new(icon, title, size) { IsDull = true });
        Holder.Add(new Sinking());
        Size = Icon.Size;
        TmpCd = Icon.Time;
        GoLocked.Add(Icon.Lock);
        GoCountdown.Add(Icon.TimePlate);
    }

    public DockIcon Icon { get; }

    public override void SetState(EFeatureButtonState state)
    {
        base.SetState(state);
        Icon.IsDull = state != EFeatureButtonState.Available;
        if (callsWhenReady)
            Icon.Count = state == EFeatureButtonState.Available ? 1 : 0;
    }
}
