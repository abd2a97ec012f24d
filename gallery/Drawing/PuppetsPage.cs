using Slot.Machines.Orchardine;

namespace Gallery.Drawing;

public sealed class PuppetsPage() : DrawingSheet("Puppets", "A drawing in parts, and the ways in which it plays its clips.")
{
    private readonly List<Node> cards = [];

    public override void Pose(Film film) => film.TakeStrip(4, every: 0.25f);

    protected override void Build()
    {
        Show("apple", "A loop").Loop("Win");
        Show("basket", "At half speed").Loop("Win").TimeScale = 0.5f;
        Run(Interrupt(Show("pear", "Softly back to rest")));
        Run(Transform(Show("leaf", "Holds its last frame")));
        Run(Layer(Show("wild", "Two tracks")));
        Run(Chain(Show("grapes", "One after another")));
        AddCards(columns: 3, cards);
    }

    private Skeleton Show(string symbol, string caption)
    {
        var skeleton = new Skeleton(OrchardineArt.Symbols.Puppet(symbol)) { Y = -10, Scale = 1.4f };
        cards.Add(Card(caption, new(590, 426), skeleton));
        return skeleton;
    }

    private async Flow Interrupt(Skeleton skeleton)
    {
        while (true)
        {
            skeleton.Loop("Win");
            await GameSeconds(0.4f);
            skeleton.Rest();
            await GameSeconds(1);
        }
    }

    private async Flow Transform(Skeleton skeleton)
    {
        while (true)
        {
            await skeleton.Play("Change");
            await GameSeconds(2);
            skeleton.Reset();
        }
    }

    private async Flow Layer(Skeleton skeleton)
    {
        skeleton.Loop("Idle");
        await GameSeconds(0.7f).Repeat(() => skeleton.SetAnimation(track: 1, "Land", loop: false));
    }

    private static async Flow Chain(Skeleton skeleton)
    {
        while (true)
        {
            await skeleton.Play("Land");
            await skeleton.Play("Win_fast");
        }
    }
}
