using System.Diagnostics;
using Slot;

namespace Hosting;

/// <summary>Lets only one instance of the program use a data folder, since two would overwrite each other's save.</summary>
public static class SingleInstance
{
    public const string Refusal = $"{SlotGame.Title} is already running.";

    private static readonly TimeSpan RetryDelay = TimeSpan.FromMilliseconds(50);

    /// <summary>Locks the folder and returns the lock, or null if another instance has it. The end of the process also releases the lock.</summary>
    /// <param name="patience">How long to wait for an instance that is about to end, whose window may have closed already.</param>
    public static IDisposable? Claim(string folder, TimeSpan patience = default)
    {
        string path = Path.Combine(Directory.CreateDirectory(folder).FullName, "running");
        SafeFile.MakePrivate(path);
        long start = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                return SafeFile.OpenPrivate(path, FileMode.OpenOrCreate, FileShare.None);
            }
            catch (IOException) when (File.Exists(path))
            {
                if (Stopwatch.GetElapsedTime(start) >= patience)
                    return null;
                Thread.Sleep(RetryDelay);
            }
        }
    }
}
