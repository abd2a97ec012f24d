using Slot.Kit;
using static Slot.Kit.ScreenPlace;
using static Slot.Machines.Sugarvale.SugarvaleArt;
using static Slot.Machines.Sugarvale.SugarvalePanel;
using static Slot.Machines.Sugarvale.SugarvaleSoundDefine.AudioClip;

namespace Slot.Machines.Sugarvale;

public sealed class Sugarvale_FreeSpinPopup : FreeSpinPopup
{
    public Sugarvale_FreeSpinPopup() : base(PanelSounds)
    {
        CountUp = Counting;
        WaitsForCount = true;
        Contents = LayOut(Popups.FreeSpins, Button,
            Symbols.Animated("whisk", At(640, 650)),
            AmountText = new(Digits.Count) { Position = At(960, 650), MaxWidth = 380 },
            Symbols.Animated("whisk", At(1280, 650), startTime: 0.3f));
    }
}

/// <summary>Announces more free spins that were won during free spins. It closes automatically.</summary>
public sealed class Sugarvale_MoreFreeSpinPopup : Popup
{
    private const float DurationClose = 3, CountDelay = 0.5f;

    private readonly TextSprite text = new(Digits.Count) { Position = At(960, 650), MaxWidth = 500 };

    public Sugarvale_MoreFreeSpinPopup()
    {
        HasVeil = true;
        Contents = LayOut(Popups.MoreSpins, button: null, text);
    }

    public override void Initialize(PopupController controller) => PrePushAction.Listen(this, () =>
    {
        PauseUntilClosed();
        UiSound.Play(OPEN_POPUP);
    });

    /// <summary>Shows the number of new spins, and then closes the popup. Must be called right after the popup has been opened.</summary>
    public void SetFreeSpinText(int freeSpin) => RunAndPop(ShowCount(freeSpin));

    private async Flow ShowCount(int freeSpin)
    {
        text.Text = "";
        await RealSeconds(CountDelay);
        await RealSeconds(CountDelay).Animate(0, freeSpin, count => text.Text = $"+{(int)count}", Ease.Linear);
        await RealSeconds(DurationClose);
    }
}

public sealed class Sugarvale_ResultFreeSpinPopup : ResultFreeSpinPopup
{
    public Sugarvale_ResultFreeSpinPopup() : base(PanelSounds) => Contents = ShowTotal(Button, AmountText = Prize());
}

/// <summary>Shows the total win of the respins, including the jackpot.</summary>
public sealed class Sugarvale_BonusGameWinPopup : AmountPopup
{
    public Sugarvale_BonusGameWinPopup() : base("BACK", PanelSounds)
    {
        EndsLevel = true;
        Contents = ShowTotal(Button, AmountText = Prize());
    }
}

/// <summary>Shows the average of the bets at which the cherries were collected. The picked jackpot pays at this average.</summary>
public sealed class InfoPopup : AmountPopup
{
    public InfoPopup() : base("CLOSE", PanelSounds) => Contents = LayOut(Popups.AverageBet, Button,
        new Image(Popups.Field) { Position = At(960, 620), Children = [AmountText = Prize()] },
        new Label(Words, "The mean of the bets at which you collected the cherries.\nThe jackpot that you pick is played at it.\n"
            + "Your cherries wait while jars are closed.")
        {
            Position = At(960, 760), MaxWidth = 840,
        });
}

/// <summary>Shows a won jackpot of any tier.</summary>
public sealed class ShowJackpotPopup : JackpotPopup
{
    private static readonly string[] SoundsByTier = [MINI, MINOR, MAJOR, GRAND, SUPER];

    private readonly Image frame = new() { Position = At(960, 560) };
    private readonly JackpotIcon icon = new() { Position = At(960, 530) };

    public ShowJackpotPopup() : base(PanelSounds)
    {
        Button.Position = At(960, 900);
        Contents =
        [
            frame, icon, new Image(Popups.Jackpot) { Position = At(960, 328) }, Sweets.Rain(),
            new Image(Popups.Field) { Position = At(960, 722), Children = [AmountText = Prize()] }, Button,
        ];
    }

    protected internal override void Dress(string tier)
    {
        var dressed = TierNamed(tier);
        frame.Sprite = Content.Get<Sprite>(Popups.Frame(dressed));
        icon.Show(dressed);
        UiSound.Play(SoundsByTier[(int)dressed]);
    }
}

/// <summary>The panel, text style and sounds that the popups of Sugarvale share.</summary>
internal static class SugarvalePanel
{
    public static readonly PopupSounds PanelSounds = new(OPEN_POPUP, CLICK_BUTTON, ANIM_NUMBER);
    public static readonly TextStyle Words = TextStyle.Outlined(34, line: new(0xFF500A3C));
    public static readonly CountUp Counting = new() { Delay = 0.5f, Seconds = 0.5f, Punch = 0.2f };

    public static TextSprite Prize() => new(Digits.Win) { MaxWidth = 700 };

    /// <summary>Lays out a panel with a total win, and animated sweets above the amount.</summary>
    public static Node[] ShowTotal(Node button, TextSprite amount) => LayOut(Popups.TotalWin, button,
        Symbols.Animated("macaron", At(740, 550)),
        Symbols.Animated("bear", At(960, 550), startTime: 0.2f),
        Symbols.Animated("toffee", At(1180, 550), startTime: 0.4f),
        new Image(Popups.Field) { Position = At(960, 725), Children = [amount] });

    public static Node[] LayOut(string title, Node? button, params Node[] parts)
    {
        button?.Position = At(960, 900);
        Node[] panel = [new Image(Popups.Panel) { Position = At(960, 620) }, new Image(title) { Position = At(960, 388) }, .. parts];
        return button == null ? panel : [.. panel, button];
    }
}
