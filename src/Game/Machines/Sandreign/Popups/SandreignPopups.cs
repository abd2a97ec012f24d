using Slot.Kit;
using static Slot.Machines.Sandreign.SandreignArt;
using static Slot.Machines.Sandreign.SandreignPanel;
using static Slot.Machines.Sandreign.SandreignSoundDefine.AudioClip;

namespace Slot.Machines.Sandreign;

/// <summary>Asks the player to confirm the purchase of the bonus game. It is never confirmed automatically.</summary>
public sealed class GUIConfirmTriggerMiniGamePopUp : AmountPopup
{
    private bool isConfirmed;

    public GUIConfirmTriggerMiniGamePopUp() : base("BUY", PanelSounds)
    {
        EntryMode = ExitMode = EntryMode.ZOOM;
        AnimationTime = ZoomSeconds;
        CountUp = new() { Format = AmountFormat.Short(1) };
        Contents = Stone.LayOut(Popups.BuyTomb, Button,
            new Image(Popups.Keys) { Y = 100 },
            new Label(Words, "Play its bonus game now for") { Y = -50, MaxWidth = 720 },
            Field(AmountText = Prize(), y: -150),
            CloseButton = new(Look.Stop, Skin.Sign.Close, 96, new Button(CloseUI)) { Position = new(500, 330) });
    }

    public RoundButton CloseButton { get; }

    /// <summary>Shows the price, and returns whether the player has confirmed it. Must be called right after the popup has been opened.</summary>
    public async Flow<bool> Ask(LargeNumber price)
    {
        isConfirmed = false;
        AssignData(price, isInfinite: false);
        await Closed;
        return isConfirmed;
    }

    protected override Flow OnConfirmed()
    {
        isConfirmed = true;
        return Flow.Done;
    }

    private void CloseUI()
    {
        UiSound.Play(BUTTON);
        Get<PopupController>().Pop(this, playAudio: false);
    }
}

public sealed class GUIStartMiniGamePopUp : ConfirmPopup
{
    public GUIStartMiniGamePopUp() : base("START", PanelSounds)
    {
        EntryMode = ExitMode = EntryMode.ZOOM;
        AnimationTime = ZoomSeconds;
        Contents = Stone.LayOut(Popups.TombOpens, Button,
            new Image(Popups.Keys) { Y = 90 },
            new Label(Words, "Coins and urns stay in their niches") { Y = -100, MaxWidth = 720 },
            new Label(Words, "Fill them all to win the GRAND") { Y = -166, MaxWidth = 720 });
    }

    /// <summary>Ends when the button has been pressed and the popup starts to close. Must be called right after the popup has been opened.</summary>
    public async Flow Announce()
    {
        CloseWhenConfirmed();
        await Leaving;
    }
}

public sealed class GUISandreignMiniResultPopUp : AmountPopup
{
    public GUISandreignMiniResultPopUp() : base("COLLECT", PanelSounds)
    {
        EntryMode = ExitMode = EntryMode.ZOOM;
        AnimationTime = ZoomSeconds;
        PausesGame = false;
        EndsLevel = true;
        Contents = Stone.LayOut(Popups.TotalWin, Button,
            new Node { Y = 96, Children = [SandreignEffects.Rays(size: 420)] },
            Symbols.Animated("falcon", new(-250, 84)),
            Symbols.Animated("cobra", new(250, 84), startTime: 0.3f),
            Symbols.Animated("queen", new(0, 96)),
            Field(AmountText = Prize(), y: -120));
    }
}

/// <summary>Shows a win of the grand jackpot: a winged scarab unfolds, and the amount counts up below it.</summary>
public sealed class GUIWinGrandPoolPopUp : AmountPopup
{
    private const float ButtonSeconds = 0.3f, SecondsToUnfold = 0.9f, CountSeconds = 2.5f, FoldSeconds = 0.75f;

    private readonly Skeleton scarab = new(Popups.Grand) { Y = 80, Scale = 4 / 3f };

    public GUIWinGrandPoolPopUp() : base("COLLECT", PanelSounds)
    {
        EntryMode = ExitMode = EntryMode.ZOOM;
        AnimationTime = 0.2f;
        PausesGame = false;
        EndsLevel = true;
        CountUp = new() { Delay = SecondsToUnfold, Seconds = CountSeconds, Ease = Ease.Linear, Punch = 0.15f };
        scarab.Clock = Stage.RealTime;
        Button.Y = -330;
        Contents =
        [
            new Node { Y = 120, Children = [SandreignEffects.Rays(size: 1000)] },
            scarab,
            Sparkles.Glints(new(1200, 700), rate: 24),
            AmountText = new TextSprite(Digits.Multiplier) { Y = -120, FontSize = 80, MaxWidth = 640 },
            Button,
        ];
        PrePushAction.Listen(this, () => Run(ShowAnimWinPrize()));
    }

    protected override Flow OnConfirmed() =>
        Flow.All(scarab.Play("3-end"), Button.ScaleTo(0, RealSeconds(ButtonSeconds), Ease.InBack), AmountText.FadeTo(0, RealSeconds(FoldSeconds)));

    private async Flow ShowAnimWinPrize()
    {
        Button.Scale = 0;
        AmountText.Opacity = 0;
        UiSound.Play(GRAND_POOL);
        scarab.Reset();
        scarab.SetAnimation(0, "1-start", loop: false);
        await RealSeconds(SecondsToUnfold);
        scarab.Loop("2-loop");
        AmountText.Opacity = 1;
        await Button.ScaleTo(1, RealSeconds(ButtonSeconds).After(CountSeconds), Ease.OutBack);
    }
}

/// <summary>The panel, text style and sounds that the popups of Sandreign share.</summary>
internal static class SandreignPanel
{
    public const float ZoomSeconds = 0.3f;

    public static readonly PopupSounds PanelSounds = new(POPUP, BUTTON);
    public static readonly TextStyle Words = TextStyle.Outlined(42, line: Lapis);
    public static readonly PanelArt Stone = new(Popups.Panel, Popups.TitleBoard);

    public static TextSprite Prize() => new(Digits.Multiplier) { FontSize = 84, MaxWidth = 680 };

    public static Image Field(TextSprite amount, float y) => new(Popups.Field) { Y = y, Children = [amount] };
}
