namespace Gallery;

/// <summary>A page played without a window, and the pictures taken of it.</summary>
public sealed class Film : IDisposable
{
    private const int SheetWidth = 1920, Gap = 8, CaptionHeight = 40, MostInOneRow = 3;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly List<(SKImage Picture, string Caption)> moments = [];
    private readonly double start;

    public Film(Type type, int width = 1920, int height = 1080)
    {
        Headless = new(width, height);
        var page = (Page)Activator.CreateInstance(type)!;
        Headless.Finish(page.Open(Headless.DataFolder));
        start = Headless.Stage.RealTime.Now;
        page.Pose(this);
    }

    /// <summary>Steps the page's clock, and presses on it.</summary>
    public Headless Headless { get; }

    public IEnumerable<SKImage> Pictures => moments.Select(moment => moment.Picture);

    public void Take(float after = 0, string? caption = null)
    {
        Headless.Pass(after);
        moments.Add((Headless.TakePicture(), caption ?? $"{Headless.Stage.RealTime.Now - start:0.00} s"));
    }

    /// <summary>Taps the label with this text.</summary>
    public void Press(string words) => Headless.Tap(Playtest.LabelSaying(words));

    /// <summary>Evenly spaced moments, the first one now.</summary>
    public void TakeStrip(int count, float every)
    {
        for (int i = 0; i < count; i++)
            Take(after: i == 0 ? 0 : every);
    }

    /// <summary>One picture in each of several windows, from 4:3 to 21:9.</summary>
    public void TakeShapes()
    {
        foreach (var (shape, width, height) in new[] { ("16:9", 1280, 720), ("4:3", 1024, 768), ("16:10", 1280, 800), ("21:9", 1680, 720) })
        {
            Headless.Resize(width, height);
            Take(after: 0.6f, shape);
        }
    }

    /// <summary>All moments side by side, row by row, each above its caption.</summary>
    public SKImage Strip()
    {
        int columns = moments.Count <= MostInOneRow ? moments.Count : (int)Math.Ceiling(Math.Sqrt(moments.Count));
        int rows = (moments.Count + columns - 1) / columns, width = (SheetWidth - Gap) / columns - Gap;
        int height = width * moments[0].Picture.Height / moments[0].Picture.Width;
        using var sheet = SKSurface.Create(new SKImageInfo(SheetWidth, Gap + (height + CaptionHeight) * rows));
        using var font = new SKFont(Fonts.SemiBold, 20);
        using SKPaint ink = new() { Color = new(226, 200, 255), IsAntialias = true };
        sheet.Canvas.Clear(new(10, 5, 20));
        foreach (var (i, (picture, caption)) in moments.Index())
        {
            var place = SKRect.Create(Gap + i % columns * (width + Gap), Gap + i / columns * (height + CaptionHeight), width, height);
            sheet.Canvas.DrawImage(picture, place.AspectFit(new(picture.Width, picture.Height)), Smooth);
            sheet.Canvas.DrawText(caption, place.MidX, place.Bottom + font.Size + 4, SKTextAlign.Center, font, ink);
        }
        return sheet.Snapshot();
    }

    public void Dispose()
    {
        Headless.Dispose();
        moments.ForEach(moment => moment.Picture.Dispose());
    }
}
