using Slot.Kit;
using static Slot.Machines.Dustridge.DustridgeArt;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

namespace Slot.Machines.Dustridge;

/// <summary>A popup that shows how a win is calculated, one part after the other. During endless auto-spin, its button then presses itself.</summary>
public abstract class FormulaPopup : ConfirmPopup
{
    private Flow? revealing;

    protected FormulaPopup(string buttonText) : base(buttonText, new(Tap: PRESS_SPIN) { Entered = POPUP_SHOW })
    {
        EndsLevel = true;
        AutoPressesSilently = false;
        FormulaText = new(DustridgePanel.Words.At(34)) { Wraps = true };
    }

    protected Label FormulaText { get; }

    protected TextSprite TotalText { get; } = new(Digits.Win) { FontSize = 88, MaxWidth = 700 };

    protected override bool DelaysAutoPress => revealing is { IsOver: false };

    /// <summary>Shows the parts one after the other, and ends when the popup has closed.</summary>
    /// <param name="secondsEach">How long each part takes to appear, in seconds.</param>
    /// <param name="suspense">The pause before the last part, in seconds. The part then appears with a sound. 0 for no pause and no sound.</param>
    protected async Flow ShowParts(float secondsEach, float suspense, params Node[] parts)
    {
        Restart(ref revealing, () => Reveal(secondsEach, suspense, parts));
        CloseWhenConfirmed();
        await Closed;
    }

    private async Flow Reveal(float secondsEach, float suspense, Node[] parts)
    {
        foreach (var part in parts)
            part.Scale = 0;
        foreach (var part in parts)
        {
            if (suspense > 0 && part == parts[^1])
            {
                await RealSeconds(suspense);
                UiSound.Play(BOOST_CHANGE);
            }
            await part.ScaleTo(1, RealSeconds(secondsEach), Ease.OutBack);
        }
    }
}

internal static class DustridgePanel
{
    public static readonly TextStyle Words = TextStyle.Outlined(48, line: Tar);
    public static readonly PanelArt Planks = new(Popups.Panel, Popups.TitleBoard);
    public static readonly PanelArt WidePlanks = new(Popups.WidePanel, Popups.TitleBoard) { TitleY = 400, ButtonY = -372 };
}
