using Slot.TS;

namespace Slot.Core.ContentBundleModule;

/// <summary>Fills in the character table of a <see cref="TextSprite"/> of either kind. Its own address is not used.</summary>
public sealed class TextSpriteAsset : ContentBundleAsset
{
    public List<TextReference> TextReferences { get; init; } = [];

    public override object? Asset => null;

    private TextSprite Text => Target<TextSprite>();

    /// <summary>Reports success whatever has come.</summary>
    public override async Flow LoadAsset()
    {
        if (IsLoaded && Text.TextReferences.TrueForAll(entry => entry.sprite != null))
        {
            OnLoaded.Raise(true);
            return;
        }
        foreach (var reference in TextReferences.ToArray())
            if (await Manager.LoadAsset<Sprite>(reference.address + reference.subAddress) is { } sprite)
                Text.TextReferences.Find(entry => entry.text == reference.text)?.sprite = sprite;
        Text.OnChangeText();
        Finish(isFound: true);
    }

    public override void UnloadAsset()
    {
        Text.TextReferences.ForEach(entry => entry.sprite = null);
        Text.OnChangeText();
        IsLoaded = false;
    }

    /// <param name="text">The character that the picture draws.</param>
    public sealed record TextReference(string text, string address, string subAddress = "");
}
