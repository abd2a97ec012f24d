namespace Slot.Core.ContentBundleModule;

public sealed class ImageAsset : ContentBundleAsset<Sprite>
{
    protected override Sprite? Held
    {
        get => Target<Image>().Sprite;
        set => Target<Image>().Sprite = value;
    }
}

/// <summary>Loads the sprite of an image. Unlike with an <see cref="ImageAsset"/>, the image keeps its current size. Unused in the game.</summary>
public sealed class SpriteRendererAsset : ContentBundleAsset<Sprite>
{
    protected override Sprite? Held
    {
        get => Target<Image>().Sprite;
        set
        {
            var image = Target<Image>();
            var size = image.Size;
            image.Sprite = value;
            if (size != Vector2.Zero)
                image.Size = size;
        }
    }
}

/// <summary>Loads the sprite of the image that is the shape of a <see cref="Masked"/>. Unused in the game.</summary>
public sealed class SpriteMaskAsset : ContentBundleAsset<Sprite>
{
    protected override Sprite? Held
    {
        get => Shape.Sprite;
        set => Shape.Sprite = value;
    }

    private Image Shape => (Image)Target<Masked>().Shape;
}

public sealed class SpriteAtlasAsset : ContentBundleAsset<SpriteAtlas>
{
    protected override SpriteAtlas? Held { get; set; }

    public Sprite? GetSprite(string name) => Held?.GetSprite(name);

    protected override async Flow<bool> Fetch()
    {
        Held = await Manager.LoadAsset<SpriteAtlas>(FullAddress);
        return Held != null;
    }
}
