using Slot.Kit;
using Slot.Lobby;

namespace Soak;

/// <summary>Reads the game's state from what all machines have in common.</summary>
internal static class GameState
{
    public static BaseGameModeController? Machine => GameModeManager.Instance.CurGameModeController is { Exists: true } machine ? machine : null;

    public static bool IsMachineIdle => Machine is { IsLeaving: false, GameModeState.Value: EGameModeState.ReadyToSpin } && !Gate.IsBusy;

    public static bool IsInLobby => Sandbox.IsSettled && UIManager.Instance.IsSpecificViewShown(MainMenu.Id, out _);

    public static bool IsInFeature => Machine is { } machine && (machine.IsFeatureSpin || MachinePopups.Any() || HasSecondScene);

    private static bool HasSecondScene => SceneLoader.GetAllLoadedScenes().Length > 1;

    /// <summary>Whether the player is in the lobby or at an idle machine, with no window, popup, pause or network failure in the way.</summary>
    public static bool IsAtRest =>
        (IsInLobby || IsMachineIdle) && UIManager.Instance is { Interactable: true } views && views.GetOpenedViews() is [{ UILayer: EUILayer.Menu }]
        && !PauseGameHandler.IsPausing && !MachinePopups.Any() && InternetHelper.IsNetworkAvailable;

    /// <summary>The machine's open popups, without the panels that let play go on.</summary>
    public static IEnumerable<Popup> MachinePopups => Stage.Current.FindAll<Popup>().Where(popup => popup is { IsLive: true, HasVeil: true });

    public static string Place => string.Join(", ", new[]
    {
        Machine?.GameModeState.Value.ToString(),
        Machine?.IsAutoSpin == true ? "auto" : null,
        Machine?.IsFeatureSpin.Value == true ? "feature" : null,
        PauseGameHandler.IsPausing ? "paused" : null,
        Gate.IsBusy ? "transition" : null,
    }.OfType<string>().Concat(UIManager.Instance.GetOpenedViews().Select(view => view.Identifier)));

    /// <summary>Returns all nodes that a press on their middle would reach now.</summary>
    public static List<Node> Touchable() =>
    [
        .. Stage.Current.FindAll<IPointerListener>().Cast<Actor>().Where(it => it.IsLive)
            .Select(it => it.Get<Node>()).Distinct().Where(IsUncovered),
    ];

    private static bool IsUncovered(Node node)
    {
        var stage = Stage.Current;
        var middle = node.PointOnStage(new(0.5f));
        stage.Pointer.Move(stage.ToPixel(middle), isFinger: true);
        return stage.Pointer.Over == node && Vector2.LessThanAll(Vector2.Abs(middle), stage.Size / 2);
    }
}
