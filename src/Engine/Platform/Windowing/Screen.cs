using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Thrown when a <see cref="Screen"/> can no longer be drawn on.</summary>
internal sealed class ScreenFailure(string message) : Exception(message);

/// <summary>A window of the system, and the canvas that is shown in it.</summary>
internal abstract unsafe class Screen : IDisposable
{
    private const SDL_WindowFlags Always =
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    private SKSurface? surface;

    protected Screen(string title, int width, int height, SDL_WindowFlags flags)
    {
        Handle = SDL_CreateWindow(title, width, height, Always | flags);
        WaylandVisibility = new(Handle);
    }

    /// <summary>The window's handle, or null if the system could not create the window.</summary>
    public SDL_Window* Handle { get; }

    public WaylandVisibility WaylandVisibility { get; }

    public abstract string BackendName { get; }

    /// <summary>The most pixels that are drawn along the window's shorter side. In a larger window, the picture is enlarged.</summary>
    public virtual float MaxRows => float.PositiveInfinity;

    public Vector2 Pixels { get; private set; }

    public SKCanvas Canvas => surface!.Canvas;

    /// <summary>Makes the canvas as large as the window is now.</summary>
    public void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(Handle, &width, &height);
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        DropSurface();
        surface = MakeSurface(width, height) ?? throw new ScreenFailure($"cannot create a surface for the window: {SDL_GetError()}");
        Pixels = new(width, height);
    }

    /// <summary>Creates a surface for drawing outside the window, of the kind that is fastest on this screen.</summary>
    public abstract SKSurface MakeRenderTarget(int width, int height);

    public abstract void Present();

    public virtual void Dispose()
    {
        DropSurface();
        WaylandVisibility.Dispose();
        if (Handle != null)
            SDL_DestroyWindow(Handle);
    }

    protected abstract SKSurface? MakeSurface(int width, int height);

    protected void DropSurface()
    {
        surface?.Dispose();
        surface = null;
    }
}
