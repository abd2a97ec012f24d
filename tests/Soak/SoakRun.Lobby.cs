using Slot.Kit;
using Slot.Lobby;
using Slot.Store;

namespace Soak;

// What all long plays have in common: they begin in the lobby, and return to it.
public abstract partial class SoakRun
{
    private protected const float SecondsBetweenPresses = 0.5f;

    private const int PeriodsPerFaultRate = 30;
    private const float SecondsToShowBalance = 15, SecondsToShowPayment = 60;

    /// <summary>How many seconds the player may take to return to the lobby. Pressing at random, they may first play a whole mini-game.</summary>
    private protected const float ReturnToLobbyTimeout = 400;

    /// <summary>How often faults are injected. This changes during a run, since slow leaks show only in long visits, with few faults.</summary>
    private protected enum FaultRate { High, Medium, Low }

    private protected FaultRate CurrentFaultRate => (FaultRate)(playLog.Periods / PeriodsPerFaultRate % 3);

    private protected void Start(Action<BaseGameModeController>? entered = null)
    {
        fixture.AddChecks(entered);
        game.ReachLobby();
    }

    private protected void CloseProgram() => fixture.CloseProgram();

    /// <summary>Renders the screen once, since rendering has its own ways to fail, and its own caches.</summary>
    private protected void DrawFrame() => Headless.TakeScreenshot().Dispose();

    private protected void InjectFault()
    {
        FrameCheck.ExpectsNotices = true;
        networkFaults.InjectFault();
    }

    private protected void Restart()
    {
        playLog.Do("restart");
        MainManager.Instance.RestartGame("Long play", isLogout: false);
    }

    /// <summary>Takes the focus from the game for some seconds or, as when the computer sleeps, for hours.</summary>
    private protected void LoseFocus(Action letTimePass)
    {
        playLog.Do("lose the focus");
        Headless.Stage.FocusChanged.Raise(false);
        if (random.Next(2) == 0)
            letTimePass();
        Headless.Advance(random.Next(4));
        Headless.Stage.FocusChanged.Raise(true);
    }

    /// <summary>Brings the player back to the lobby. It must then show the server's balance, and keep no more objects alive than at first.</summary>
    private protected void RestInLobby()
    {
        // A popup that was about to open may still cover a lobby that seemed to be at rest.
        for (double end = playLog.Seconds + ReturnToLobbyTimeout; IsClean && !IsLobbySettled();)
        {
            if (playLog.Seconds > end)
                playLog.Report(Defect.Stuck, $"Timed out after {ReturnToLobbyTimeout} s, waiting for the lobby to come to rest");
            _ = random.Next(3) > 0 && PressExitButton() || PressOffer() || finger.PressInPopup() || PressExitButton();
            Headless.Advance(SecondsBetweenPresses);
        }
        if (!IsClean || !CheckShownBalance())
            return;
        FrameCheck.ExpectsNotices &= networkFaults.MayStillHaveEffect;
        DropCachedViews();
        LeakCheck.InLobby();
    }

    private protected bool CheckShownBalance()
    {
        float timeout = FrameCheck.AwaitsPayment ? SecondsToShowPayment : SecondsToShowBalance;
        for (double end = playLog.Seconds + timeout; IsClean && !FrameCheck.IsBalanceShown(); Headless.Advance(SecondsBetweenPresses))
            if (playLog.Seconds > end)
                playLog.Report(Defect.BalanceDifference, $"The bar does not show the server's balance of {serverLedger.Balance}");
        return IsClean;
    }

    /// <summary>Presses a random button of a window or a mini-game. Returns false if none can be pressed.</summary>
    private protected bool PressOffer() => finger.PressOneOf(GameState.Touchable().Where(node =>
        node is not Veil && node.GetComponent<Button>() is { Interactable: true } && node.Find<BaseUIView>() is not (MainMenu or GameplayMenu)));

    private protected bool PressExitButton() => finger.PressOneOf(GameState.Touchable().Where(ExitButtons.IsExitButton));

    private bool IsLobbySettled()
    {
        for (int look = 0; look < 6 && GameState.IsInLobby && GameState.IsAtRest; look++)
            Headless.Advance(SecondsBetweenPresses);
        return GameState.IsInLobby && GameState.IsAtRest;
    }

    /// <summary>Destroys the cached views, so that the next leak check does not count the content that they keep.</summary>
    private void DropCachedViews()
    {
        foreach (string view in playLog.Seen.Keys.Except(Define.PRELOAD_UI_NAMES))
            UIManager.Instance.DestroyCachedViews(view);
        Headless.Advance(SecondsBetweenPresses);
    }
}
