using Slot.Kit;

namespace Slot.Core;

/// <summary>An amount in painted figures that stays on the screen, however long it is and however far it is zoomed.</summary>
public sealed class GUITweenCurrency : Node
{
    /// <summary>The 1870 that it may cover, less the outlines on both ends.</summary>
    private const float WidestRow = 1810;

    private readonly SpriteText row;

    public GUITweenCurrency(string font = Skin.Win.Amount) => Children = [row = new(font)];

    public string Text => row.Text;

    public void AssignData(LargeNumber amount) => row.SetAmount(amount);

    public Flow Count(LargeNumber from, LargeNumber to, Duration time, Curve ease) => row.Count(from, to, time, ease: ease);

    public void Clear() => row.Text = "";

    public void AdjustScaleToFitScreen() => row.Scale = WidestRow / MathF.Max(WidestRow, row.Size.X * Scale);

    protected override void OnLateUpdate() => AdjustScaleToFitScreen();
}
