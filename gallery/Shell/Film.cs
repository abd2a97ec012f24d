namespace Gallery;

/// <summary>Plays a page without a window, and keeps the screenshots that are taken of it.</summary>
public sealed class Film : IDisposable
{
    private readonly List<(SKImage Picture, string Caption)> moments = [];
    private readonly double start;
    private SKRectI? closeUp;

    public Film(Type type, int width = 1920, int height = 1080)
    {
        Headless = new(width, height);
        var page = (Page)Activator.CreateInstance(type)!;
        Headless.Finish(page.Open(Headless.DataFolder));
        start = Headless.Stage.RealTime.Now;
        page.Pose(this);
    }

    /// <summary>Runs the page's stage without a window: lets time pass on it, and taps like a player.</summary>
    public Headless Headless { get; }

    public IEnumerable<SKImage> Pictures => moments.Select(moment => moment.Picture);

    /// <summary>Takes a screenshot after this many seconds. The default caption is the time since the page was opened.</summary>
    public void Take(float after = 0, string? caption = null)
    {
        Headless.Advance(after);
        if (Headless.Stage.TaskTimeout == TimeSpan.Zero)
            Headless.Stage.TakePicture(); // scales the sprites, which would otherwise happen in the background while downloads stall
        var picture = Headless.TakeScreenshot();
        moments.Add((closeUp is { } part ? picture.Subset(part) : picture, caption ?? $"{Headless.Stage.RealTime.Now - start:0.00} s"));
    }

    /// <summary>Restricts all later screenshots to this node, with half its height above it in case it jumps.</summary>
    public void CloseUpOn(Node subject)
    {
        var stage = Headless.Stage.Size;
        var (low, high) = (subject.PointOnStage(new(-0.1f, -0.06f)), subject.PointOnStage(new(1.1f, 1.5f)));
        using var image = Headless.TakeScreenshot();
        float scale = image.Width / stage.X;
        var part = new SKRect(low.X + stage.X / 2, stage.Y / 2 - high.Y, high.X + stage.X / 2, stage.Y / 2 - low.Y).Standardized; // it may be mirrored
        closeUp = SKRectI.Intersect(image.Info.Rect, SKRectI.Round(new(part.Left * scale, part.Top * scale, part.Right * scale, part.Bottom * scale)));
    }

    /// <summary>Waits until the label with this text can be pressed, and taps it. Throws if the label does not exist yet.</summary>
    public void Press(string words) => Headless.TapWhenFree(Playtest.FindLabel(words));

    /// <summary>Takes this many screenshots: the first one immediately, and the others at intervals of <paramref name="every"/> seconds.</summary>
    public void TakeStrip(int count, float every)
    {
        for (int i = 0; i < count; i++)
            Take(after: i == 0 ? 0 : every);
    }

    /// <summary>Takes a screenshot in each of four window shapes, from half a screen to 21:9.</summary>
    public void TakeShapes()
    {
        foreach (var (shape, width, height) in new[] { ("16:9", 1280, 720), ("4:3", 1024, 768), ("half a screen", 960, 1040), ("21:9", 1720, 720) })
        {
            Headless.Resize(width, height);
            Take(after: 0.6f, shape);
        }
    }

    public SKImage Strip() => PictureSheet.Join(moments);

    public void Dispose()
    {
        Headless.Dispose();
        moments.ForEach(moment => moment.Picture.Dispose());
    }
}
