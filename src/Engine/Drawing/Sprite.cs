namespace Engine;

/// <summary>A length at each side of a rectangle.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    /// <summary>Left and right together, and top and bottom.</summary>
    public Vector2 Sum => new(Left + Right, Top + Bottom);
}

/// <summary>A finished picture, shared by all who show it, and so never disposed. Its lengths are canvas pixels.</summary>
public sealed class Sprite : IPacked
{
    private readonly Lazy<SKImage> image;
    private readonly SKSizeI pixels;

    public Sprite(SKImage image) : this(new(image.Width, image.Height), () => image) { }

    internal Sprite(SKSizeI pixels, Func<SKImage> unpack)
    {
        this.pixels = pixels;
        image = new(unpack);
    }

    /// <summary>Stands in for a picture that is not there, and is meant to be noticed.</summary>
    public static Sprite Missing { get; } = Paint(96, 96, canvas =>
    {
        using var black = new SKPaint();
        canvas.Clear(SKColors.Magenta);
        canvas.DrawRect(0, 0, 48, 48, black);
        canvas.DrawRect(48, 48, 48, 48, black);
    });

    public SKImage Image => image.Value;

    /// <summary>What reaches over the body, such as a shadow or a halo. It is drawn, but takes no room and no press.</summary>
    public Edges Overhang { get; init; }

    /// <summary>The margins of the body that do not stretch. Without them it stretches as a whole.</summary>
    public Edges? Frame { get; init; }

    /// <summary>No pixel lets anything through, so it is copied, not blended.</summary>
    public bool IsOpaque { get; init; }

    /// <summary>Pixels of the image for one of the canvas.</summary>
    public float Density { get; init; } = 1;

    /// <summary>The width and height of the body.</summary>
    public Vector2 Size => new Vector2(pixels.Width, pixels.Height) / Density - Overhang.Sum;

    internal Raster Raster => field ??= new(Image, IsOpaque);

    /// <exception cref="InvalidDataException">The file is no picture.</exception>
    public static Sprite Decode(byte[] file) => new(PictureFiles.Decode(file));

    public static Sprite Paint(int width, int height, Action<SKCanvas> draw) => new(Raster.Paint(new(width, height), draw));

    internal Sprite WithOverhang(Edges overhang) => new(pixels, () => Image) { Overhang = overhang };

    void IPacked.Unpack() => _ = Image;
}
