using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Puppetry;

namespace Engine;

/// <summary>
/// Puts turned and scaled pictures together without a graphics card, and hands them to the canvas as one picture on whole
/// pixels. The drawing library takes many times as long for them: fifteen winning symbols would not fit into a frame.
/// </summary>
internal sealed unsafe class PuppetEasel
{
    public static readonly SKImageInfo Format = new(0, 0, SKColorType.Bgra8888, SKAlphaType.Premul);

    private const int Whole = 256, Fraction = 16;

    [ThreadStatic] private static PuppetEasel? own;

    private readonly List<(Texels Texels, Placement Placement, SKRectI Area)> layers = [];
    private SKBitmap? paper;
    private SKImage? picture;
    private Matrix3x2 toPixels;
    private SKRectI visible, painted;

    /// <summary>The easel of this thread, empty and ready for what the canvas would draw now.</summary>
    public static PuppetEasel For(SKCanvas canvas)
    {
        own ??= new();
        var m = canvas.TotalMatrix;
        (own.toPixels, own.visible) = (new(m.ScaleX, m.SkewY, m.SkewX, m.ScaleY, m.TransX, m.TransY), canvas.DeviceClipBounds);
        return own;
    }

    public void Add(Texels texels, in Placement placement)
    {
        var m = Matrix3x2.CreateTranslation(-Texels.Border, -Texels.Border) * placement.Matrix * toPixels;
        var covered = new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1).MapRect(SKRect.Create(texels.Width, texels.Height));
        var area = SKRectI.Intersect(visible, SKRectI.Round(covered));
        if (area.Width <= 0 || area.Height <= 0 || MathF.Abs(m.GetDeterminant()) < 1e-4f)
            return;
        painted = layers.Count == 0 ? area : SKRectI.Union(painted, area);
        layers.Add((texels, placement with { Matrix = m }, area));
    }

    public void Show(SKCanvas canvas, SKPaint paint)
    {
        if (layers.Count == 0)
            return;
        MakeRoom();
        uint* first = (uint*)paper!.GetPixels();
        int stride = paper.Width;
        for (int y = 0; y < painted.Height; y++)
            new Span<uint>(first + y * stride, painted.Width).Clear();
        foreach (var (texels, placement, area) in layers)
            Paint(first - painted.Top * stride - painted.Left, stride, texels, placement, area);
        layers.Clear();

        canvas.Save();
        canvas.ResetMatrix();
        canvas.ClipRect(painted);
        paint.IsAntialias = false;
        canvas.DrawImage(picture, painted.Left, painted.Top, default(SKSamplingOptions), paint);
        canvas.Restore();
    }

    /// <summary>The picture looks straight at the paper's pixels. That is safe, as a canvas without a card draws at once and keeps nothing.</summary>
    private void MakeRoom()
    {
        if (paper != null && paper.Width >= painted.Width && paper.Height >= painted.Height)
            return;
        var size = Format.WithSize(Math.Max(paper?.Width ?? 0, painted.Width * 3 / 2), Math.Max(paper?.Height ?? 0, painted.Height * 3 / 2));
        picture?.Dispose();
        paper?.Dispose();
        paper = new(size);
        picture = SKImage.FromPixels(size, paper.GetPixels(), paper.RowBytes);
    }

    private static void Paint(uint* origin, int stride, Texels texels, in Placement placement, SKRectI area)
    {
        Matrix3x2.Invert(placement.Matrix, out var back);
        var step = new Vector2(back.M11, back.M12);
        for (int y = area.Top; y < area.Bottom; y++)
        {
            var start = Vector2.Transform(new(area.Left + 0.5f, y + 0.5f), back) - new Vector2(0.5f);
            var (from, to) = (0f, area.Width - 1f);
            Narrow(ref from, ref to, start.X, step.X, texels.Width);
            Narrow(ref from, ref to, start.Y, step.Y, texels.Height);
            if (from <= to)
                PaintRow(new(origin + y * stride + area.Left + (int)from, (int)(to - from) + 1), texels, start + step * from, step, placement);
        }
    }

    /// <summary>Keeps of a row the pixels that look at the picture, half a pixel clear of its ends: steps in whole numbers stray a little.</summary>
    private static void Narrow(ref float from, ref float to, float start, float step, int length)
    {
        step = MathF.CopySign(MathF.Max(MathF.Abs(step), 1e-9f), step);
        float enters = (0.5f - start) / step, leaves = (length - 1.5f - start) / step;
        from = MathF.Max(from, MathF.Ceiling(MathF.Min(enters, leaves)));
        to = MathF.Min(to, MathF.Floor(MathF.Max(enters, leaves)));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void PaintRow(Span<uint> row, Texels texels, Vector2 start, Vector2 step, in Placement placement)
    {
        const int One = 1 << Fraction;
        int u = (int)(start.X * One), v = (int)(start.Y * One), stepU = (int)MathF.Round(step.X * One), stepV = (int)MathF.Round(step.Y * One);
        int width = texels.Width, opacity = (int)(placement.Opacity * Whole);
        uint* source = texels.First;
        var light = new RowLight(placement.Shine, start - new Vector2(Texels.Border - 0.5f), step);
        for (int x = 0; x < row.Length; x++, u += stepU, v += stepV)
        {
            uint* corner = source + (v >> Fraction) * width + (u >> Fraction);
            ulong upper = Unsafe.ReadUnaligned<ulong>(corner), lower = Unsafe.ReadUnaligned<ulong>(corner + width);
            if ((upper | lower) == 0)
                continue;
            var colour = Texels.Mix(upper, lower, (byte)(u >> 8), (byte)(v >> 8));
            if (light.IsOn)
                colour = Texels.Lerp(colour, RowLight.ColourFor(AlphaOf(colour)), light.At(x));
            if (opacity < Whole)
                colour = colour * (ushort)opacity >>> 8;
            colour += Texels.Widen(row[x]) * (Vector128.Create((ushort)Whole) - AlphaOf(colour)) >>> 8;
            row[x] = Vector128.Narrow(colour, colour).AsUInt32().ToScalar();
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<ushort> AlphaOf(Vector128<ushort> colour) => Vector128.Shuffle(colour, Vector128.Create((ushort)3));

    /// <summary>A <see cref="Shine"/> along one row of pixels.</summary>
    private readonly struct RowLight(in Shine shine, Vector2 start, Vector2 step)
    {
        private static readonly Vector128<ushort> Colour = Texels.Widen((uint)Shine.Colour) + Vector128<ushort>.One;

        private readonly float flash = shine.Flash;
        private readonly float bandStart = shine.Band is { } band ? Vector2.Transform(start, band).X : 1;
        private readonly float bandStep = shine.Band is { } band ? Vector2.TransformNormal(step, band).X : 0;

        public bool IsOn { get; } = shine is not { Flash: 0, Band: null };

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public static Vector128<ushort> ColourFor(Vector128<ushort> alpha) => Colour * alpha >>> 8;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public int At(int x) => float.ConvertToIntegerNative<int>(Whole * (flash + (1 - flash) * Shine.Strength(bandStart + bandStep * x)));
    }
}
