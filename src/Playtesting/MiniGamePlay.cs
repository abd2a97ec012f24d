using Slot.Lobby;

namespace Playtesting;

/// <summary>Plays the lobby's mini-games by pressing on the screen.</summary>
public static class MiniGamePlay
{
    /// <summary>Returns the node of this type that is shown, the last one if there are several, or null if there is none.</summary>
    public static T? FindLive<T>(this Headless screen) where T : Node => screen.Stage.FindAll<T>().LastOrDefault(node => node.IsLive);

    /// <summary>Presses a mini-game's button in the lobby, and returns the game's scene as soon as it is open.</summary>
    public static TScene Open<TButton, TScene>(this Headless screen) where TButton : DockButton where TScene : TripScene
    {
        screen.AdvanceUntil(() => screen.FindLive<TButton>() is { State: EFeatureButtonState.Available },
            what: $"an available {typeof(TButton).Name}");
        screen.TapWhenFree(screen.FindLive<TButton>()!);
        screen.AdvanceUntil(() => screen.FindLive<TScene>() != null && !Gate.IsBusy, what: $"{typeof(TScene).Name} to open");
        return screen.FindLive<TScene>()!;
    }

    /// <summary>Waits until a button with this text is fully shown and can be pressed, and returns it.</summary>
    public static Node WaitForButton(this Headless screen, string words)
    {
        screen.AdvanceUntil(() => Offered() != null, what: $"the button '{words}'");
        return Offered()!;

        Node? Offered() =>
            screen.Stage.FindAll<Slot.Kit.TextButton>().LastOrDefault(it => it is { IsLive: true, Interactable: true, Scale: 1 } && it.Text == words);
    }

    public static void PressWhenOffered(this Headless screen, string words) => screen.TapWhenFree(screen.WaitForButton(words));

    /// <summary>Makes all requests to this path return the given data, without asking the server.</summary>
    public static void MockData<T>(this FaultyNetwork network, string path, T data) =>
        network.MockResponse = it => it == path ? Json.Write(new ResponseData<T> { IsSuccess = true, StatusCode = 200, Data = data }) : null;
}
