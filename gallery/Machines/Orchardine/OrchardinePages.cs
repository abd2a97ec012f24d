using Slot.Machines.Orchardine;

namespace Gallery.Machines.Orchardine;

/// <summary>A page on which the machine stands between its bars.</summary>
public abstract class OrchardineArtPage : Page
{
    private const string Usual = "apple k grapes a pear apple wild apple basket q j pear leaf bonus bar";

    protected override string[] Labels => ["common", "orchardine"];

    private protected OrchardineSet Stand(Daytime time = Daytime.Day, string symbols = Usual)
    {
        var set = new OrchardineSet(time, symbols);
        set.Meter.Show(0.58f);
        var orchard = new OrchardineBackdrop();
        Add(new Node { Children = [orchard, set, new BarsLook()] });
        orchard.TurnTo(time);
        return set;
    }
}

/// <summary>The whole machine by day, with a winning line and a meter that grows.</summary>
public sealed class OrchardineDayPage : OrchardineArtPage
{
    public override void Pose(Film film) => film.Take(after: 1.5f);

    protected override void Build()
    {
        var set = Stand();
        for (int column = 0; column < 3; column++)
            set.Cells[5 + column].Win(late: column * 0.06f);
        Run(GameSeconds(3).Repeat(() => Run(set.Meter.Grow(0.58f, 0.62f))));
    }
}

/// <summary>Free spins: dusk, the counter board, and leaves that become held wilds.</summary>
public sealed class OrchardineDuskPage : OrchardineArtPage
{
    public override void Pose(Film film) => film.Take(after: 1.9f);

    protected override void Build()
    {
        var set = Stand(Daytime.Dusk, "basket leaf basket q pear k grapes j leaf a apple q wild pear grapes");
        set.Cells[0].Win(late: 0.6f);
        set.Cells[2].Win(late: 0.72f);
        Run(Hold(set.Cells[1].Symbol));
        Run(Hold(set.Cells[8].Symbol));
    }

    private async Flow Hold(Skeleton leaf)
    {
        await leaf.Play("Change");
        await GameSeconds(2).Repeat(() => Run(leaf.Play("Change_hold")));
    }
}

/// <summary>Three free-spin symbols tell, one after another, how many spins they bring.</summary>
public sealed class OrchardineSpinsWonPage : OrchardineArtPage
{
    public override void Pose(Film film) => film.Take(after: 6.2f);

    protected override void Build() => Run(Tell(Stand(symbols: "bar k grapes a pear apple q leaf basket q j pear bonus k bar")));

    private static async Flow Tell(OrchardineSet set)
    {
        foreach (var (cell, spins) in new[] { (0, 3), (7, 10), (14, 2) })
            await set.Cells[cell].Bring(spins);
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
