using Libs.NExtensions.NTools.NHelpers;
using Slot.Kit;
using static Slot.Machines.Snowglade.SnowgladeArt;
using static Slot.Machines.Snowglade.SnowgladePanel;
using static Slot.Machines.Snowglade.SnowgladeSoundDefine.AudioClip;

namespace Slot.Machines.Snowglade;

public sealed class Snowglade_FreeSpinPopup : GiftFreeSpinPopup
{
    private readonly Gust flurry;

    public Snowglade_FreeSpinPopup() : base(PanelSounds)
    {
        AutoPressesSilently = true;
        EntryDirection = Direction.DOWN;
        ExitMode = EntryMode.NONE;
        var gift = new Image(Symbols.Face("gift")) { Size = new(120, 100), Fit = ImageFit.KeepAspect };
        GiftValueText = new(Digits.Gift) { MaxWidth = 200 };
        Contents = Logs.LayOut(Popups.FreeSpins, Button,
            Symbols.Animated("sleigh", new(-310, 70)),
            Symbols.Animated("reindeer", new(310, 70), startTime: 0.3f),
            AmountText = new(Digits.Count) { Y = 70, MaxWidth = 380 },
            new RowLayout(gap: 14) { Y = -130, Children = [Word("EACH"), gift, Word("WIN"), GiftValueText, Word("COINS")] });
        Add(flurry = Flurry(this));
    }

    protected override Flow OnConfirmed() => flurry.Blow();

    private static Label Word(string text) => new(TextStyle.Outlined(46, line: Timber), text);
}

public sealed class Snowglade_FreeSpinRewardPopup : GiftRewardPopup
{
    private readonly Gust flurry;

    public Snowglade_FreeSpinRewardPopup() : base(PanelSounds)
    {
        EntryDirection = Direction.DOWN;
        ExitMode = EntryMode.NONE;
        Contents = Logs.LayOut(Popups.TotalWin, Button, new Image(Popups.Presents) { Y = 72 }, Field(AmountText = Prize()));
        Add(flurry = Flurry(this));
    }

    protected override Flow OnConfirmed() => flurry.Blow();
}

public sealed class Snowglade_JackpotPopup : GiftJackpotPopup
{
    public Snowglade_JackpotPopup() : base(PanelSounds with { Entered = JACKPOT_POPUP }) =>
        Contents = Logs.LayOutUnder(TitleBoards(Popups.TitleBoard, PayTable.TitleBoard, Popups.JackpotTitle), Button,
            new Image(Jackpot.Burst) { Y = 66, With = [new Turning(Stage.RealTime, -20)] },
            ByTier(tier => new Image(Jackpot.Sack(tier)) { Scale = 1.6f }, new(0, 56)),
            ByTier(Stocking, new(-320, 66)),
            ByTier(Stocking, new(320, 66)),
            Field(AmountText = Prize()));

    private static Performer Stocking(JackpotConfig tier) => new(Jackpot.Stocking(tier), idleClip: "Win") { Scale = 1.3f };
}

/// <summary>The panel, sounds and effects that the popups of Snowglade share.</summary>
internal static class SnowgladePanel
{
    public static readonly PopupSounds PanelSounds = new() { Entered = POPUP, Swung = CONFIRM };
    public static readonly PanelArt Logs = new(Popups.Panel, Popups.TitleBoard) { TitleY = 298, ButtonY = -296 };

    public static Gust Flurry(Popup popup) => new(popup, Popups.Flurry) { CrossingSeconds = 0.9f, HidesAfter = 0.3f, EndPoint = new(500, 0) };

    public static TextSprite Prize() => new(Digits.Win) { MaxWidth = 720 };

    public static Image Field(Node amount) => new(Popups.Field) { Y = -140, Children = [amount] };
}
