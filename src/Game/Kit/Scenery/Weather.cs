using SkiaSharp;
using Slot.Reels;

namespace Slot.Kit;

/// <summary>A bolt, or the light of one, that is unseen until it strikes.</summary>
public sealed class Lightning : Image
{
    private const float FlickerSeconds = 0.06f, FadeSeconds = 0.35f;

    public Lightning(string address) : base(address)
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

/// <summary>The white of a near strike, over the whole scene.</summary>
public sealed class Glare : Box
{
    public Glare() : base(SKColors.White)
    {
        Opacity = 0;
        Order = BoardOrder.Top;
    }

    public Flow Light(float seconds, float glare = 0.55f) => GameSeconds(seconds).Animate(glare, 0, opacity => Opacity = opacity, Ease.OutQuad);
}

/// <summary>Falls on both sides of the reels.</summary>
public sealed class Rain : Node
{
    private const float TileHeight = 540, Speed = 1100, Side = 760;

    /// <param name="address">Of a picture that tiles downwards, and is 540 high.</param>
    public Rain(string address) => Children =
        [.. from x in new[] { -Side, Side } from tile in Enumerable.Range(-1, 4) select new Image(address) { Position = new(x, TileHeight * tile) }];

    protected override void OnUpdate() => Y = (Y - Speed * Stage.RealTime.Delta) % TileHeight;
}
