using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Collects the events of the system. While the player moves or resizes the window, Windows does not return from that, so this plays the frames
/// meanwhile.
/// </summary>
internal sealed unsafe class EventPump : IDisposable
{
    /// <summary>The pump that is collecting events on this thread. Null while it plays a frame, since none may begin inside another.</summary>
    [ThreadStatic] private static EventPump? running;

    private readonly Action playFrame;
    private ExceptionDispatchInfo? failure;

    public EventPump(Action playFrame)
    {
        this.playFrame = playFrame;
        if (OperatingSystem.IsWindows())
            SDL_AddEventWatch(&OnEvent, 0);
    }

    /// <summary>Collects the latest events. Throws what a frame has thrown meanwhile: no exception may pass through the system's own code.</summary>
    public void Run()
    {
        running = this;
        SDL_PumpEvents();
        running = null;
        var thrown = failure;
        failure = null;
        thrown?.Throw();
    }

    public void Dispose() => SDL_RemoveEventWatch(&OnEvent, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint data, SDL_Event* sdlEvent)
    {
        bool isInSystemLoop = sdlEvent->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && sdlEvent->window.data1 != 0;
        if (isInSystemLoop && running is { failure: null } pump)
        {
            running = null;
            pump.PlayFrame();
            running = pump;
        }
        return true;
    }

    private void PlayFrame()
    {
        try
        {
            playFrame();
        }
        catch (Exception error)
        {
            failure = ExceptionDispatchInfo.Capture(error);
        }
    }
}
