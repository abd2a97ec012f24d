using Gallery.Reels;
using Slot.Machines.Orchardine;
using Slot.Reels;

namespace Gallery.Machines.Orchardine;

/// <summary>A page on which the machine stands between its bars.</summary>
public abstract class OrchardineArtPage : Page
{
    protected override string[] Labels => ["common", "orchardine"];

    private protected void Stand(Daytime time = Daytime.Day)
    {
        var machine = new Rehearsal { Order = -BoardOrder.Top, Children = [new BarsLook { Order = BoardOrder.Top }] };
        Add(machine);
        machine.TurnTo(time);
        Run(machine.Enter());
    }
}

/// <summary>The machine in windows from 4:3 to 21:9.</summary>
public sealed class OrchardineShapesPage : OrchardineArtPage
{
    public override void Pose(Film film)
    {
        foreach (var (shape, width, height) in new[] { ("16:9", 1280, 720), ("4:3", 1024, 768), ("16:10", 1280, 800), ("21:9", 1680, 720) })
        {
            film.Headless.Resize(width, height);
            film.Take(after: 0.5f, shape);
        }
    }

    protected override void Build() => Stand();
}
