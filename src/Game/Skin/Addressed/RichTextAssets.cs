using SkiaSharp;

namespace Slot.Core.ContentBundleModule;

/// <summary>Implemented by a label, or a behaviour on it, that has to know when the sprites for its text have loaded.</summary>
public interface ISpriteAssetListener
{
    void OnSpriteAssetLoaded();
}

/// <summary>Loads an atlas, and gives its sprites to a label, whose text can then show them by sprite tags. Unused in the game.</summary>
public sealed class RichTextSpriteAsset : ContentBundleAsset<SpriteAtlas>
{
    protected override string FullAddress => Address;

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

/// <summary>Loads a typeface and a text style for a label. Unloading restores the label's original style. Unused in the game.</summary>
public sealed class RichTextFontAsset : ContentBundleAsset<SKTypeface>
{
    private TextStyle? originalStyle;

    /// <summary>The address of the <see cref="TextStyle"/> to load. The label keeps its text size.</summary>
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
        originalStyle ??= Text.Style;
        if (material != null)
            Text.Style = material.At(Text.Style.Size) with { Face = Text.Style.Face };
        Held = face;
        return face != null;
    }

    protected override void Clear()
    {
        base.Clear();
        Text.Style = originalStyle ?? Text.Style;
        originalStyle = null;
    }
}
