using Slot.Kit;

namespace Slot.Core;

/// <summary>A window with a few sentences and up to two buttons. Its height follows the text.</summary>
public sealed class NoticeWindow : PopupWindow
{
    private const float Width = 900, AboveText = 124, BelowText = 196, MinTextHeight = 100, MaxTextHeight = 620, ButtonsY = 104;

    private readonly Label content = new(TextStyles.Body) { Wraps = true, IsRich = true, MaxWidth = Width - 140, MaxHeight = MaxTextHeight };

    public NoticeWindow(string ribbon = Skin.Ribbon.Red, Button? close = null) : base("", new(Width), ribbon, close) => Children = [content, Buttons];

    public RowLayout Buttons { get; } = new(gap: 36) { Anchor = new(0.5f, 0), Y = ButtonsY };

    /// <summary>Shows a title, a text and buttons. A single button is green; two are both blue, so that the colour suggests neither answer.</summary>
    public void Show(string title, string text, params (string Label, Action Pressed)[] buttons)
    {
        Title = title;
        content.Text = text;
        float below = buttons.Length > 0 ? BelowText : AboveText / 2;
        Size = new(Width, MathF.Round(AboveText + MathF.Max(MinTextHeight, content.Size.Y) + below));
        content.Y = (below - AboveText) / 2;
        Buttons.DestroyChildren();
        foreach (var (label, pressed) in buttons)
            Buttons.Add(new TextButton(buttons.Length == 1 ? Look.Go : Look.Info, label, new(350, 104), new Button(pressed)));
    }
}
