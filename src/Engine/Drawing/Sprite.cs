namespace Engine;

/// <summary>A length for each side of a rectangle.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    /// <summary>Left plus right as X, and top plus bottom as Y.</summary>
    public Vector2 Sum => new(Left + Right, Top + Bottom);
}

/// <summary>An immutable picture, which many nodes may share and which is never disposed. Lengths are in canvas pixels.</summary>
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

    /// <summary>
    /// The placeholder for a missing picture: a chequerboard, which nobody overlooks. A published game draws nothing instead, since its pictures are
    /// also missing while the server is older than the game.
    /// </summary>
#if RELEASE
    public static Sprite Missing { get; } = Paint(96, 96, static _ => { });
#else
    public static Sprite Missing => Chequer;
#endif

    /// <summary>A magenta and black chequerboard, as large as <see cref="Missing"/>.</summary>
    internal static Sprite Chequer { get; } = Paint(96, 96, canvas =>
    {
        using var black = new SKPaint();
        canvas.Clear(SKColors.Magenta);
        canvas.DrawRect(0, 0, 48, 48, black);
        canvas.DrawRect(48, 48, 48, 48, black);
    });

    public SKImage Image => image.Value;

    /// <summary>The margins outside the body, for example for a shadow. They are drawn, but do not count for a node's size or hit test.</summary>
    public Edges Overhang { get; init; }

    /// <summary>The margins of the body that are not stretched (nine-slice). If null, the picture is stretched as a whole.</summary>
    public Edges? Frame { get; init; }

    /// <summary>Whether no pixel is transparent. Such a picture is copied instead of blended, which is faster.</summary>
    public bool IsOpaque { get; init; }

    /// <summary>How many pixels of the image one canvas pixel covers, in each direction.</summary>
    public float Density { get; init; } = 1;

    /// <summary>The size of the body, which is the picture without its overhang.</summary>
    public Vector2 Size => new Vector2(pixels.Width, pixels.Height) / Density - Overhang.Sum;

    internal Raster Raster => field ??= new(Image, IsOpaque);

    /// <exception cref="InvalidDataException">The file is no picture, or it is damaged or too large.</exception>
    public static Sprite Decode(byte[] file) => new(PictureFiles.Decode(file));

    public static Sprite Paint(int width, int height, Action<SKCanvas> draw) => new(Raster.Paint(new(width, height), draw));

    internal Sprite WithOverhang(Edges overhang) => new(pixels, () => Image) { Overhang = overhang };

    void IPacked.Unpack() => _ = Image;
}
