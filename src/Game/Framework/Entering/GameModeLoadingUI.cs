using SkiaSharp;
using Slot.Kit;

namespace Slot.Core;

/// <summary>What is seen while a machine loads. A machine's own class gives the pictures, and may say what is special about it.</summary>
public class GameModeLoadingUI : BaseUIView
{
    private const float RestWhenFull = 0.5f;

    private readonly LoadingBar bar;
    private Flow? moving;

    /// <param name="artwork">From back to front, the first one being the ground.</param>
    public GameModeLoadingUI(string sentence, params Node[] artwork) : this(sentence, new LoadingBar(), artwork) { }

    /// <param name="bar">Made of the machine's own stuff.</param>
    protected GameModeLoadingUI(string sentence, LoadingBar bar, Node[] artwork) : base(EUILayer.Loading)
    {
        this.bar = bar;
        With = [new Button()]; // nothing below it can be pressed
        Children =
        [
            .. artwork is [] ? [new Box(SKColors.Black)] : artwork,
            Sentence = new Label(TextStyles.Label, sentence) { Y = -372, MaxWidth = 1600 },
            bar,
        ];
    }

    public float CurProgress => bar.Value;

    protected Label Sentence { get; }

    public virtual void SetProgress(float progress, float duration) => Restart(ref moving, () => bar.FillTo(progress, RealSeconds(duration)));

    /// <summary>Fills the bar, rests a moment, and closes.</summary>
    public virtual async Flow CompleteProgress(float duration)
    {
        moving?.Cancel();
        await bar.FillTo(1, RealSeconds(duration));
        await RealSeconds(RestWhenFull);
        CloseSelf();
    }

    protected internal override void OnOpen() => bar.Value = 0;
}
