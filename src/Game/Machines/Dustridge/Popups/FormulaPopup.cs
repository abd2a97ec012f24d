using Slot.Kit;
using static Slot.Machines.Dustridge.DustridgeArt;
using static Slot.Machines.Dustridge.DustridgeSoundDefine.AudioClip;

namespace Slot.Machines.Dustridge;

/// <summary>Shows how a win adds up: its parts come up one after the other. After them endless play presses the button.</summary>
public abstract class FormulaPopup : ConfirmPopup
{
    private Flow? telling;

    protected FormulaPopup(string buttonText) : base(buttonText, new(Tap: PRESS_SPIN) { Entered = POPUP_SHOW })
    {
        EndsLevel = true;
        PressesItselfQuietly = false;
        FormulaText = new(DustridgePanel.Words.At(34)) { Wraps = true };
    }

    protected Label FormulaText { get; }

    protected TextSprite TotalText { get; } = new(Digits.Win) { FontSize = 88, MaxWidth = 700 };

    protected override bool IsStillTelling => telling is { IsOver: false };

    /// <summary>Is over when the popup has closed.</summary>
    /// <param name="secondsEach">That a part takes to come up.</param>
    /// <param name="suspense">Seconds before the last part, which then comes up with a sound.</param>
    protected async Flow Tell(float secondsEach, float suspense, params Node[] parts)
    {
        Restart(ref telling, () => Reveal(secondsEach, suspense, parts));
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
