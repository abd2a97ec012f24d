namespace Soak;

// What an impatient player on a bad line does.
public sealed partial class LongPlay
{
    private const int MostActionsInSpell = 60, SpellsPerTrouble = 3;
    private const long FewCoins = 300_000, ManyCoins = 200_000_000;

    private void Disorder()
    {
        bool isTroubled = random.Next(SpellsPerTrouble) == 0;
        for (int left = random.Next(MostActionsInSpell); left >= 0 && IsClean; left--)
        {
            game.Sandbox.Line.AwaitQuiet();
            if (isTroubled && random.Next(Sight.IsInFeature ? 5 : 12) == 0)
                Trouble();
            else
                Act();
            Headless.Pass(random.NextSingle() * random.Pick([0, 0.1f, 1, 1, 3]));
        }
        mishaps.Mend();
    }

    private void Act() => random.DoOneOf(
        (Sight.IsInLobby ? 60 : 0, PressTile),
        (50, () => _ = finger.Press("Spin", "Stop", "GetCoins") || finger.Answer()),
        (3, StartAutoSpin),
        (Sight.Machine?.IsAutoSpin == true ? 20 : 0, () => Headless.Pass(5)),
        (14, finger.PressAnything),
        (3, finger.PressTwice),
        (6, finger.TapAnywhere),
        (2, finger.DragAnywhere),
        (2, OpenFromMenu),
        (2, mishaps.ChangeDelay),
        (2, Look));

    /// <summary>Drawing has its own ways to fail, and its own caches.</summary>
    private void Look() => Headless.TakePicture().Dispose();

    private void Trouble() => random.DoOneOf(
        (16, BreakSomething),
        (10, mishaps.Mend),
        (8, Leave),
        (2, Restart),
        (1, LetHoursPass),
        (Sight.IsInFeature ? 3 : 1, () => Reopen(random.Next(3) == 0 ? (LargeNumber?)FewCoins : null)));

    private void PressTile() => _ = finger.Answer() || finger.PressOneOf([game.TileOf(row.id)]);

    private void StartAutoSpin()
    {
        finger.Hold("Spin");
        Headless.Pass(0.6f);
        finger.PressWithin<AutoSpinItemUI>();
    }

    private void OpenFromMenu()
    {
        finger.Press("Menu");
        Headless.Pass(0.2f);
        finger.PressWithin<MenuBoard>();
    }

    private void BreakSomething()
    {
        watch.ExpectsNotices = true;
        mishaps.BreakSomething();
    }

    private void Leave()
    {
        bool isInFeature = Sight.IsInFeature;
        if (finger.Press("Back"))
            diary.Do(isInFeature ? "leave in a feature" : "leave");
    }

    private void Restart()
    {
        diary.Do("restart");
        MainManager.Instance.RestartGame("Long play", isLogout: false);
    }

    /// <summary>The access token expires.</summary>
    private void LetHoursPass()
    {
        diary.Do("let hours pass");
        game.Sandbox.Time.Advance(TimeSpan.FromHours(5));
    }
}
