namespace Gallery;

/// <summary>A page played without a window, and the pictures taken of it.</summary>
public sealed class Film : IDisposable
{
    private const int SheetWidth = 1920, Gap = 4;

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

    /// <summary>The clock and the finger.</summary>
    public Headless Headless { get; }

    public IEnumerable<SKImage> Pictures => moments.Select(moment => moment.Picture);

    public void Take(float after = 0, string? caption = null)
    {
        Headless.Pass(after);
        moments.Add((Headless.TakePicture(), caption ?? $"{Headless.Stage.RealTime.Now - start:0.00} s"));
    }

    /// <summary>Evenly spaced moments, the first one now.</summary>
    public void TakeStrip(int count, float every)
    {
        for (int i = 0; i < count; i++)
            Take(after: i == 0 ? 0 : every);
    }

    /// <summary>All moments side by side, row by row.</summary>
    public SKImage Strip()
    {
        int columns = (int)Math.Ceiling(Math.Sqrt(moments.Count)), rows = (moments.Count + columns - 1) / columns;
        var cell = new SKSize(SheetWidth / columns, SheetWidth / columns * moments[0].Picture.Height / moments[0].Picture.Width);
        using var sheet = SKSurface.Create(new SKImageInfo(SheetWidth, (int)cell.Height * rows));
        using var font = new SKFont(Fonts.Bold, 20);
        using SKPaint ink = new() { Color = SKColors.White, IsAntialias = true }, plate = new() { Color = new(0, 0, 0, 190) };
        sheet.Canvas.Clear(SKColors.Black);
        foreach (var (i, (picture, caption)) in moments.Index())
        {
            var place = SKRect.Inflate(SKRect.Create(new(i % columns * cell.Width, i / columns * cell.Height), cell), -Gap / 2, -Gap / 2);
            var fitted = place.AspectFit(new(picture.Width, picture.Height));
            sheet.Canvas.DrawImage(picture, fitted, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            sheet.Canvas.DrawRect(place.Left, place.Bottom - 28, font.MeasureText(caption) + 16, 28, plate);
            sheet.Canvas.DrawText(caption, place.Left + 8, place.Bottom - 7, SKTextAlign.Left, font, ink);
        }
        return sheet.Snapshot();
    }

    public void Dispose()
    {
        Headless.Dispose();
        moments.ForEach(moment => moment.Picture.Dispose());
    }
}
