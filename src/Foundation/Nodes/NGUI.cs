namespace Libs.NExtensions.NTools.NHelpers;

public static class NGUI
{
    /// <summary>The pivot stays where it is.</summary>
    public static void SetSize(this Node node, Vector2 newSize) => node.SizeDelta += newSize - node.Size;

    /// <summary>Mouse and finger are one pointer.</summary>
    public static bool PointOrTouchBlockedByUI() => Stage.Current.Pointer.Over != null;

    public static SKBitmap MakeTex(int width, int height, SKColorF color) => Textures.TextureHelper.ColorToTexture2D(width, height, color);
}

public static class NUIExtensions
{
    /// <summary>The looks of its other states are laid over this colour.</summary>
    public static void ChangeNormalColor(this ImageButton button, SKColorF color) => button.Tint = (SKColor)color;
}

public static class RendererExtensions
{
    public static bool NIsVisibleFrom(this Node renderer, Camera camera) => renderer.WorldBounds.IntersectsWith(camera.WorldBounds);
}
