namespace Slot.Core.ContentBundleModule;

/// <summary>Loads the sprite atlases that the engine requests. An atlas's tag is its address.</summary>
public sealed class SpriteAtlasLoader : Behaviour
{
    public void OnAtlasRequested(string tag, Action<SpriteAtlas?> action) => Run(ContentBundleManager.I.LoadAsset(tag, createInstance: false, action));

    protected override void OnEnabled() => Content.Current.AtlasRequested.Listen(this, request => OnAtlasRequested(request.Tag, request.Callback));

    protected override void OnDisabled() => Find<Content>()?.AtlasRequested.Unlisten(this);
}
