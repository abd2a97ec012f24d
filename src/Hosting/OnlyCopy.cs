using SkiaSharp;
using Slot;
using Slot.Kit;

namespace Hosting;

/// <summary>Lets only one copy of the program use a data folder, since two would overwrite each other's save.</summary>
public static class OnlyCopy
{
    private const string Message = $"{SlotGame.Title} is already running.";

    /// <summary>Locks the folder; null if another copy has it. The system releases the lock when the process ends.</summary>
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

    /// <summary>Tells the user in a window too, since a start from an icon has no terminal. Answers the exit code.</summary>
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
