using System.Buffers;

namespace Art;

/// <summary>Working memory that pictures and sounds borrow while they are made. The runtime's own pool would keep it for good.</summary>
internal static class Scratch
{
    private const int LongestArray = 1 << 24, ArraysOfOneLength = 64;

    public static ArrayPool<float> Floats { get; private set; } = NewPool();

    /// <summary>For when the work is done. Whoever is still at work is not harmed, and only has to ask the system again.</summary>
    public static void GiveBack()
    {
        Floats = NewPool();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static ArrayPool<float> NewPool() => ArrayPool<float>.Create(LongestArray, ArraysOfOneLength);
}
