using Slot.Kit;

namespace Gallery.Pictures;

/// <summary>The first picture that a player sees.</summary>
public sealed class TitlePage : Page
{
    protected override string[] Labels => ["common"];

    public override void Pose(Film film) => film.Take(after: 2.5f);

    protected override void Build()
    {
        Margins = new(0);
        Add(new TitlePicture());
        Add(new SkinBar(new(1000, 52)) { Anchor = new(0.5f, 0), Y = 60, Value = 0.62f });
    }
}
