namespace Soak;

// What an impatient player on a bad line does.
public sealed partial class LongPlay
{
    private const int MostActionsInSpell = 60, SpellsPerWeather = 30;
    private const long FewCoins = 300_000, ManyCoins = 200_000_000;

    private int spells;

    /// <summary>What grows slowly shows only in a long visit, or in many visits without an end of the program.</summary>
    private enum Weather { Stormy, Rough, Calm }

    private Weather Today => (Weather)(spells / SpellsPerWeather % 3);

    /// <summary>Features are rare, and most can go wrong in them: there a spell goes on, and trouble is near.</summary>
    private void Disorder()
    {
        bool isTroubled = random.Next(2) == 0;
        for (int left = random.Next(MostActionsInSpell); left >= 0 && IsClean; left--)
        {
            game.Sandbox.Line.AwaitQuiet();
            bool isInFeature = Sight.IsInFeature;
            if (Today != Weather.Calm && (isTroubled || isInFeature) && random.Next(isInFeature ? 7 : 14) == 0)
                Trouble();
            else
                Act();
            Headless.Pass(random.NextSingle() * random.Pick([0, 0.1f, 1, 1, 3]));
            if (isInFeature && random.Next(10) > 0)
                left++;
        }
        mishaps.Mend();
        spells++;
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
        (10, Leave),
        (2, Restart),
        (1, LetHoursPass),
        (Today != Weather.Stormy ? 0 : Sight.IsInFeature ? 12 : 2, () => Reopen(random.Next(3) == 0 ? (LargeNumber?)FewCoins : null)));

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
