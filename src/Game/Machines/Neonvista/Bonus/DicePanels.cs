using Slot.Kit;
using static Slot.Machines.Neonvista.NeonPanel;
using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

/// <summary>A panel of the dice game that waits for its button. The avenue stays visible behind it, and keeps moving.</summary>
public abstract class DicePanel : ConfirmPopup
{
    protected DicePanel(string buttonText, PopupSounds sounds) : base(buttonText, sounds)
    {
        HasVeil = false;
        PausesGame = false;
        EntryMode = ExitMode = EntryMode.ZOOM;
        AnimationTime = 0.3f;
        Lit(Button);
    }
}

public sealed class DiceStartPanel : DicePanel
{
    public DiceStartPanel() : base("START", new(Tap: NeonvistaSoundDefine.AudioClip.MINIGAME2)) =>
        Contents = Glass(Street.Night).LayOut(Popups.DiceAvenue, Button,
            new Image(Bonus.Icon) { Y = 70, Scale = 1.3f },
            new Label(Words.At(46), "Roll two dice:\ntheir sum multiplies your pool") { Y = -140, MaxWidth = 840 });
}

public sealed class DiceButtonPanel : DicePanel
{
    public DiceButtonPanel() : base("ROLL", new())
    {
        EntryMode = ExitMode = EntryMode.FADE;
        Button.Anchor = new(0.5f, 0);
        Button.Y = NeonvistaBonus.ButtonHeight;
        Contents = [Button];
    }
}

public sealed class DiceFinishPanel : DicePanel
{
    private const float PopSeconds = 0.3f;

    public DiceFinishPanel() : base("COLLECT", PlainTap) => Contents = Glass(Street.Night).LayOut(Popups.BonusWin, Button,
        Sum = new() { Y = 116 },
        new Image(Popups.Field) { Y = -70, Children = [TotalText = Coins()] },
        SequenceText = new(Words.At(38)) { Y = -190, MaxWidth = 840 });

    public DiceSum Sum { get; }

    public TextSprite TotalText { get; }

    public Label SequenceText { get; }

    /// <summary>Shows the result. The panel closes when its button has been pressed. Must be called right after the panel has been opened.</summary>
    public void ShowResult(DiceResult result)
    {
        Sum.Show(result);
        SequenceText.Text = $"{result.Pool} X {result.Sum} = {result.TotalWin}";
        TotalText.SetAmount(result.TotalWin);
        TotalText.Scale = 0;
        Run(TotalText.ScaleTo(1, RealSeconds(PopSeconds).After(AnimationTime), Ease.OutBack));
        CloseWhenConfirmed();
    }
}

/// <summary>Shows the sum of the dice as a multiplier, such as "X7", between pictures of the two faces.</summary>
public sealed class DiceSum : Node
{
    private const float Apart = 250;

    private readonly Image[] faces = [new() { X = -Apart }, new() { X = Apart }];

    public DiceSum() => Children = [.. faces, Times];

    public TextSprite Times { get; } = new(Digits.Count) { FontSize = 130, MaxWidth = 230 };

    public void Show(DiceResult result)
    {
        Times.Text = $"X{result.Sum}";
        foreach (var (index, face) in faces.Index())
            face.Sprite = result.Faces is [] ? null : Skin.Get(Bonus.DieIcon((DieColour)index, result.Faces[index]));
    }
}
