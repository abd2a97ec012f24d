using System.Collections.Concurrent;

namespace Art;

/// <summary>Lighting a drawing is the dearest step of all, so a label's pictures share it: each file is read once, and lit once in each size.</summary>
internal sealed class RenderedDrawings(Look look)
{
    private readonly ConcurrentDictionary<(SourceFile, string), Lazy<SvgArt>> read = [];
    private readonly ConcurrentDictionary<(SvgArt, int, float, bool), Lazy<SKBitmap>> rendered = [];

    public SvgArt Read(SourceFile file, string without) =>
        read.GetOrAdd((file, without), _ => new(() => new(file, look, without: without))).Value;

    /// <summary>Others use it too: it is neither to be changed nor disposed of.</summary>
    public SKBitmap Render(SvgArt drawing, int width, float line, bool shadow) =>
        rendered.GetOrAdd((drawing, width, line, shadow), _ => new(() => drawing.Render(width, line, shadow))).Value;
}
