namespace Slot.Core.ContentBundleModule;

/// <summary>While it is switched on, answers the engine's requests for an atlas. The tag is the atlas's address.</summary>
public sealed class SpriteAtlasLoader : Behaviour
{
    public void OnAtlasRequested(string tag, Action<SpriteAtlas?> action) => Run(ContentBundleManager.I.LoadAsset(tag, createInstance: false, action));

    protected override void OnEnabled() => Content.Current.AtlasRequested.Listen(this, request => OnAtlasRequested(request.Tag, request.Answer));

    protected override void OnDisabled() => Find<Content>()?.AtlasRequested.Unlisten(this);
}
