namespace Engine;

/// <summary>Draws its children quickly, from a cached bitmap cut to the node's size. Call <see cref="Repaint"/> after they have changed.</summary>
public class CachedGroup : Node
{
    private readonly CachedPicture picture;
    private ScaledSpriteCache copies = null!;
    private Vector2 paintedSize;
    private bool isStale;

    public CachedGroup() => picture = new(PaintChildren);

    public void Repaint() => isStale = true;

    protected internal override void OnDraw(Painter painter)
    {
        if (isStale || Size != paintedSize)
            picture.Drop();
        copies = painter.Copies;
        paintedSize = Size;
        isStale = false;
        picture.Draw(painter, SKRect.Create(Size.X, Size.Y));
    }

    internal override void OnHidden() => picture.Drop();

    private void PaintChildren(SKCanvas canvas, float density)
    {
        long misses = copies.Misses;
        SceneRenderer.DrawNode(this, canvas, copies);
        isStale = copies.Misses > misses; // paints again in the next frame, if scaled copies of some sprites were not ready yet
    }
}
