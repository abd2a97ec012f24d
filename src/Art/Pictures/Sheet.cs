namespace Art;

/// <summary>A picture painted from draw commands: its area (the body), and a margin for what extends beyond it. It is cropped when saved.</summary>
internal sealed class Sheet : IDisposable
{
    /// <summary>The maximum alpha, out of 255, at which a pixel counts as empty when the picture is cropped.</summary>
    private const byte Faint = 1;

    private readonly SKBitmap bitmap;
    private readonly SKRectI body, covered;
    private readonly float density;

    /// <param name="room">The margin around the picture's own size, in units of the picture. What extends beyond it is cut off.</param>
    public Sheet(IEnumerable<DrawCommand> commands, Script script, SKSize size, float room, float density, List<string> flaws)
    {
        this.density = density;
        int margin = (int)MathF.Ceiling(room * density);
        body = SKRectI.Create(margin, margin, (int)MathF.Ceiling(size.Width * density), (int)MathF.Ceiling(size.Height * density));
        bitmap = Bitmaps.Paint(body.Width + 2 * margin, body.Height + 2 * margin, canvas =>
        {
            canvas.Translate(margin, margin);
            canvas.Scale(body.Width / size.Width, body.Height / size.Height);
            Step.PaintAll(commands, new(canvas, script.Book, flaws));
        });
        covered = bitmap.Extent(Faint);
        if (covered.IsEmpty)
            flaws.Add("the picture is empty");
        else if (margin > 0 && !SKRectI.Inflate(body, margin - 1, margin - 1).Contains(covered))
            flaws.Add($"the picture is cut off {room} beyond its area; unless it is for a font, set a larger room=, or room=0 to crop it");
    }

    /// <summary>The upper left corner of the painted area, relative to that of the picture without its margin, in units of the picture.</summary>
    public SKPoint Offset => new((covered.Left - body.Left) / density, (covered.Top - body.Top) / density);

    public float[] Overhang => Array.ConvertAll(
        [body.Left - Extent.Left, body.Top - Extent.Top, Extent.Right - body.Right, Extent.Bottom - body.Bottom], pixels => pixels / density);

    public bool IsOpaque => bitmap.IsOpaque(Extent);

    private SKRectI Extent => covered.IsEmpty ? body : SKRectI.Union(body, covered);

    public byte[] BodyAndOverhang() => bitmap.ToWebp(Extent);

    public byte[] CoveredOnly() => bitmap.ToWebp(covered.IsEmpty ? body : covered);

    public void Dispose() => bitmap.Dispose();
}
