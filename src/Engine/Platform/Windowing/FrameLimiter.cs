using static SDL.SDL3;

namespace Engine;

/// <summary>Limits the game to 60 frames a second. V-sync alone is not enough, since many drivers ignore it.</summary>
internal sealed class FrameLimiter
{
    private const ulong Second = 1_000_000_000, Frame = Second / 60, MaxRest = Second / 15;

    private ulong last = SDL_GetTicksNS(), due;

    /// <summary>Waits until the next frame is due, and returns the seconds since the previous one began.</summary>
    /// <param name="precisely">Whether to wait exactly, which takes a millisecond of the processor's time in each frame.</param>
    /// <param name="yieldsCpu">Whether to wait longer after a slow frame, for up to twice its time, so that other work gets the processor.</param>
    public float AwaitNextFrame(bool precisely, bool yieldsCpu)
    {
        ulong now = SDL_GetTicksNS();
        if (yieldsCpu && now > due)
            due = now + Math.Min(2 * (now - last), MaxRest);
        if (due > now && precisely)
            SDL_DelayPrecise(due - now);
        else if (due > now)
            SDL_DelayNS(due - now);
        due = Math.Max(due, now) + Frame;
        ulong before = last;
        last = SDL_GetTicksNS();
        return (float)(last - before) / Second;
    }
}
