using SkiaSharp;
using Slot.Reels;
using static Slot.Machines.Olymvar.OlymvarArt;

namespace Slot.Machines.Olymvar;

/// <summary>A bolt that is unseen until it strikes.</summary>
public sealed class Lightning : Image
{
    private const float FlickerSeconds = 0.06f, FadeSeconds = 0.35f;

    public Lightning(int shape) : base(Scenery.Lightning(shape))
    {
        IsAdditive = true;
        Opacity = 0;
    }

    public async Flow Strike()
    {
        Opacity = 1;
        await RealSeconds(2 * FlickerSeconds);
        Opacity = 0.3f;
        await RealSeconds(FlickerSeconds);
        Opacity = 1;
        await FadeTo(0, RealSeconds(FadeSeconds));
    }
}

/// <summary>The glare of a near strike, over the whole scene.</summary>
public sealed class Flash : Box
{
    public Flash() : base(SKColors.White)
    {
        Opacity = 0;
        Order = BoardOrder.Top;
    }

    public Flow Light(float seconds, float glare = 0.55f) => GameSeconds(seconds).Animate(glare, 0, opacity => Opacity = opacity, Ease.OutQuad);
}
