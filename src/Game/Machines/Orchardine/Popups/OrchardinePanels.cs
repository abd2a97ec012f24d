using Slot.Kit;
using static Slot.Machines.Orchardine.OrchardineArt;
using static Slot.Machines.Orchardine.OrchardinePanel;
using static Slot.Machines.Orchardine.OrchardineSoundDefine.AudioClip;

namespace Slot.Machines.Orchardine;

public sealed class Orchardine_FreeSpinPopup : FreeSpinPopup
{
    public Orchardine_FreeSpinPopup() : base(PanelSounds) => Contents = Panel(Popups.FreeSpins, Button,
        new Label(Words, "YOU WON") { Y = 176 },
        AnimatedSymbol("leaf", new(-310, 10)),
        AnimatedSymbol("bar", new(310, 10), late: 0.3f),
        AmountText = new TextSprite(Digits.Count) { Y = 6 },
        new Label(Words.At(40), "The leaves stay wild for every spin") { Y = -180 });
}

public sealed class Orchardine_ResultFreeSpinPopup : ResultFreeSpinPopup
{
    public Orchardine_ResultFreeSpinPopup() : base(PanelSounds) => Contents = Panel(Popups.TotalWin, Button,
        new Image(Popups.Field) { Y = 110, Children = [AmountText = Prize()] },
        AnimatedSymbol("basket", new(-330, -130)),
        AnimatedSymbol("leaf", new(330, -130), late: 0.3f),
        FreeSpinText = new TextSprite(Digits.Spins) { Y = -64 },
        new Label(Words, "FREE SPINS") { Y = -164 });
}

public sealed class Orchardine_BonusGameWinPopup : BonusGameWinPopup
{
    public Orchardine_BonusGameWinPopup() : base(PanelSounds) => Contents = Panel(Popups.BonusWin, Button,
        AnimatedSymbol("bonus", new(-300, 100)),
        AnimatedSymbol("bonus", new(300, 100), late: 0.2f),
        MultiplierText = new TextSprite(Skin.Digits.Gold) { Y = 110, FontSize = 140 },
        new Image(Popups.Field) { Y = -80, Children = [AmountText = Prize()] },
        CalcText = new Label(Words.At(38)) { Y = -196, MaxWidth = 840 });
}

/// <summary>What the three have in common: a wooden panel under a title, with the button on its lower beam.</summary>
internal static class OrchardinePanel
{
    public static readonly PopupSounds PanelSounds = new(OPEN_POPUP, CLICK_BUTTON, ANIM_NUMBER);
    public static readonly TextStyle Words = TextStyle.Outlined(52, line: new(0xFF04240C));

    public static Node[] Panel(string title, Node button, params Node[] parts)
    {
        button.Y = -306;
        var glints = Sparkles.Glints(new(900, 560), rate: 6);
        return [new Image(Popups.Panel) { Y = -60, Children = [glints, Title(title, new(0, 334)), .. parts, button] }];
    }

    public static Image Title(string words, Vector2 place, float scale = 1) =>
        new(Popups.TitleBoard) { Position = place, Scale = scale, Children = [new Image(words)] };

    public static TextSprite Prize() => new(Skin.Digits.Gold) { Y = 4, FontSize = 88, MaxWidth = 700 };

    /// <summary>A symbol that plays its win clip over and over.</summary>
    public static Skeleton AnimatedSymbol(string symbol, Vector2 place, float late = 0)
    {
        var figure = new Skeleton(Symbols.Puppet(symbol)) { Position = place, Clock = Stage.Current.RealTime };
        figure.Loop("Win").Time = late;
        return figure;
    }
}
