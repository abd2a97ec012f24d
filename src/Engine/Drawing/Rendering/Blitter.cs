using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Draws pictures on pixels in main memory, about ten times as fast as Skia if they are scaled, turned, tinted or added as light. Keeps them in
/// memory until it draws them strip by strip: a strip stays in the processor's cache, and several cores can share the work.
/// </summary>
internal sealed class Blitter
{
    private const int MaxStrips = 16, PixelsWorthAStrip = 1 << 15;

    /// <summary>How many milliseconds of a frame one core draws alone before others help. Several cores take more power for the same work.</summary>
    private const float EnoughForOne = 5;

    private readonly List<Blit> pending = [];
    private readonly Action<int> drawStrip;
    private int top, bottom, strips, alone;
    private long work; // time that all cores have taken in this frame, in ticks of the stopwatch
    private float usualWork = 2 * EnoughForOne; // the average of the last frames, in milliseconds; high at first, so that a single picture gets help

    public Blitter() => drawStrip = strip => DrawStrip(alone + strip);

    private float Work => (float)Stopwatch.GetElapsedTime(0, work).TotalMilliseconds;

    /// <summary>
    /// Begins a frame. Other cores help after <see cref="EnoughForOne"/>, or from the start if the last frames took long. Without this call, they
    /// always help.
    /// </summary>
    public void Begin()
    {
        usualWork = float.Lerp(usualWork, Work, 0.1f);
        work = 0;
    }

    /// <summary>Adds a picture to those that <see cref="Finish"/> draws.</summary>
    public void Draw(in Blit blit)
    {
        if (blit.Area is not { Width: > 0, Height: > 0 })
            return;
        blit.Picture?.Hold();
        pending.Add(blit);
    }

    /// <summary>Draws the collected pictures, in the order in which they were given.</summary>
    public void Finish()
    {
        if (pending.Count == 0)
            return;
        (top, bottom) = (int.MaxValue, 0);
        long pixels = 0;
        foreach (ref readonly var blit in CollectionsMarshal.AsSpan(pending))
        {
            top = Math.Min(top, blit.Area.Top);
            bottom = Math.Max(bottom, blit.Area.Bottom);
            pixels += (long)blit.Area.Width * blit.Area.Height;
        }
        strips = (int)Math.Clamp(pixels / PixelsWorthAStrip, 1, MaxStrips);
        try
        {
            for (alone = 0; alone < strips && MathF.Max(usualWork, Work) <= EnoughForOne; alone++)
                DrawStrip(alone);
            WorkerThreads.Shared.Do(strips - alone, drawStrip);
        }
        finally
        {
            foreach (ref readonly var blit in CollectionsMarshal.AsSpan(pending))
                blit.Picture?.Dispose();
            pending.Clear();
        }
    }

    private void DrawStrip(int strip)
    {
        long start = Stopwatch.GetTimestamp();
        int from = EdgeOf(strip), to = EdgeOf(strip + 1);
        foreach (ref readonly var blit in CollectionsMarshal.AsSpan(pending))
            if (blit.Area.Top < to && blit.Area.Bottom > from)
                blit.Draw(from, to);
        Interlocked.Add(ref work, Stopwatch.GetTimestamp() - start);

        int EdgeOf(int strip) => top + (bottom - top) * strip / strips;
    }
}
