namespace Soak;

// The checks that need a game at rest.
public sealed partial class LongPlay
{
    /// <summary>Seconds without a step booked by the server. No celebration or way through the gate takes nearly as long.</summary>
    private const float Patience = 120;

    private const float SecondsToShowBalance = 15, SecondsBetweenAnswers = 0.5f;

    private void Rest()
    {
        if (!Reach("a rest", () => Sight.IsAtRest) || !CheckShownBalance())
            return;
        watch.ExpectsNotices &= mishaps.MayStillBeFelt;
        if (Sight.Machine is not { } machine)
            RestInLobby();
        else if (machine.GameModeConfigData.id != row.id)
            Leave();
        else if (!machine.Bet.Value.Bets.Exists(bet => bet.TotalBet <= books.Balance))
            GoBroke();
        else
            RestAtMachine(machine);
    }

    private void RestInLobby()
    {
        game.TileOf(row.id);
        census.InLobby();
        Reach("the machine", () => Sight.Machine != null, orElse: () =>
        {
            if (Sight.IsInLobby)
                PressTile();
        });
    }

    private void RestAtMachine(BaseGameModeController machine)
    {
        census.AtMachine();
        long before = books.LastRow;
        Reach("a spin", () => books.LastRow > before, orElse: () =>
        {
            if (machine.IsEnoughCoinToBet())
                finger.Press("Spin");
            else
                finger.Hold("Minus");
        });
    }

    private void GoBroke()
    {
        diary.Do("run out of coins");
        if (Reach("the offer of coins", UIManager.Instance.IsPopupShown, orElse: () => finger.Press("GetCoins")))
            Reopen(ManyCoins);
    }

    /// <summary>Answers popups and stops an automatic run, until the goal is there. False if it is not, or something else is wrong.</summary>
    private bool Reach(string goal, Func<bool> isThere, Action? orElse = null)
    {
        var (booked, since) = (books.LastRow, diary.Seconds);
        while (IsClean && !isThere())
        {
            if (!finger.Press("StopAuto", "StopEndless") && !finger.Answer())
                orElse?.Invoke();
            Headless.Pass(SecondsBetweenAnswers);
            if (books.LastRow > booked && Sight.Machine is { IsFeatureSpin.Value: true })
                (booked, since) = (books.LastRow, diary.Seconds);
            if (diary.Seconds > since + Patience)
                diary.Find(Fault.Stuck, $"The player has not come to {goal} within {Patience} s");
        }
        return IsClean;
    }

    private bool CheckShownBalance()
    {
        for (double end = diary.Seconds + SecondsToShowBalance; IsClean && !watch.IsBalanceShown(); Headless.Pass(SecondsBetweenAnswers))
            if (diary.Seconds > end)
                diary.Find(Fault.BalanceDifference, $"The bar does not come to the server's {books.Balance}");
        return IsClean;
    }
}
