using Gallery.Basics;

namespace Gallery.Looks;

/// <summary>Shows one picture of the label "sampler". Its pictures try out ways of painting, all with blue outlines and a cool light.</summary>
public abstract class SamplerPage(string heading, string sentence) : Sheet(heading, sentence)
{
    protected override string[] Labels => ["sampler"];

    protected override void Build() => Add(new Image($"Sampler/{NameOf(GetType())}") { Y = -80 });
}

public sealed class MaterialsPage() : SamplerPage("Materials", "Puffed, rounded and chiselled, with a label's own blue line and cool light");

public sealed class TypeFacesPage() : SamplerPage("Typefaces", "Kerned, and with capitals as high as their box");

public sealed class OrnamentsPage() : SamplerPage("Ornaments", "Borders along a path, tapered strokes, and the cabinet's templates in other metals");

public sealed class StuffsPage() : SamplerPage("Stuffs", "Templates for what several machines are made of, and for their weather");

public sealed class BendingPage() : Sheet("Bending and blinking", "A part curves from its joint to its tip, and eyes shut.")
{
    protected override string[] Labels => ["sampler", "fjordhelm", "lockmere"];

    public override void Pose(Film film) => film.TakeStrip(6, every: 0.68f);

    protected override void Build() => Add(new RowLayout(gap: 16)
    {
        Y = -72,
        Children =
        [
            Card("A tail", new(480, 860), Idling("Lockmere/Scenery/Thief", 1.1f)),
            Card("A whole body", new(860, 860), Idling("Sampler/Eel", 1)),
            Card("Eyes", new(460, 860), new ColumnLayout(gap: 200) { Children = [Portrait("maiden"), Portrait("chieftain")] }),
        ],
    });

    private static Skeleton Portrait(string name) => Idling($"Fjordhelm/Puppets/{name}", 1.9f);

    private static Skeleton Idling(string address, float scale)
    {
        var figure = new Skeleton(address) { Scale = scale };
        figure.Loop("Idle");
        return figure;
    }
}
