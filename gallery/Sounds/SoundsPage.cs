namespace Gallery.Sounds;

public sealed class CommonSoundsPage() : SoundsPage("common", "Common sounds", columns: 6)
{
    protected override string[] Labels => [.. base.Labels, "common_music"];
}

public sealed class WinSoundsPage() : SoundsPage("common_wins", "Wins and jackpots", columns: 4);

/// <summary>Shows every sound of a label with its waveform, the shortest first.</summary>
public abstract class SoundsPage(string label, string title, int columns) : Page
{
    private const float Gap = 14, Top = 420;

    private static readonly Vector2 Area = new(1840, 930);

    protected override string[] Labels => [label];

    public override void Pose(Film film)
    {
        var cards = FindAll<SoundCard>();
        film.Headless.Tap(cards[^1]);
        film.Headless.Advance(20);
        film.Headless.Tap(cards[^5]);
        film.Take(after: 2.5f);
    }

    protected override void Build()
    {
        var sounds = Labels.SelectMany(Content.Current.AssetsOf).Where(asset => asset.Value is SoundClip).OrderBy(asset => asset.Key, StringComparer.Ordinal)
            .Select(asset => (Name: Path.GetFileNameWithoutExtension(asset.Key), Clip: (SoundClip)asset.Value))
            .DistinctBy(sound => sound.Clip).OrderBy(sound => sound.Clip.Length).ToList();
        var cell = Area / new Vector2(columns, (sounds.Count + columns - 1) / columns);
        Add(new Label(new(Fonts.Bold, 44, SKColors.White), title) { Y = 492 });
        Add(new Label(new(Fonts.Bold, 22, SoundCard.Quiet), "Press one to play it, and again to stop it. Blue ones loop.") { Y = 446 });
        foreach (var (i, (name, clip)) in sounds.Index())
            Add(new SoundCard(name, clip, Vector2.Round(cell - new Vector2(Gap)))
            {
                Position = new(-Area.X / 2 + (i % columns + 0.5f) * cell.X, Top - (i / columns + 0.5f) * cell.Y),
            });
    }
}
