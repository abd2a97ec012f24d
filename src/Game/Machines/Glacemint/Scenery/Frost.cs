using Slot.Reels;

namespace Slot.Machines.Glacemint;

/// <summary>Ice that grows in from the edges of the screen while the sea freezes, and melts when a run is over.</summary>
public sealed class Frost : Image
{
    private const float GrowSeconds = 1.2f, MeltSeconds = 0.8f, StartScale = 1.25f;

    private Flow? changing;

    public Frost() : base(GlacemintArt.Scenery.Frost)
    {
        Margins = new(0);
        Order = BoardOrder.Top;
        Opacity = 0;
    }

    public void Grow() => Restart(ref changing, () =>
    {
        SoundManager.I?.PlayInCacheAudioClip(GlacemintSoundDefine.AudioClip.FREEZE, ignoreListenerPause: true);
        Scale = StartScale;
        return Flow.All(FadeTo(1, RealSeconds(GrowSeconds)), ScaleTo(1, RealSeconds(GrowSeconds), Ease.OutCubic));
    });

    public void Melt() => Restart(ref changing, () => FadeTo(0, RealSeconds(MeltSeconds)));
}
