using Slot.Lobby;

namespace Slot.Rewards;

/// <summary>A button of the dock whose window can always be opened. After that it takes no second press for half a second.</summary>
public abstract class WindowButton(string icon, string title) : DockButton(icon, title, callsWhenReady: false)
{
    private const float LockSeconds = 0.5f;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetAvailable();
    }

    protected sealed override async Flow OnPressButtonAsync()
    {
        await OpenWindow();
        await GameSeconds(LockSeconds);
    }

    protected abstract Flow OpenWindow();
}
