namespace Slot.Machines.Fjordhelm;

/// <summary>A light that grows and fades where a comet arrives.</summary>
public sealed class Flare : Image
{
    private const float FadeSeconds = 1;

    private Flow? burning;

    public Flare(string picture) : base(picture)
    {
        IsAdditive = true;
        Opacity = 0;
    }

    public Flow Light()
    {
        Restart(ref burning, () => GameSeconds(FadeSeconds).Animate(t =>
        {
            Opacity = 1 - t;
            Scale = 1 + 0.4f * t;
        }));
        return burning!;
    }
}
