using Slot.Lobby;

namespace Slot.MiniGames;

/// <summary>Whether a mini-game can be played, as the lobby's list has told it.</summary>
/// <param name="NextTime">Unix milliseconds of the server.</param>
public readonly record struct MiniGameWait(bool Playable, long NextTime)
{
    public bool IsOver => Playable || TimeManager.Instance.ServerUnixTime >= NextTime / 1000;
}

/// <summary>The button of a game that can be played once in a while.</summary>
public abstract class MiniGameButton(string icon, string title) : DockButton(icon, title)
{
    /// <summary>The button is locked as long as the server has said nothing of its game.</summary>
    protected void Show(MiniGameWait? wait)
    {
        if (wait is not { } known)
            SetLocked();
        else if (known.Playable)
            SetAvailable();
        else
            SetCountdown(known.NextTime);
    }
}
