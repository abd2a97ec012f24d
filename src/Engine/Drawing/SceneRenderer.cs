namespace Engine;

/// <summary>Draws a <see cref="DrawList"/> on a canvas, with the renderer that is fastest for this canvas.</summary>
internal sealed class SceneRenderer(ScaledSpriteCache copies) : IDisposable
{
    private readonly SoftwareRenderer inMemory = new();
    private CanvasRenderer? canvasRenderer;

    /// <summary>Draws only a node and its descendants. The canvas's matrix sets the scale and where the node's upper left corner lies.</summary>
    public static void DrawNode(Node node, SKCanvas canvas, ScaledSpriteCache copies)
    {
        var at = canvas.TotalMatrix;
        canvas.ResetMatrix();
        using var renderer = new SceneRenderer(copies);
        renderer.Draw(DrawList.Of(node, new(at.ScaleX, 0, 0, at.ScaleY, at.TransX, at.TransY), canvas.DeviceClipBounds), canvas);
    }

    public void Draw(DrawList list, SKCanvas canvas)
    {
        CanvasRenderer renderer = inMemory.TryBegin(canvas) ? inMemory : (canvasRenderer ??= new()).Begin(canvas);
        int first = FirstSeen(list, canvas.DeviceClipBounds);
        try
        {
            Draw(list, first, list.Count - first, renderer);
        }
        finally
        {
            renderer.End();
        }
    }

    public void Dispose() => inMemory.Dispose();

    /// <summary>Returns the index of the first item to draw. Items below an opaque picture that fills the window are skipped.</summary>
    private static int FirstSeen(DrawList list, SKRectI window)
    {
        int first = 0;
        for (int place = 0; place < list.Count; place += 1 + list[place].Members)
            if (list[place].Hides(window))
                first = place;
        return first;
    }

    private void Draw(DrawList list, int first, int count, CanvasRenderer renderer)
    {
        for (int place = first; place < first + count; place++)
        {
            var item = list[place];
            bool isSeen = item.Shade.Alpha > 0 && !item.Clip.Bounds.IsEmpty;
            if (isSeen && item.Members > 0)
                DrawGroup(list, place, renderer);
            else if (isSeen)
                DrawNode(item, renderer);
            place += item.Members;
        }
    }

    private void DrawNode(in DrawItem item, CanvasRenderer renderer)
    {
        var ink = item.Ink;
        if (ink.Tint.Alpha == 0)
            return;
        renderer.Enter(item.Clip);
        try
        {
            item.Node.OnDraw(new(renderer, copies, item.DrawingToPixels, ink, item.Unchanged));
        }
        catch (Exception error)
        {
            renderer.End(); // OnDraw may have left a clip or a layer open
            Stage.Current.Report(error.At(item.Node));
        }
    }

    private void DrawGroup(DrawList list, int place, CanvasRenderer renderer)
    {
        var head = list[place];
        bool keepsInside = head.Node is Masked { ShowsOutside: false }, hasShape = head.ShapeBounds is { Width: > 0, Height: > 0 };
        if (keepsInside && !hasShape)
            return;
        renderer.BeginLayer(keepsInside ? head.ShapeBounds : head.Clip.Bounds, new(SKColors.White.WithAlpha(head.Shade.Alpha)));
        Draw(list, place + 1 + head.ShapeMembers, head.Members - head.ShapeMembers, renderer);
        if (hasShape)
        {
            renderer.BeginLayer(head.ShapeBounds, new(SKColors.White, Blending: keepsInside ? Blending.KeepInside : Blending.KeepOutside));
            Draw(list, place + 1, head.ShapeMembers, renderer);
            renderer.EndLayer();
        }
        renderer.EndLayer();
    }
}
