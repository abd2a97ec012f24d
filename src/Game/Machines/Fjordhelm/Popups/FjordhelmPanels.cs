using Slot.Kit;
using static Slot.Machines.Fjordhelm.FjordhelmArt;
using static Slot.Machines.Fjordhelm.FjordhelmPanel;
using static Slot.Machines.Fjordhelm.FjordhelmSoundDefine.AudioClip;

namespace Slot.Machines.Fjordhelm;

public sealed class Fjordhelm_FreeSpin_StartPopup : FreeSpinPopup
{
    private readonly TextSprite repeatWinText = new(Digits.Amount) { FontSize = 64, MaxWidth = 300, X = 190 };

    public Fjordhelm_FreeSpin_StartPopup() : base(new(FREE_SPINS, ConfirmSound))
    {
        AutoCloseSeconds = TimeConstants.TIME_AUTO_BUTTON;
        PressSeconds = SwingSeconds;
        CountUp = new() { Delay = 0.5f, Seconds = 0.5f, Ease = Ease.Linear, Punch = 0.2f };
        Contents = Gable.LayOut(Panels.FreeSpins, Button,
            Symbols.Animated("wild-fire", new(-250, 130)),
            Symbols.Animated("wild", new(250, 130), startTime: 0.3f),
            AmountText = new TextSprite(Digits.Big) { Y = 130, MaxWidth = 260 },
            new Image(Panels.Field) { Y = -66, Children = [new Image(Panels.RepeatWin) { X = -160, Scale = 0.55f }, repeatWinText] },
            new Label(Words.At(38), "Every wild pays it again") { Y = -186 });
    }

    public void SetContent(int freeSpins, LargeNumber repeatWin, bool isSpinInfinity)
    {
        repeatWinText.Text = new RepeatWinValue(repeatWin).Text;
        AssignData(freeSpins, isSpinInfinity);
    }
}

public sealed class Fjordhelm_FreeSpin_ResultPopup : ResultFreeSpinPopup
{
    private const float MusicLevel = 0.3f;

    public Fjordhelm_FreeSpin_ResultPopup() : base(new(MainSoundDefine.AudioClip.SHOW_POPUP, ConfirmSound))
    {
        AutoCloseSeconds = TimeConstants.TIME_AUTO_BUTTON;
        PressSeconds = SwingSeconds;
        CountUp = new();
        Contents = Gable.LayOut(Panels.TotalWin, Button,
            new Image(Panels.Field) { Y = 120, Children = [AmountText = Prize()] },
            Symbols.Animated("chieftain", new(-270, -90)),
            Symbols.Animated("maiden", new(270, -90), startTime: 0.3f),
            FreeSpinText = new TextSprite(Digits.Big) { Y = -50, FontSize = 110 },
            new Label(Words, "FREE SPINS") { Y = -150 });
        PrePushAction.Listen(this, () => Run(PlayTotalSound()));
    }

    /// <summary>False in endless auto-spin, so that no ad is shown even if the player presses the button before its countdown has ended.</summary>
    protected override bool EndsLevel => !AutoPress.IsPlayEndless();

    /// <summary>Lowers the music and plays the sound of the total, until the popup closes.</summary>
    private async Flow PlayTotalSound()
    {
        SoundManager.Instance.SetBGMMixerVolume(MusicLevel);
        using (new Scope(() => SoundManager.I?.SetBGMMixerVolume(1)))
        using (UiSound.Hold(RAID_TOTAL))
            await Closed;
    }
}

public sealed class Fjordhelm_BonusGame_StartPopup : ConfirmPopup
{
    public Fjordhelm_BonusGame_StartPopup() : base("START", new(Tap: ConfirmSound))
    {
        AutoCloseSeconds = TimeConstants.TIME_AUTO_BUTTON;
        PressSeconds = SwingSeconds;
        Contents = Gable.LayOut(Panels.DragonEggs, Button,
            new Image(Panels.Nest) { Y = 70 },
            new Label(Words.At(42), "Hatch 3 of a kind to win their jackpot") { Y = -150, MaxWidth = 740 });
    }
}

/// <summary>The layout, text style and sound that Fjordhelm's popups share.</summary>
internal static class FjordhelmPanel
{
    public const string ConfirmSound = MainSoundDefine.AudioClip.CLICK_BTN;

    /// <summary>How long a pressed button bounces before its popup closes, in seconds.</summary>
    public const float SwingSeconds = 0.5f;

    public static readonly TextStyle Words = TextStyle.Outlined(48, line: Ink);
    public static readonly PanelArt Gable = new(Panels.Panel, Panels.TitleBoard);

    public static TextSprite Prize() => new(Digits.Big) { FontSize = 84, MaxWidth = 680 };
}
