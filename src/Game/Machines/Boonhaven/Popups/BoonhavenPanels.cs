using Slot.Kit;
using static Slot.Machines.Boonhaven.BoonhavenArt;
using static Slot.Machines.Boonhaven.BoonhavenPanel;
using static Slot.Machines.Boonhaven.BoonhavensSoundDefine.AudioClip;

namespace Slot.Machines.Boonhaven;

public sealed class Boonhaven_FreeSpinPopup : GiftFreeSpinPopup
{
    public Boonhaven_FreeSpinPopup() : base(PanelSounds)
    {
        EntryMode = EntryMode.ZOOM;
        ExitMode = EntryMode.FADE;
        AnimationTime = 0.3f;
        GiftValueText = new(Digits.Gift) { MaxWidth = 220 };
        Contents = Bower.LayOut(Popups.FreeSpins, Button,
            Symbols.Animated("rainbow", new(-280, 30)),
            Symbols.Animated("hare", new(280, 30), startTime: 0.3f),
            AmountText = new(Digits.Count) { Y = 44, MaxWidth = 340 },
            new RowLayout(gap: 16) { Y = -166, Children = [new Label(Words, "Every pot holds"), GiftValueText] });
    }
}

public sealed class Boonhaven_FreeSpinRewardPopup : GiftRewardPopup
{
    private readonly Gust leaves;

    public Boonhaven_FreeSpinRewardPopup() : base(PanelSounds)
    {
        EntryMode = EntryMode.ZOOM;
        ExitMode = EntryMode.NONE;
        FreeSpinText = new(Digits.Spins);
        Contents = Bower.LayOut(Popups.TotalWin, Button,
            new Image(Jackpot.Burst) { Y = 56, Scale = 0.8f, With = [new Turning(Stage.RealTime, 16)] },
            new Performer(Symbols.Puppet("pot")) { Y = 60, Scale = 1.5f },
            Symbols.Animated("harp", new(-270, 40)),
            Symbols.Animated("hare", new(270, 40), startTime: 0.3f),
            new Image(Popups.Field) { Y = -116, Children = [AmountText = Prize()] },
            new RowLayout(gap: 14) { Y = -222, Children = [new Label(Words, "in"), FreeSpinText, new Label(Words, "free spins")] });
        Add(leaves = new(this, Popups.Flurry) { CrossingSeconds = 0.7f, EndPoint = new(0, 500) });
    }

    protected override Flow OnConfirmed() => leaves.Blow();
}

public sealed class Boonhaven_JackpotPopup : GiftJackpotPopup
{
    public Boonhaven_JackpotPopup() : base(PanelSounds with { Entered = JACKPOT_POPUP }) =>
        Contents = Bower.LayOutUnder(TitleBoards(Popups.TitleBoard, PayTable.TitleBoard, Popups.JackpotTitle), Button,
            new Image(Jackpot.Burst) { Y = 46, Scale = 0.82f, With = [new Turning(Stage.RealTime, -20)] },
            ByTier(tier => new Performer(Jackpot.Coin(tier), idleClip: "Win") { Scale = 1.16f }, new(0, 46)),
            Symbols.Animated("wild", new(-300, 20)),
            Symbols.Animated("hare", new(300, 20), startTime: 0.3f),
            ByTier(tier => new Image(Popups.FieldOf(tier)), new(0, -170)),
            new Node { Y = -170, Children = [AmountText = Prize()] });
}

/// <summary>The layout, text style and sounds that Boonhaven's popups share.</summary>
internal static class BoonhavenPanel
{
    public static readonly PopupSounds PanelSounds = new(Tap: CONFIRM_BUTTON) { Entered = SHOW_POPUP };
    public static readonly PanelArt Bower = new(Popups.Panel, Popups.TitleBoard) { TitleY = 284, ButtonY = -336 };
    public static readonly TextStyle Words = TextStyle.Outlined(48, line: Moss);

    public static TextSprite Prize() => new(Digits.Win) { MaxWidth = 710 };
}
