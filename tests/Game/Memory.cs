using System.Runtime.CompilerServices;
using Art;

namespace Slot.Tests;

/// <summary>Limits the memory that the tests take, since many games run here at the same time.</summary>
internal static class Memory
{
    private const int PollIntervalMilliseconds = 2000;

    [ModuleInitializer]
    public static void Limit()
    {
        ProcessMemory.LimitUnusedMemory(); // as at the start of the program
        Content.UnpacksAhead = false; // a game loads hundreds of megabytes, and little of that is ever seen or heard here
        new Thread(ReleaseWhenHigh) { IsBackground = true, Name = "Memory" }.Start();
    }

    /// <summary>
    /// Releases memory whenever the tests take more than a third of the computer's. A game does so behind its loading screens, but here that would
    /// pause all other games each time. The runtime alone would keep far more, since it does not count the memory of pictures.
    /// </summary>
    private static void ReleaseWhenHigh()
    {
        long limit = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 3;
        while (true)
        {
            Thread.Sleep(PollIntervalMilliseconds);
            if (Environment.WorkingSet > limit)
                ArtLibrary.ReleaseMemory();
        }
    }
}
