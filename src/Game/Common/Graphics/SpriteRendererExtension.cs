using Libs.NExtensions.NTools.NHelpers;
using NExtensions.NTools.NExtensions.Rc;
using SkiaSharp;

namespace Slot.Core;

public static class SpriteRendererExtension
{
    /// <summary>Sets the alpha of this picture only. <see cref="Node.Opacity"/> also fades its children.</summary>
    public static void SetAlpha(this Graphic renderer, float alpha) => renderer.SetColorA(alpha);

    /// <summary>Scales the node to the size of the camera's view, without moving it.</summary>
    public static void FitCamera(this Node renderer, Camera camera) =>
        renderer.LocalScale = renderer.ScaleObjectBasedOnBounds(camera.WorldBounds.Size.ToVector2().InsertZ()).WithZ(1);
}

public static class RendererExtension
{
    public static bool IsVisibleFromCamera(this Node renderer, Camera camera) => renderer.NIsVisibleFrom(camera);
}

public static class TextureHelper
{
    public static SKBitmap Texture2DColor(int width, int height, SKColorF color) => Textures.TextureHelper.ColorToTexture2D(width, height, color);

    public static SKBitmap ToTexture2D(this Sprite sprite) => Textures.TextureHelper.ToTexture2D(sprite);
}

public static class ImageHelper
{
    /// <summary>Downloads a picture. Returns null and logs an error if that fails.</summary>
    public static async Flow<Sprite?> GetSpriteFromURL(string url)
    {
        var (sprite, error) = await Web.Get(url, Sprite.Decode);
        if (error != null)
            Log.Error($"Cannot load the picture {url.Split('?')[0]}: {error}");
        return sprite;
    }
}
