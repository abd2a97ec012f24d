namespace Hosting;

/// <summary>
/// A driver that crashes takes the process along, and nothing can catch that. So a mark lies in the data folder while the graphics card
/// is tried, and a start that finds it there leaves the card alone.
/// </summary>
public sealed class GraphicsTrial : IDisposable
{
    private const int FramesToPass = 30;

    private readonly string? mark;

    public GraphicsTrial(string folder, bool forcesCpu)
    {
        string path = Path.Combine(folder, "graphics-card-failed");
        if (File.Exists(path))
            Console.WriteLine($"An earlier start ended while the graphics card was tried, so the CPU draws. To try it again, delete {path}.");
        else if (!forcesCpu)
            File.WriteAllText(mark = path, "");
    }

    public Renderer Renderer => mark == null ? Renderer.Cpu : Renderer.Fastest;

    /// <summary>Takes the mark away as soon as the window has proved itself.</summary>
    public async Flow Watch(Window window)
    {
        await Stage.Current.Until(() => !window.UsesGraphicsCard || window.FramesShown >= FramesToPass);
        Dispose();
    }

    /// <summary>An orderly end is no crash.</summary>
    public void Dispose()
    {
        if (mark != null)
            File.Delete(mark);
    }
}
