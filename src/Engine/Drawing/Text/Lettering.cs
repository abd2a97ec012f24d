namespace Engine;

/// <summary>Paints a laid-out text: all shadows first, then all outlines, then the letters, so that no outline covers the letter beside it.</summary>
internal static class Lettering
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Returns the area that the painted text may cover, with accents, descenders, outline and shadow.</summary>
    public static SKRect Covered(TextLayout layout, TextStyle style)
    {
        const float BeyondLine = 0.22f;
        float reach = layout.LetterSize * BeyondLine + style.OutlineWidth + style.Thickening + style.ShadowBlur * 3;
        return new(-reach, -reach + MathF.Min(0, style.ShadowDrop), layout.Size.X + reach, layout.Size.Y + reach + MathF.Max(0, style.ShadowDrop));
    }

    public static void Paint(SKCanvas canvas, TextLayout layout, TextStyle style, float density)
    {
        var pieces = PiecesOf(layout.Letters, density);
        float edge = style.OutlineWidth * 2 + style.Thickening;
        if (style.Shadow.Alpha > 0)
        {
            using var blur = style.ShadowBlur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, style.ShadowBlur) : null;
            using var shadow = Pen(style.Shadow, edge);
            shadow.MaskFilter = blur;
            pieces.ForEach(piece => canvas.DrawText(piece.Glyphs, 0, piece.Baseline + style.ShadowDrop, shadow));
        }
        if (style.OutlineWidth > 0)
        {
            using var outline = Pen(style.Outline, edge);
            pieces.ForEach(piece => canvas.DrawText(piece.Glyphs, 0, piece.Baseline, outline));
        }
        foreach (var piece in pieces)
        {
            PaintFace(canvas, piece, style);
            piece.Glyphs.Dispose();
        }
        foreach (var letter in layout.Letters)
            if (letter.Run.Picture is { } picture)
                PaintPicture(canvas, letter, picture);
    }

    private static void PaintFace(SKCanvas canvas, Piece piece, TextStyle style)
    {
        SKPoint top = new(0, piece.Baseline - piece.Run.CapHeight), foot = new(0, piece.Baseline);
        using var gradient = piece.Run.Colour == null && style.LowerColour is { } lower
            ? SKShader.CreateLinearGradient(top, foot, [style.Colour, lower], SKShaderTileMode.Clamp)
            : null;
        using var face = Pen(gradient != null ? SKColors.White : piece.Run.Colour ?? style.Colour, style.Thickening);
        face.Shader = gradient;
        canvas.DrawText(piece.Glyphs, 0, piece.Baseline, face);
    }

    private static void PaintPicture(SKCanvas canvas, Letter letter, Sprite picture)
    {
        var size = letter.Run.PictureSize;
        var body = Geometry.Rect(letter.Pen - new Vector2(0, (letter.Run.CapHeight + size.Y) / 2), size);
        var outer = Geometry.RectToRect(Geometry.Rect(default, picture.Size), body).MapRect(new NineSlice(picture, picture.Size).Outer);
        canvas.DrawImage(picture.Image, outer, Smooth);
    }

    private static SKPaint Pen(SKColor colour, float width) => new()
    {
        Color = colour, IsAntialias = true,
        Style = width > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>Groups adjacent letters of one line, font and colour, to draw them together. Baselines lie on whole pixels, to be sharp.</summary>
    private static List<Piece> PiecesOf(List<Letter> letters, float density)
    {
        List<Piece> pieces = [];
        using var builder = new SKTextBlobBuilder();
        for (int start = 0, end = 0; start < letters.Count; start = end)
        {
            var first = letters[start];
            while (end < letters.Count && ReferenceEquals(letters[end].Run, first.Run) && letters[end].Pen.Y == first.Pen.Y)
                end++;
            if (first.Run.Picture != null)
                continue;
            using var font = new SKFont(first.Run.Face, first.Run.Size) { Subpixel = true, Hinting = SKFontHinting.None };
            var run = builder.AllocateRawPositionedRun(font, end - start);
            for (int i = start; i < end; i++)
            {
                run.Glyphs[i - start] = letters[i].Glyph;
                run.Positions[i - start] = letters[i].Pen with { Y = 0 } + letters[i].Nudge;
            }
            pieces.Add(new(builder.Build()!, first.Run, MathF.Round(first.Pen.Y * density) / density));
        }
        return pieces;
    }

    private readonly record struct Piece(SKTextBlob Glyphs, TextRun Run, float Baseline);
}
