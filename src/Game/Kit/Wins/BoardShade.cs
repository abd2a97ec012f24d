using SkiaSharp;
using Slot.Reels;

namespace Slot.Kit;

/// <summary>For <see cref="LineCycle.Backdrop"/>: darkens the symbols that have not won. Winners and their outlines lie above it.</summary>
public sealed class BoardShade : Box
{
    private const float FadeSeconds = 0.15f;

    private readonly float strength;

    public BoardShade(SKColor colour, float strength, float corner = 0) : base(colour, corner: corner)
    {
        this.strength = strength;
        Order = BoardOrder.Shade;
    }

    protected override void OnEnabled()
    {
        Size = Get<Board>().Size;
        Opacity = 0;
        Run(FadeTo(strength, GameSeconds(FadeSeconds)));
    }
}
