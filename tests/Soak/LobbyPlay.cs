using Protocol.DailyQuests;
using Slot.Kit;
using Slot.Lobby;
using Slot.Store;

namespace Soak;

/// <summary>
/// A newcomer presses whatever the lobby offers, while days pass, answers are lost and the program is closed. It knows no feature by name.
/// After each spell the line is sound, and the player must find the way back to a lobby that shows the server's balance.
/// </summary>
public sealed class LobbyPlay(int seed) : SoakRun(Name, seed)
{
    public const string Name = "lobby";

    private const int MostStepsInSpell = 60, SpellsPerStorm = 12, StepsBetweenProgress = 500;

    /// <summary>Seconds for the way back. It may lead through an advertisement and a whole small game, by a finger that presses at random.</summary>
    private const float Patience = 400;

    private int steps, spells;

    /// <summary>Is called after each start of the program: the place to break the game on purpose.</summary>
    public Action<Stage>? Started { get; init; }

    private protected override string Figures => $"""
        steps                {steps}
        booked               {serverLedger.Causes}
        """;

    /// <summary>Slow leaks show only in long visits, so the program is closed only in every other stretch.</summary>
    private bool IsStormy => spells / SpellsPerStorm % 2 == 0;

    private protected override void Play(int length)
    {
        game.Sandbox.PlayerKind = PlayerKind.Newcomer;
        networkFaults.PathParts = ["/", "/", "claim", "/profile/", "/games/", "get-list"];
        Start();
        for (; steps < length && IsClean; spells++)
        {
            Disorder(until: Math.Min(length, steps + 1 + random.Next(MostStepsInSpell)));
            Rest();
        }
    }

    private static bool IsWayOut(Node node) => node.Name is "Back" or "Close" or "Exit" || node.Find<PopupWindow>()?.CloseButton == node;

    private void Start()
    {
        game.Sandbox.Options = game.Sandbox.Options with { Chance = chance };
        Watch(new(playLog, serverLedger, game.Sandbox.Line, entered: null) { HasEntryRewards = true });
        game.ReachLobby();
        Started?.Invoke(Headless.Stage);
    }

    private void Disorder(int until)
    {
        bool isTroubled = random.Next(2) == 0;
        while (steps < until && IsClean)
        {
            game.Sandbox.Line.AwaitQuiet();
            if (isTroubled && random.Next(8) == 0)
                Trouble();
            else
                Act();
            Headless.Pass(random.NextSingle() * random.Pick([0, 0.1f, 1, 2, 4]));
            if (++steps % StepsBetweenProgress == 0)
                Progress?.Invoke($"{steps} steps, {Environment.WorkingSet >> 20} MB");
        }
        networkFaults.Mend();
    }

    private void Act()
    {
        if (UIManager.Instance.IsSpecificViewShown(TrailerView.Id, out _) && random.Next(2) == 0)
            WatchAd();
        else
            UseLobby();
    }

    /// <summary>A finger that never rests would break off every ad, and earn nothing.</summary>
    private void WatchAd()
    {
        playLog.Do("watch an ad");
        game.WatchAd();
    }

    private void UseLobby() => random.DoOneOf(
        (70, () => _ = PressOffer() || finger.Answer() || PressFeature() || PressWayOut()),
        (6, () => PressWayOut()),
        (6, finger.PressAnything),
        (5, finger.PressTwice),
        (3, finger.TapAnywhere),
        (3, finger.DragAnywhere),
        (2, networkFaults.ChangeDelay),
        (3, LetTimePass),
        (2, Look));

    private void Trouble() => random.DoOneOf(
        (16, BreakSomething),
        (10, networkFaults.Mend),
        (2, Restart),
        (IsStormy ? 8 : 0, Reopen));

    /// <summary>A button of a window or a small game that would take the press.</summary>
    private bool PressOffer() => finger.PressOneOf(GameState.Touchable().Where(node =>
        node is not Veil && node.GetComponent<Button>() is { Interactable: true } && node.Find<BaseUIView>() is not (MainMenu or GameplayMenu)));

    /// <summary>Anything of the lobby but the list of machines.</summary>
    private bool PressFeature() =>
        finger.PressOneOf(GameState.Touchable().Where(node => node.Find<MainMenu>() != null && node.Find<MainMenu_GameModeScroller>() == null));

    private bool PressWayOut() => finger.PressOneOf(GameState.Touchable().Where(IsWayOut));

    /// <summary>What an open window offers may run out meanwhile, and the server is right to refuse it.</summary>
    private void LetTimePass()
    {
        var time = TimeSpan.FromHours(random.Pick([0.3, 4, 24, 24]));
        playLog.Do(time.Days > 0 ? "let a day pass" : "let hours pass");
        frameCheck.ExpectsNotices |= !GameState.IsAtRest;
        game.Sandbox.Time.Advance(time);
    }

    /// <summary>Between two visits the player has been busy, so that there are quests, achievements and treasures to collect.</summary>
    private void Reopen()
    {
        playLog.Do("close the program");
        string player = UserService.UserData.Id;
        CloseProgram();
        Start();
        if (UserService.UserData.Id == player)
            PlayElsewhere();
    }

    private void PlayElsewhere()
    {
        new RewardStaging(game.Sandbox).Do(random.Pick([TypeQuest.SPIN, TypeQuest.BIGWIN, TypeQuest.USEBONUS]), times: 20);
        game.Sandbox.PlaceOnTrail(megaChests: 5, wheels: 3);
        UserService.UserData.MayBeOutOfDate = true;
    }

    private void Rest()
    {
        // A popup that was on its way may still open over a lobby that seemed to be at rest.
        for (double end = playLog.Seconds + Patience; IsClean && !IsSettled();)
        {
            if (playLog.Seconds > end)
                playLog.Find(Fault.Stuck, $"The player has not come to a rest in the lobby within {Patience} s");
            _ = random.Next(3) > 0 && PressWayOut() || PressOffer() || finger.Answer() || PressWayOut();
            Headless.Pass(SecondsBetweenAnswers);
        }
        if (!IsClean || !CheckShownBalance())
            return;
        frameCheck.ExpectsNotices &= networkFaults.MayStillBeFelt;
        DropCachedViews();
        leakCheck.InLobby();
    }

    /// <summary>A view that is kept for its next use rightly keeps its content. Without them, whatever still holds content is a leak.</summary>
    private void DropCachedViews()
    {
        foreach (string view in playLog.Seen.Keys.Except(Define.PRELOAD_UI_NAMES))
            UIManager.Instance.DestroyCachedViews(view);
        Headless.Pass(SecondsBetweenAnswers);
    }

    private bool IsSettled()
    {
        for (int look = 0; look < 6 && GameState.IsInLobby && GameState.IsAtRest; look++)
            Headless.Pass(SecondsBetweenAnswers);
        return GameState.IsInLobby && GameState.IsAtRest;
    }
}
