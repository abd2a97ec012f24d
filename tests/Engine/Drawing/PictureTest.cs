using SkiaSharp;

namespace Engine.Tests;

/// <summary>Base class for tests that check pixels. Positions are in canvas pixels from the middle of the stage, upwards.</summary>
public abstract class PictureTest : StageTest
{
    protected static Sprite Plain(SKColor colour, int size = 100) => Sprite.Paint(size, size, canvas => canvas.Clear(colour));

    protected static void AssertNear(SKColor expected, SKColor actual, int within = 3) =>
        Assert.True(Distance(expected, actual) <= within, $"Expected {expected}, but it is {actual}");

    protected static int Distance(SKColor a, SKColor b) =>
        Math.Max(Math.Abs(a.Red - b.Red), Math.Max(Math.Abs(a.Green - b.Green), Math.Abs(a.Blue - b.Blue)));

    /// <summary>Updates the stage without letting time pass, and takes a screenshot of it.</summary>
    protected Screenshot Capture()
    {
        Stage.Step(0);
        using var picture = Headless.TakeScreenshot();
        return new(SKBitmap.FromImage(picture), Stage);
    }

    protected sealed class Screenshot(SKBitmap bitmap, Stage stage)
    {
        public SKColor[] Pixels { get; } = bitmap.Pixels;

        /// <summary>The smallest rectangle with all pixels that are not black, in pixels from the screenshot's upper left corner.</summary>
        public SKRectI PaintedBounds
        {
            get
            {
                var lit = Enumerable.Range(0, Pixels.Length).Where(i => Pixels[i] != SKColors.Black)
                    .Select(i => (X: i % bitmap.Width, Y: i / bitmap.Width)).ToList();
                return lit.Count == 0 ? default : new(lit.Min(at => at.X), lit[0].Y, lit.Max(at => at.X) + 1, lit[^1].Y + 1);
            }
        }

        public SKColor this[float x, float y] => bitmap.GetPixel((int)stage.ToPixel(new(x, y)).X, (int)stage.ToPixel(new(x, y)).Y);
    }
}
