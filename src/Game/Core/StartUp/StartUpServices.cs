namespace Slot.Core;

// What start-up asks of the folders above. Each is a service on the stage; while there is none, its step is left out.

public interface ILobby
{
    /// <summary>Fetches its pictures while start-up goes on. What fails here is tried again, and told, by <see cref="Open"/>.</summary>
    async Flow Preload() { }

    /// <summary>Opens the lobby behind the loading screen, and holds its entry popups back.</summary>
    Flow Open();

    /// <summary>The loading screen has gone: the entry popups may come.</summary>
    void StopDelayOnShow();
}

public interface INotificationQuestion
{
    Flow TryShowAndWait();
}

public interface IAdvertisingId
{
    Flow Initialize();

    string? GetAdvertisingId();
}

public interface IAds
{
    Flow Initialize();

    bool IsAOAReady();

    void ShowAOA();
}

public interface IPurchases
{
    Flow Initialize();
}

public interface ITutorial
{
    /// <summary>The machine that start-up fetches; empty if there is none.</summary>
    string TutorialSlotId { get; }

    /// <summary>The player has a greeting and a gift ahead, behind which the machine has time to come.</summary>
    bool GreetsFirst => false;

    /// <summary>Fetches its pictures, if the player is going to see them. A failure is silent: the lobby's entry tries again.</summary>
    async Flow Preload() { }
}

/// <summary>The view "MaintenancePopup". It closes itself when its button is pressed.</summary>
public interface IMaintenancePopup
{
    void Init(string text, Action? buttonCallback = null);
}
