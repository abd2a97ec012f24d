using Protocol.SlotGroup4;
using Slot.Kit;
using static Slot.Machines.Starwend.StarwendArt;
using static Slot.Machines.Starwend.StarwendPanel;
using static Slot.Machines.Starwend.StarwendSoundDefine.AudioClip;

namespace Slot.Machines.Starwend;

public sealed class Starwend_FreeSpinPopup : FreeSpinPopup
{
    public Starwend_FreeSpinPopup() : base(SoundsWith(FREE_SPIN_START))
    {
        CountUp = new();
        PressSeconds = SwingSeconds;
        Contents = Hatch.LayOut(Popups.FreeSpins, Button,
            Flying(Rockets.Left, new(-280, 110), scale: 0.48f, lean: -12),
            new Image(Popups.Badge) { Y = 50, Children = [AmountText = new(Digits.Count) { MaxWidth = 220 }] },
            Symbols.Animated("alien", new(280, 50)),
            new Label(Words, "The wild stays, and every cell pays") { Y = -170, MaxWidth = 760 });
    }
}

public sealed class Starwend_FreeSpinRewardPopup : ResultFreeSpinPopup
{
    public Starwend_FreeSpinRewardPopup() : base(SoundsWith(POPUP))
    {
        CountUp = new();
        PressSeconds = SwingSeconds;
        Contents = Hatch.LayOut(Popups.TotalWin, Button,
            new Image(Popups.Field) { Y = 120, Children = [AmountText = Prize()] },
            Symbols.Animated("dog", new(-280, -100)),
            Symbols.Animated("alien", new(280, -100), startTime: 0.3f),
            FreeSpinText = new(Digits.Spins) { Y = -56 },
            new Label(Words, "FREE SPINS") { Y = -140 });
    }
}

public sealed class Starwend_MiniGamePopup : ConfirmPopup
{
    public Starwend_MiniGamePopup() : base("START", SoundsWith(POPUP))
    {
        PressSeconds = SwingSeconds;
        Contents = Hatch.LayOut(Popups.BonusGame, Button,
            new Image(Popups.BonusArt) { Y = 50 },
            new Label(Words, "Cells stay, and the alien collects them all") { Y = -170, MaxWidth = 760 });
    }
}

public sealed class Starwend_MiniGameRewardPopup : RespinRewardPopup
{
    public Starwend_MiniGameRewardPopup() : base(SoundsWith(POPUP))
    {
        Contents = Hatch.LayOut(Popups.BonusWin, Button,
            Symbols.Animated("dog", new(-280, 90)),
            Symbols.Animated("robot", new(280, 90), startTime: 0.3f),
            InPorthole(Symbols.Animated("alien", default)),
            new Image(Popups.Field) { Y = -150, Children = [AmountText = Prize()] });
        PostPopAction.Listen(this, () => SoundManager.Instance.StopBGM());
    }
}

public abstract class Starwend_JackpotPopup : JackpotPopup
{
    protected Starwend_JackpotPopup(string tier, string sound = JACKPOT_PANEL) : base(SoundsWith(sound))
    {
        Tier = tier;
        PressSeconds = SwingSeconds;
        Contents = Hatch.LayOut(Popups.Jackpot(TierNamed(tier)), Button,
            Flying(Rockets.Left, new(-280, 112), scale: 0.46f, lean: 12),
            Flying(Rockets.Right, new(280, 112), scale: 0.46f, lean: -12),
            InPorthole(Symbols.Animated(tier.ToLowerInvariant(), default), new Image(Jackpots.Icon(TierNamed(tier))) { Y = ScatterLabel.Height }),
            new Image(Popups.Field) { Y = -150, Children = [AmountText = Prize()] });
    }
}

public sealed class Starwend_JackpotMiniPopup() : Starwend_JackpotPopup(FeatureConstants.FEATURE_SCATTER_SYMBOL_TRIGGER_TYPE_MINI);

public sealed class Starwend_JackpotMinorPopup()
    : Starwend_JackpotPopup(FeatureConstants.FEATURE_SCATTER_SYMBOL_TRIGGER_TYPE_MINOR, MainSoundDefine.AudioClip.MINOR_JACKPOT);

public sealed class Starwend_JackpotMajorPopup()
    : Starwend_JackpotPopup(FeatureConstants.FEATURE_SCATTER_SYMBOL_TRIGGER_TYPE_MAJOR, MainSoundDefine.AudioClip.MAJOR_JACKPOT);

public sealed class Starwend_JackpotMegaPopup()
    : Starwend_JackpotPopup(FeatureConstants.FEATURE_SCATTER_SYMBOL_TRIGGER_TYPE_MEGA, MainSoundDefine.AudioClip.GRAND_JACKPOT);

/// <summary>The panel, text style and sounds that the popups of Starwend share.</summary>
internal static class StarwendPanel
{
    public const float SwingSeconds = 0.25f;

    public static readonly TextStyle Words = TextStyle.Outlined(42, line: Space);
    public static readonly PanelArt Hatch = new(Popups.Panel, Popups.TitleBoard);

    public static PopupSounds SoundsWith(string open) => new(open, Tap: CLICK_BTN) { Swung = MainSoundDefine.AudioClip.BTN_MAIN };

    public static TextSprite Prize() => new(Digits.Prize) { MaxWidth = 700 };

    public static Image InPorthole(params Node[] shown) => new(Popups.Badge) { Y = 90, Children = [new Node { Scale = 1.3f, Children = [.. shown] }] };

    public static Performer Flying(string rocket, Vector2 place, float scale, float lean) =>
        new(rocket, idleClip: "Fly") { Position = place, Scale = scale, Rotation = lean };
}
