using SkiaSharp;
using Slot;
using Slot.Kit;

namespace Hosting;

/// <summary>Two copies of the program would write one save file, so the second one is sent away.</summary>
public static class OnlyCopy
{
    private const string Message = $"{SlotGame.Title} is already running.";

    /// <summary>Null if another copy has the folder. The system takes the claim back with the process, however that ends.</summary>
    public static IDisposable? Claim(string folder)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "running");
        try
        {
            return File.Open(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }

    /// <summary>Says so in a window as well: whoever starts the game from an icon sees no terminal. Answers the exit code.</summary>
    public static int Refuse()
    {
        Console.Error.WriteLine(Message);
        if (Window.TryOpen(Message, 640, 360, out var window, out _, Renderer.Cpu))
            using (window)
                window.Play(Sign());
        return 1;
    }

    private static Stage Sign()
    {
        var stage = new Stage();
        stage.Add(new Box(new(24, 12, 52))
        {
            Children =
            [
                new Label(TextStyles.Body.At(96), Message) { Y = 150 },
                new Box(new SKColor(52, 168, 60), corner: 100)
                {
                    Size = new(560, 200), Y = -170,
                    With = [new Button(stage.Quit)],
                    Children = [new Label(TextStyles.Body.At(96), NotifPopup.Ok)],
                },
            ],
        });
        return stage;
    }
}
