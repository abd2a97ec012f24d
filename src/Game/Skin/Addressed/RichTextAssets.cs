using SkiaSharp;

namespace Slot.Core.ContentBundleModule;

/// <summary>A label, or a behaviour on it, that wants to know when the pictures for its sprite tags have come.</summary>
public interface ISpriteAssetListener
{
    void OnSpriteAssetLoaded();
}

/// <summary>Gives a label the pictures of an atlas, for its sprite tags.</summary>
public sealed class RichTextSpriteAsset : ContentBundleAsset<SpriteAtlas>
{
    protected override string WholeAddress => Address;

    protected override SpriteAtlas? Held
    {
        get => Target<Label>().Pictures == field?.Sprites ? field : null;
        set
        {
            field = value;
            Target<Label>().Pictures = value?.Sprites;
        }
    }

    protected override async Flow<bool> Fetch()
    {
        if (!await base.Fetch())
            return false;
        foreach (var listener in Node.With.Prepend<Actor>(Node).OfType<ISpriteAssetListener>())
            listener.OnSpriteAssetLoaded();
        return true;
    }
}

/// <summary>Gives a label a type face, and a style as its material. A label cannot be without them, so unloading puts its own back.</summary>
public sealed class RichTextFontAsset : ContentBundleAsset<SKTypeface>
{
    private TextStyle? ownStyle;

    /// <summary>The address of a <see cref="TextStyle"/>. The label keeps its size.</summary>
    public string MaterialAddress { get; set; } = "";

    protected override SKTypeface? Held
    {
        get => Text.Style.Face == field ? field : null;
        set
        {
            field = value;
            if (value != null)
                Text.Style = Text.Style with { Face = value };
        }
    }

    private Label Text => Target<Label>();

    protected override async Flow<bool> Fetch()
    {
        var face = await Manager.LoadAsset<SKTypeface>(Address);
        var material = await Manager.LoadAsset<TextStyle>(MaterialAddress);
        ownStyle ??= Text.Style;
        if (material != null)
            Text.Style = material.At(Text.Style.Size) with { Face = Text.Style.Face };
        Held = face;
        return face != null;
    }

    protected override void Clear()
    {
        base.Clear();
        Text.Style = ownStyle ?? Text.Style;
        ownStyle = null;
    }
}
