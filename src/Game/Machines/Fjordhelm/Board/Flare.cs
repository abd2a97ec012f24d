namespace Slot.Machines.Fjordhelm;

/// <summary>A light that swells and dies away where comets arrive.</summary>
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
        Restart(ref burning, () => GameSeconds(FadeSeconds).Animate(way =>
        {
            Opacity = 1 - way;
            Scale = 1 + 0.4f * way;
        }));
        return burning!;
    }
}
