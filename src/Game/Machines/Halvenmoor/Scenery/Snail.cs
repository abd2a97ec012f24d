namespace Slot.Machines.Halvenmoor;

/// <summary>Crawls across the margin and back.</summary>
public sealed class Snail : Skeleton
{
    private const float Left = 496, Way = 104, Speed = 5;

    private float crawled;

    public Snail() : base(HalvenmoorArt.Scenery.Snail)
    {
        Clock = Stage.RealTime;
        Loop("Crawl");
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        crawled = (crawled + Speed * Clock.Delta) % (2 * Way);
        X = Left + Way - MathF.Abs(Way - crawled);
        ScaleX = crawled < Way ? 1 : -1;
    }
}
