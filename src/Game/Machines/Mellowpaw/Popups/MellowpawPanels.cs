using Slot.Kit;
using static Slot.Machines.Mellowpaw.MellowpawArt;
using static Slot.Machines.Mellowpaw.MellowpawPanel;
using static Slot.Machines.Mellowpaw.MellowpawSoundDefine.AudioClip;

namespace Slot.Machines.Mellowpaw;

public sealed class Mellowpaw_FreeSpinPopup : FreeSpinPopup
{
    public Mellowpaw_FreeSpinPopup() : base(SoundsWith(OPEN_TOTAL_REWARD))
    {
        CountUp = new();
        PressSeconds = SwingSeconds;
        WaitsForEntry = AutoPressesSilently = true;
        Contents = LayOut(Popups.FreeSpins, Button,
            Symbols.Animated("cushion", new(-280, 50)),
            new Image(Popups.Badge) { Y = 50, Children = [AmountText = new(Digits.Count) { MaxWidth = 220 }] },
            Symbols.Animated("yarn", new(280, 50), startTime: 0.3f),
            new Label(Words, "More yarn by lamplight") { Y = -170, MaxWidth = 760 });
    }
}

public sealed class Mellowpaw_FreeSpinRewardPopup : ResultFreeSpinPopup
{
    public Mellowpaw_FreeSpinRewardPopup() : base(SoundsWith(OPEN_TOTAL_REWARD))
    {
        CountUp = Counting;
        PressSeconds = SwingSeconds;
        WaitsForEntry = true;
        Contents = LayOut(Popups.TotalWin, Button,
            new Image(Popups.Field) { Y = 120, Children = [AmountText = Prize()] },
            Symbols.Animated("kitten", new(-280, -100)),
            Symbols.Animated("cushion", new(280, -100), startTime: 0.3f),
            FreeSpinText = new(Digits.Spins) { Y = -56 },
            new Label(Words, "FREE SPINS") { Y = -140 });
    }

    /// <summary>Whether the button never presses itself. True in fast play, so that the player does not miss the total.</summary>
    protected override bool DelaysAutoPress => MellowpawController.Instance.IsFastSpin;
}

public sealed class Mellowpaw_MiniGamePopup : ConfirmPopup
{
    public Mellowpaw_MiniGamePopup() : base("START", SoundsWith(OPEN_TOTAL_REWARD))
    {
        PressSeconds = SwingSeconds;
        AutoPressesSilently = true;
        Contents = LayOut(Popups.BonusGame, Button,
            new Image(Popups.BonusArt) { Y = 50 },
            new Label(Words, "Two baskets, and every star stays") { Y = -170, MaxWidth = 760 });
    }

    protected override Flow BeforeAutoPress()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_MAIN);
        return Flow.Done;
    }
}

public sealed class Mellowpaw_MiniGameRewardPopup : RespinRewardPopup
{
    public Mellowpaw_MiniGameRewardPopup() : base(SoundsWith(OPEN_TOTAL_REWARD))
    {
        CountUp = Counting;
        Contents = Showing(Patchwork, "kitten", Popups.BonusWin, Button, AmountText = Prize());
    }
}

public abstract class Mellowpaw_JackpotPopup : JackpotPopup
{
    protected Mellowpaw_JackpotPopup(Tier tier, string sound) : base(SoundsWith(sound))
    {
        Tier = $"{tier}".ToUpperInvariant();
        CountUp = Counting;
        PressSeconds = SwingSeconds;
        WaitsForEntry = AutoPressesSilently = true;
        var panel = tier == Mellowpaw.Tier.Mega ? PlainPatchwork : Patchwork;
        Contents = Showing(panel, $"{tier}".ToLowerInvariant(), Popups.Jackpot(tier), Button, AmountText = Prize(),
            new Image(Jackpots.Icon(tier)) { Y = PrizeBand.Height });
    }
}

public sealed class Mellowpaw_JackpotMiniPopup() : Mellowpaw_JackpotPopup(Mellowpaw.Tier.Mini, MINI_JACKPOT);

public sealed class Mellowpaw_JackpotMinorPopup() : Mellowpaw_JackpotPopup(Mellowpaw.Tier.Minor, MINOR_JACKPOT);

public sealed class Mellowpaw_JackpotMajorPopup() : Mellowpaw_JackpotPopup(Mellowpaw.Tier.Major, MAJOR_JACKPOT);

public sealed class Mellowpaw_JackpotMegaPopup() : Mellowpaw_JackpotPopup(Mellowpaw.Tier.Mega, GRAND_JACKPOT);

/// <summary>The sounds, text style, count-up and layouts that the machine's popups share.</summary>
internal static class MellowpawPanel
{
    public const float SwingSeconds = 0.25f;

    public static readonly TextStyle Words = TextStyle.Outlined(42, line: Outline);
    public static readonly CountUp Counting = new() { Delay = 0.8f, Seconds = 0.5f, From = 0.3f, Ease = Ease.Linear, Format = AmountFormat.Mixed(11) };

    public static readonly PanelArt Patchwork = new(Popups.Panel, Popups.TitleBoard);

    /// <summary>A panel without the cat, for the largest jackpot: there she cheers beside it.</summary>
    public static readonly PanelArt PlainPatchwork = Patchwork with { TitleBoard = PayTable.Title };

    public static PopupSounds SoundsWith(string open) => new(open, Tap: CLICK_BTN) { TimeUp = CLICK_BTN, Swung = MainSoundDefine.AudioClip.BTN_MAIN };

    public static TextSprite Prize() => new(Digits.Prize) { MaxWidth = 700 };

    /// <summary>Lays out a popup's panel, with a burst of light when the panel appears.</summary>
    public static Node[] LayOut(string title, Node button, params Node[] parts) => LayOut(Patchwork, title, button, parts);

    /// <summary>Lays out a panel that shows one symbol on a rosette, between two stars and above an amount.</summary>
    public static Node[] Showing(PanelArt panel, string symbol, string title, Node button, TextSprite amount, params Node[] onSymbol) =>
        LayOut(panel, title, button,
            Symbols.Animated("star", new(-280, 90)),
            Symbols.Animated("star", new(280, 90), startTime: 0.3f),
            new Image(Popups.Badge) { Y = 90, Children = [Symbols.Animated(symbol, default), .. onSymbol] },
            new Image(Popups.Field) { Y = -150, Children = [amount] });

    private static Node[] LayOut(PanelArt panel, string title, Node button, params Node[] parts)
    {
        var effect = Stardust.Burst(Stage.Current.RealTime, scale: 3);
        effect.PlaysWhenEnabled = true;
        return [.. panel.LayOut(title, button, parts), effect];
    }
}
