using Slot.Machines.Orchardine;

namespace Gallery.Animation;

/// <summary>The ways in which a skeleton plays: in a loop, slowly, cut short, holding its last frame, and on two tracks.</summary>
public sealed class PuppetsPage : Page
{
    private static readonly TextStyle Caption = TextStyle.Outlined(40);

    private int shown;

    protected override string[] Labels => ["orchardine"];

    public override void Pose(Film film) => film.TakeStrip(9, every: 0.14f);

    protected override void Build()
    {
        Show("apple", "A loop").Loop("Win");
        Show("basket", "At half speed").Loop("Win").TimeScale = 0.5f;
        Run(Interrupt(Show("pear", "Softly back to rest")));
        Run(Transform(Show("leaf", "Holds its last frame")));
        Run(Layer(Show("wild", "Two tracks")));
        Run(Chain(Show("grapes", "One after another")));
    }

    private Skeleton Show(string symbol, string caption)
    {
        var skeleton = new Skeleton(OrchardineArt.Symbols.Puppet(symbol)) { Y = 20, Scale = 1.4f };
        var place = new Vector2((shown % 3 - 1) * 600, 255 - shown / 3 * 510);
        var label = new Label(Caption, caption) { Y = -186 };
        Add(new Box(new(60, 36, 104), corner: 40) { Size = new(560, 470), Position = place, Children = [skeleton, label] });
        shown++;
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
