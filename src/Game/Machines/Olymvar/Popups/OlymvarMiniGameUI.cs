using Slot.Kit;
using static Slot.Machines.Olymvar.OlymvarArt;
using static Slot.Machines.Olymvar.OlymvarPanel;
using static Slot.Machines.Olymvar.OlymvarSoundDefine.AudioClip;

namespace Slot.Machines.Olymvar;

/// <summary>The result of the bonus game, shown in steps: the title, the multiplier, the total win, and how it was calculated.</summary>
public sealed class OlymvarMiniGameUI : ConfirmPopup
{
    private const float StepSeconds = 0.3f, CountSeconds = 1;

    private readonly Image congratulation = new(Popups.Congratulations), badge;
    private readonly TextSprite multiplyText = new(Digits.Count) { FontSize = 100, MaxWidth = 170 }, bonusText = PanelArt.Prize();
    private readonly Label summaryText = new(Words.At(38)) { Y = -206, MaxWidth = 740 };

    public OlymvarMiniGameUI() : base("BACK TO GAME", PanelSounds)
    {
        PausesGame = false;
        EndsLevel = true;
        EntryMode = EntryMode.ZOOM;
        ExitMode = EntryMode.FADE;
        AnimationTime = StepSeconds;
        Contents = Marble.LayOut(congratulation, Button,
            new Skeleton(Bonus.Pot(design: 0)) { Position = new(-260, 112), Scale = 0.85f },
            new Skeleton(Bonus.Pot(design: 1)) { Position = new(260, 112), Scale = 0.85f },
            badge = new(Popups.Badge) { Y = 116, Children = [multiplyText] },
            new Image(Popups.Field) { Y = -94, Children = [bonusText] },
            summaryText);
        PrePopAction.Listen(this, () => Run(RectTransform.ScaleTo(2, RealSeconds(0.9f * StepSeconds))));
    }

    /// <summary>Shows the result, and ends when the popup starts to close. Must be called right after the popup has been opened.</summary>
    /// <param name="times">The multiplier of the prize pool: the sum of the three pots, plus 1.</param>
    public async Flow ShowResult(LargeNumber total, LargeNumber pool, int times)
    {
        ResetUI();
        multiplyText.Text = $"x{times}";
        summaryText.Text = $"{pool.ConvertFormatWithComma()} x ({times - 1} + 1) = {total.ConvertFormatWithComma()}";
        await ShowUI(total);
        CloseWhenConfirmed();
        await Leaving;
    }

    private void ResetUI()
    {
        congratulation.Opacity = 0;
        congratulation.Scale = 2;
        badge.Scale = 0;
        bonusText.Text = "";
        summaryText.Opacity = 0;
        Button.Active = false;
        Button.Opacity = 0;
    }

    private async Flow ShowUI(LargeNumber total)
    {
        var step = GameSeconds(StepSeconds);
        await step;
        await Flow.All(congratulation.FadeTo(1, step), congratulation.ScaleTo(1, step, Ease.InQuad));
        UiSound.Play(POPUP_TEXT);
        await badge.ScaleTo(1, step, Ease.OutBack);
        UiSound.Play(VALUE_INCREASE);
        await bonusText.Count(0, total, GameSeconds(CountSeconds), ease: Ease.Linear);
        UiSound.Play(POPUP_TEXT);
        await summaryText.FadeTo(1, step);
        Button.Active = true;
        Run(Button.FadeTo(1, step));
    }
}
