using Protocol.DailyQuests;
using Slot.Kit;
using Slot.Lobby;
using Slot.Store;

namespace Soak;

/// <summary>
/// Plays the lobby as a player who presses whatever it offers, while days pass, responses are lost and the program is closed. It knows no feature
/// by name. After each period of play, the network works again, and the player must get back to a lobby that shows the server's balance.
/// </summary>
public sealed class LobbyPlay : SoakRun
{
    public const string Name = "lobby";

    private const int MaxStepsInPeriod = 60;

    public LobbyPlay(int seed) : this(new Fixture(seed)) { }

    internal LobbyPlay(Fixture fixture) : base(Name, fixture) { }

    /// <summary>Called after each start of the program. Tests use it to break the game on purpose.</summary>
    public Action<Stage>? Started { get; init; }

    private protected override string Figures => $"""
        steps                {playLog.Steps}
        booked               {serverLedger.Causes}
        """;

    /// <summary>Starts the game of a player who gets all popups, and the tutorial if they have never played.</summary>
    internal void Begin()
    {
        game.Sandbox.PlayerKind = daysPlayed == 0 ? PlayerKind.Newcomer : PlayerKind.Regular;
        Open();
    }

    /// <summary>Plays a period of random actions, at most up to this step, and then returns to a lobby at rest.</summary>
    internal void PlayPeriod(int until)
    {
        Disorder(until: Math.Min(until, playLog.Steps + 1 + random.Next(MaxStepsInPeriod)));
        RestInLobby();
    }

    private protected override void Play(int length)
    {
        for (Begin(); playLog.Steps < length && IsClean; ReportProgress(playLog.Steps, "steps"))
            PlayPeriod(until: length);
    }

    private void Open()
    {
        Start();
        Started?.Invoke(Headless.Stage);
    }

    private void Disorder(int until)
    {
        networkFaults.PathParts = ["/", "/", "claim", "/profile/", "/games/", "get-list"];
        bool hasTrouble = random.Next(2) == 0;
        for (; playLog.Steps < until && IsClean; playLog.Steps++)
        {
            game.Sandbox.Network.WaitUntilIdle();
            if (hasTrouble && random.Next(8) == 0)
                CauseTrouble();
            else
                Act();
            Headless.Advance(random.NextSingle() * random.Pick([0, 0.1f, 1, 2, 4]));
        }
        networkFaults.Repair();
        playLog.Periods++;
    }

    private void Act()
    {
        if (UIManager.Instance.IsSpecificViewShown(TrailerView.Id, out _) && random.Next(2) == 0)
            WatchAd();
        else
            UseLobby();
    }

    /// <summary>Watches an ad to its end. Random presses would close every ad early, and earn nothing.</summary>
    private void WatchAd()
    {
        playLog.Do("watch an ad");
        game.WatchAd();
    }

    private void UseLobby() => random.DoOneOf(
        (70, () => _ = PressOffer() || finger.PressInPopup() || PressFeature() || PressExitButton()),
        (6, () => PressExitButton()),
        (6, finger.PressAnything),
        (5, finger.PressTwice),
        (3, finger.TapAnywhere),
        (3, finger.DragAnywhere),
        (4, coveringWindows.ReadOne),
        (2, networkFaults.ChangeDelay),
        (3, LetTimePass),
        (2, DrawFrame));

    private void CauseTrouble() => random.DoOneOf(
        (16, InjectFault),
        (10, networkFaults.Repair),
        (2, Restart),
        (6, Accounts.EndSession),
        (3, () => LoseFocus(LetTimePass)),
        (CurrentFaultRate == FaultRate.High ? 8 : 0, Reopen));

    /// <summary>Presses a random button of the lobby outside the list of machines. Returns false if there is none.</summary>
    private bool PressFeature() =>
        finger.PressOneOf(GameState.Touchable().Where(node => node.Find<MainMenu>() != null && node.Find<MainMenu_GameModeScroller>() == null));

    /// <summary>Lets hours or a day pass. If a window is open, its offer may expire, so an error notice is no defect then.</summary>
    private void LetTimePass()
    {
        var time = TimeSpan.FromHours(random.Pick([0.3, 4, 24, 24]));
        playLog.Do(time.Days > 0 ? "let a day pass" : "let hours pass");
        FrameCheck.ExpectsNotices |= !GameState.IsAtRest;
        game.Sandbox.Time.Advance(time);
    }

    /// <summary>Closes the program and opens it again. The server then counts some more play, so that there are rewards to collect.</summary>
    private void Reopen()
    {
        playLog.Do("close the program");
        string player = UserService.UserData.Id;
        CloseProgram();
        Open();
        if (UserService.UserData.Id == player)
            PlayElsewhere();
    }

    private void PlayElsewhere()
    {
        new RewardStaging(game.Sandbox).Do(random.Pick([TypeQuest.SPIN, TypeQuest.BIGWIN, TypeQuest.USEBONUS]), times: 20);
        game.Sandbox.PlaceOnTrail(megaChests: 5, wheels: 3);
        UserService.UserData.MayBeOutOfDate = true;
    }
}
