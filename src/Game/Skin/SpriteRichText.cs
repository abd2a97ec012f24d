using Slot.Core.ContentBundleModule;

namespace Slot.Kit;

/// <summary>A label in which what stands between "&lt;ts&gt;" and "&lt;/ts&gt;" is drawn with its <see cref="Label.Pictures"/>.</summary>
public class SpriteRichText : Label, ISpriteAssetListener
{
    private string textSprite = "";

    public SpriteRichText(TextStyle style, IReadOnlyDictionary<string, Sprite>? pictures = null) : base(style)
    {
        Pictures = pictures;
        IsRich = true;
    }

    /// <summary>Reading it gives what is shown: sprite tags in place of the spans.</summary>
    public override string Text
    {
        get => base.Text;
        set => base.Text = (textSprite = value).ConvertTextSprite(this);
    }

    /// <summary>Shows the text once more when pictures have come that belong into it.</summary>
    public void OnSpriteAssetLoaded() => Text = textSprite;
}

/// <inheritdoc/>
public sealed class SpriteRichTextGUI(TextStyle style, IReadOnlyDictionary<string, Sprite>? pictures = null) : SpriteRichText(style, pictures);
