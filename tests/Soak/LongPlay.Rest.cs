namespace Soak;

// The checks that need a game at rest.
public sealed partial class LongPlay
{
    /// <summary>How many seconds without a step of a feature on the server count as stuck. No celebration or loading screen takes as long.</summary>
    private const float NoProgressTimeout = 120;

    /// <summary>How many seconds the player presses popups at random before closing them. Without this limit, that could take minutes.</summary>
    private const float SecondsToLookAround = 30;

    private void Rest()
    {
        if (!Reach("the game to come to rest", () => GameState.IsAtRest) || !CheckShownBalance())
            return;
        FrameCheck.ExpectsNotices &= networkFaults.MayStillHaveEffect;
        if (GameState.Machine is not { } machine)
            EnterMachine();
        else if (machine.GameModeConfigData.id != row.id)
            Leave();
        else if (!machine.Bet.Value.Bets.Exists(bet => bet.TotalBet <= serverLedger.Balance))
            RunOutOfCoins();
        else
            RestAtMachine(machine);
    }

    private void EnterMachine()
    {
        RestInLobby();
        Reach("the machine", () => GameState.Machine != null, orElse: () =>
        {
            if (GameState.IsInLobby)
                PressTile();
        });
    }

    private void RestAtMachine(BaseGameModeController machine)
    {
        if (!FrameCheck.IsRoundWinShown(machine))
            playLog.Report(Defect.BalanceDifference,
                $"The bar's message does not match the last paid spin, which won {serverLedger.RoundWinOn(row.id)} with its features");
        LeakCheck.AtMachine();
        long before = serverLedger.LastStep;
        Reach("a spin", () => serverLedger.LastStep > before, orElse: () =>
        {
            if (GameState.IsInLobby)
                PressTile(); // the session had ended on the bad network, and the first spin has led back to the lobby
            else if (GameState.Machine?.IsEnoughCoinToBet() == true)
                finger.Press("Spin");
            else
                finger.Hold("Minus");
        });
    }

    private void RunOutOfCoins()
    {
        playLog.Do("run out of coins");
        if (Reach("the offer of coins", UIManager.Instance.IsPopupShown, orElse: () => finger.Press("GetCoins")))
            Reopen(ManyBets * bet);
    }

    /// <summary>
    /// Presses buttons of popups, or calls <paramref name="orElse"/> if there are none, until the goal is reached. Reports a defect if that takes too
    /// long. Returns false if the run has found any defect.
    /// </summary>
    /// <param name="stopsRuns">Whether the player first stops automatic spins.</param>
    private bool Reach(string goal, Func<bool> isThere, Action? orElse = null, bool stopsRuns = true)
    {
        long booked = serverLedger.LastUnpaidStep;
        double since = playLog.Seconds;
        while (IsClean && !isThere())
        {
            bool closesPopups = playLog.Seconds > since + SecondsToLookAround;
            if (!(stopsRuns && finger.Press("StopAuto", "StopEndless")) && !(closesPopups && finger.Close()) && !finger.PressInPopup())
                orElse?.Invoke();
            Headless.Advance(SecondsBetweenPresses);
            if (serverLedger.LastUnpaidStep is var step && step > booked)
            {
                booked = step;
                since = playLog.Seconds;
            }
            float timeout = GameState.Machine == null ? ReturnToLobbyTimeout : NoProgressTimeout;
            if (playLog.Seconds > since + timeout)
                playLog.Report(Defect.Stuck, $"Timed out after {timeout} s, waiting for {goal}");
        }
        return IsClean;
    }
}
