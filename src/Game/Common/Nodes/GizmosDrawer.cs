using Libs.NExtensions.NTools.NHelpers;
using SkiaSharp;

namespace Slot.Core;

/// <summary>Draws debug shapes on the stage, above everything else and for one frame. The default colour is white.</summary>
public static class GizmosDrawer
{
    private const float Width = 2, HeadLength = 25, HeadAngle = 20;
    private const int OnTop = 1_000_000;

    public static void DrawRay(Vector2 from, Vector2 direction, SKColor color = default) => Line(color, from, from + direction);

    public static void DrawArrow(Vector2 from, Vector2 direction, SKColor color = default)
    {
        DrawRay(from, direction, color);
        DrawArrowHead(from + direction, direction, color);
    }

    public static void DrawArrowHead(Vector2 tip, Vector2 direction, SKColor color = default)
    {
        var back = -direction.Normalized() * HeadLength;
        Line(color, tip + NMaths.RotateVector2(back, HeadAngle), tip, tip + NMaths.RotateVector2(back, -HeadAngle));
    }

    public static void DrawCross(Vector2 middle, float size, SKColor color = default) => Star(middle, size, color, rays: 4, firstAngle: 45);

    public static void DrawPoint(Vector2 middle, float size, SKColor color = default) => Star(middle, size, color, rays: 6, firstAngle: 0);

    public static void DrawRectangle(Vector2 middle, Vector2 size, SKColor color = default)
    {
        Vector2 low = middle - size / 2, high = middle + size / 2;
        Line(color, low, new(high.X, low.Y), high, new(low.X, high.Y), low);
    }

    /// <summary>Draws a cube as seen from the front: as a rectangle.</summary>
    public static void DrawCube(Vector3 middle, Vector3 size, SKColor color = default) => DrawRectangle(middle.Flat(), size.Flat(), color);

    private static void Star(Vector2 middle, float size, SKColor color, int rays, float firstAngle)
    {
        for (int ray = 0; ray < rays; ray++)
            DrawRay(middle, NMaths.RotateVector2(new(size / 2, 0), firstAngle + 360f * ray / rays), color);
    }

    private static void Line(SKColor color, params ReadOnlySpan<Vector2> points)
    {
        if (!points.ContainsAnyExcept(points[0]))
            return;
        var line = new Polyline(new(color == default ? SKColors.White : color, Width), points) { Order = OnTop };
        Stage.Current.Add(line);
        line.Run(ShowForOneFrame(line));
    }

    private static async Flow ShowForOneFrame(Node line)
    {
        await line.EndOfFrame;
        await line.NextFrame;
        line.Destroy();
    }
}
