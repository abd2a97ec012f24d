using SDL;
using SkiaSharp;

namespace Tests.Engine.Drawing;

/// <summary>OpenGL in software will do for these. On a machine without any, the window draws on the CPU, and they show nothing.</summary>
[Collection(nameof(SDL))]
public sealed class OpenGlTests : PictureTest
{
    private const int Width = 1280, Height = 720;

    [Fact]
    public void ATurnedPictureThatCoversTheWindowLooksAsOnTheCpu()
    {
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
        Assert.True(Window.TryOpen("", Width, Height, out var opened, out string whyNot, Renderer.OpenGl), whyNot);
        using var window = opened;
        Headless.Resize(Width, Height);
        var rays = Show(new Image(Sprite.Missing) { Size = new(2423), Y = 40 });

        foreach (float degrees in (float[])[45.2f, 67.8f, 146.9f])
        {
            rays.Rotation = -degrees;
            var expected = Look().Pixels;
            Stage.Draw(window.Canvas);
            using var drawn = new SKBitmap(Width, Height);
            Assert.True(window.Canvas.Surface!.ReadPixels(drawn.Info, drawn.GetPixels(), drawn.RowBytes, 0, 0));
            Assert.InRange(expected.Zip(drawn.Pixels, Distance).Count(distance => distance > 24), 0, Width);
        }
    }
}
