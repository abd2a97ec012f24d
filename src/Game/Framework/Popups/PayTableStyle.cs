using SkiaSharp;
using Slot.Kit;

namespace Slot.Core;

/// <summary>What lies behind one entry of a pay table.</summary>
public sealed class PayCard(string panel) : Image(panel);

/// <summary>A machine's own look for its <see cref="GameRulesPopup"/>, in place of the house's.</summary>
/// <param name="Panel">The address of the window's picture, which stretches.</param>
/// <param name="Heading">The colour of headings and prizes.</param>
/// <param name="Ground">The colour of the cards.</param>
public sealed record PayTableStyle(string Panel, SKColor Heading, SKColor Ground)
{
    private const float CardCorner = 18, EdgeWidth = 2;

    private static readonly SKColor Note = new(0xFFE4E4EC);

    /// <summary>The address of a picture for the cards, which stretches. Without it they are plain, with a thin edge.</summary>
    public string? Card { get; init; }

    internal void Dress(Image window, Node pages)
    {
        window.Sprite = Content.Get<Sprite>(Panel);
        foreach (var card in pages.FindAll<PayCard>())
            Dress(card);
        foreach (var label in pages.FindAll<Label>())
            label.Style = Recoloured(label.Style);
    }

    private void Dress(PayCard card)
    {
        card.Sprite = Card == null ? null : Content.Get<Sprite>(Card);
        if (Card != null)
            return;
        var plain = new Box(Heading.WithAlpha(110), CardCorner)
        {
            Size = card.Size,
            Children = [new Box(Ground, CardCorner - EdgeWidth) { Size = card.Size - new Vector2(2 * EdgeWidth) }],
        };
        card.Add(plain);
        plain.SiblingIndex = 0;
    }

    private TextStyle Recoloured(TextStyle style) =>
        style.LowerColour == TextStyles.Amount.LowerColour ? style with { LowerColour = Heading }
        : style.Colour == TextStyles.Soft.Colour ? style with { Colour = Note }
        : style;
}
