using Slot.Lobby;
using Slot.Profile;
using Slot.Store;
using Slot.Treasure;

namespace Soak;

/// <summary>Opens the shop, the pay table, the settings or the profile at any moment, and checks that the game waits until it closes.</summary>
internal sealed class CoveringWindows(Fixture fixture)
{
    private const float SecondsToOpen = 3, SecondsBetweenLooks = 0.25f;

    /// <summary>For how long after a window has opened the game may still send the call of the player's previous press, in seconds.</summary>
    private const float SecondsForLateCall = 5;

    private const int MaxPressesToClose = 8;

    private static readonly float[] SecondsToRead = [0, 2, 12, 30];

    private readonly Playtest game = fixture.Game;
    private readonly PlayLog playLog = fixture.PlayLog;
    private readonly ServerLedger serverLedger = fixture.ServerLedger;
    private readonly Finger finger = fixture.Finger;
    private readonly Random random = fixture.Random;

    private static BaseUIView? Readable => UIManager.Instance.GetOpenedViews().LastOrDefault(IsReadable);

    /// <summary>If no window covers the game, opens the shop or another one, checks for up to 30 s that the game waits, and closes it.</summary>
    public void ReadOne()
    {
        if (Readable != null)
            return;
        PressOpener();
        for (float waited = 0; Readable == null && waited < SecondsToOpen; waited += SecondsBetweenLooks)
            game.Headless.Advance(SecondsBetweenLooks);
        if (Readable is not { } window)
            return;
        playLog.Do("read", window.Identifier);
        Read(window);
        Close(window);
    }

    private static bool IsReadable(BaseUIView view) => view is ShopUI or SettingsPopup or UserProfileUI or GameRulesPopup or SuperSpinRulesPopup;

    /// <summary>Whether the sound will start only when the window closes, too late for the event that it belongs to.</summary>
    private static bool IsDelayedUntilClosed(Voice voice) => voice is { IgnoresPause: false, Loops: false } && voice.Time == voice.StartTime;

    private static string AddressOf(SoundClip clip)
    {
        var groups = new[] { typeof(MainSoundDefine), GameState.Machine?.CachedSoundDefineClass }.OfType<Type>().SelectMany(it => it.GetNestedTypes());
        var addresses = groups.SelectMany(AddressesAttribute.ConstantsOf);
        return addresses.FirstOrDefault(address => Content.TryGet<SoundClip>(address, out var it) && it == clip) ?? "A sound";
    }

    /// <summary>Whether the view may open over the window: notices and the loading circle may, and so may views that cannot be seen.</summary>
    private static bool MayCover(BaseUIView view) => view is NotifPopup or NotifFlyText or LoadingCirclePopup or { Opacity: 0 };

    private void PressOpener()
    {
        if (random.Next(2) == 0 && finger.Press("Menu"))
        {
            game.Headless.Advance(SecondsBetweenLooks);
            finger.PressWithin<MenuBoard>();
        }
        else
            finger.PressOneOf(GameState.Touchable().Where(node => node.Find<TopBar>() != null && node.Name is not ("Back" or "Menu")));
    }

    private void Read(BaseUIView window)
    {
        float seconds = random.Pick(SecondsToRead);
        Voice[] earlier = [.. Stage.Current.Mixer.Voices];
        Look(window, MathF.Min(seconds, SecondsForLateCall), maxCalls: 1);
        Look(window, seconds - SecondsForLateCall, maxCalls: fixture.FrameCheck.ExpectsNotices ? 1 : 0);
        if (window.IsLive && Stage.Current.Mixer.Voices.Except(earlier).FirstOrDefault(IsDelayedUntilClosed) is { } late)
            playLog.Report(Defect.MissedByPlayer, $"{AddressOf(late.Clip)} is not heard until {window.Identifier} closes");
    }

    private void Look(BaseUIView window, float seconds, int maxCalls)
    {
        var opening = window.Opening;
        var earlier = UIManager.Instance.GetOpenedViews();
        long entry = serverLedger.LastEntry;
        for (float left = seconds; left > 0 && !opening.IsOver; left -= SecondsBetweenLooks)
        {
            game.Headless.Advance(SecondsBetweenLooks);
            foreach (var view in UIManager.Instance.GetOpenedViews().SkipWhile(view => view != window).Except(earlier).Where(view => !MayCover(view)))
                playLog.Report(Defect.MissedByPlayer, $"{view.Identifier} opened over {window.Identifier}");
        }
        if (!opening.IsOver && serverLedger.CallsSince(entry) is var calls && calls.Length > maxCalls)
            playLog.Report(Defect.MissedByPlayer, $"The game continued while {window.Identifier} was open: it requested {string.Join(", ", calls)}");
    }

    private void Close(BaseUIView window)
    {
        var opening = window.Opening;
        for (int press = 0; press < MaxPressesToClose && !opening.IsOver; press++)
        {
            finger.PressOneOf(GameState.Touchable().Where(node => node.IsExitButton() && node.Find<BaseUIView>() == window));
            game.Headless.Advance(SecondsBetweenLooks);
        }
    }
}
