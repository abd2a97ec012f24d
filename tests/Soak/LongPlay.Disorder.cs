namespace Soak;

// The random actions of an impatient player on a bad network.
public sealed partial class LongPlay
{
    private const int MaxActionsInPeriod = 60;
    private const long FewBets = 30, ManyBets = 20_000;

    /// <summary>Plays one period of random actions. During a feature, where most can go wrong, it lasts longer and injects more faults.</summary>
    /// <param name="watchesAutoPlay">Whether the machine plays automatically, while the player opens windows such as the shop.</param>
    private void Disorder(bool watchesAutoPlay)
    {
        networkFaults.PathParts = ["/", "/game/", "spin", "bonus"];
        bool isCalm = StaysCalm || CurrentFaultRate == FaultRate.Low;
        bool hasTrouble = random.Next(2) == 0;
        for (int left = random.Next(MaxActionsInPeriod); left >= 0 && IsClean; left--)
        {
            game.Sandbox.Network.WaitUntilIdle();
            bool isInFeature = GameState.IsInFeature;
            if (!isCalm && (hasTrouble || isInFeature) && random.Next(isInFeature ? 7 : 14) == 0)
                CauseTrouble();
            else if (watchesAutoPlay)
                WatchAutoPlay();
            else
                Act();
            Headless.Advance(random.NextSingle() * random.Pick([0, 0.1f, 1, 1, 3]));
            if (isInFeature && random.Next(10) > 0)
                left++;
            playLog.Steps++;
        }
        networkFaults.Repair();
        playLog.Periods++;
    }

    private void Act() => random.DoOneOf(
        (GameState.IsInLobby ? 60 : 0, PressTile),
        (50, () => _ = finger.Press("Spin", "Stop", "GetCoins") || finger.PressInPopup()),
        (3, StartAutoSpin),
        (GameState.Machine?.IsAutoSpin == true ? 20 : 0, () => Headless.Advance(5)),
        (14, finger.PressAnything),
        (3, finger.PressTwice),
        (6, finger.TapAnywhere),
        (2, finger.DragAnywhere),
        (GameState.IsInFeature ? 8 : 3, coveringWindows.ReadOne),
        (2, networkFaults.ChangeDelay),
        (2, DrawFrame));

    private void WatchAutoPlay()
    {
        if (GameState.Machine is { IsSpinInfinity: true })
            random.DoOneOf((1, coveringWindows.ReadOne), (2, () => Headless.Advance(random.Next(8))));
        else if (GameState.IsMachineIdle)
            StartEndlessPlay();
        else
            Act();
    }

    private void CauseTrouble() => random.DoOneOf(
        (16, InjectFault),
        (10, networkFaults.Repair),
        (10, Leave),
        (2, Restart),
        (6, Accounts.EndSession),
        (3, () => LoseFocus(LetHoursPass)),
        (1, LetHoursPass),
        (CurrentFaultRate != FaultRate.High ? 0 : GameState.IsInFeature ? 12 : 2, () => Reopen(random.Next(3) == 0 ? FewBets * bet : null)));

    private void PressTile() => _ = finger.PressInPopup() || finger.PressOneOf([game.TileOf(row.id)]);

    private void StartAutoSpin() => StartAutoSpin(static _ => true);

    private void StartEndlessPlay() => StartAutoSpin(static item => item.Type != EAutoSpinType.Normal);

    private void StartAutoSpin(Predicate<AutoSpinItemUI> isWanted)
    {
        finger.Hold("Spin");
        Headless.Advance(0.6f);
        finger.PressOneOf(GameState.Touchable().Where(node => node.Find<AutoSpinItemUI>() is { } item && isWanted(item)));
    }

    private void Leave()
    {
        bool isInFeature = GameState.IsInFeature;
        if (finger.Press("Back"))
            playLog.Do(isInFeature ? "leave in a feature" : "leave");
    }

    /// <summary>Lets five hours pass. If this happens often enough, the access token expires, which is valid for a day.</summary>
    private void LetHoursPass()
    {
        playLog.Do("let hours pass");
        game.Sandbox.Time.Advance(TimeSpan.FromHours(5));
    }
}
