using SkiaSharp;
using Slot.Core.ContentBundleModule;
using Slot.Kit;
using Slot.TS;

namespace Slot.Tests.Network;

public sealed class AddressedAssetTests : ContentTest
{
    private static readonly TextStyle Plain = new(Fonts.Bold, 20, SKColors.White);
    private static readonly Material Red = new(SKColors.Red), Glow = new(SKColors.Gold, IsAdditive: true);

    private readonly List<bool> outcomes = [];

    public AddressedAssetTests()
    {
        Manager.AddTemplate("Bird", "machine", () => new Image("reel"));
        Manager.AddAsset("Die", "machine", () => new Mesh());
        Manager.AddAsset("Glow", "machine", () => Glow);
        Manager.AddAsset("Face", "machine", () => Fonts.SemiBold);
        Manager.AddAsset("Gold", "machine", () => TextStyle.Outlined(80));
        Manager.AddAsset("Doll", "machine", () => new Puppet("doll", """{"width":9,"height":9,"skins":{"default":""}}""", _ => Sprite.Missing));
    }

    [Theory]
    [InlineData("image")]
    [InlineData("mask")]
    [InlineData("mesh")]
    [InlineData("skeleton")]
    [InlineData("rich sprites")]
    [InlineData("font")]
    public void LoadedAsset_IsAppliedToNodeUntilUnloaded(string kind)
    {
        (Node Node, ContentBundleAsset Asset, Func<Node, bool> HasAsset) pair = kind switch
        {
            "image" => (new Image(), new ImageAsset { Address = "Atlas", SubAddress = "[b]" }, node => node.Size.X == 2),
            "mask" => (new Masked(new Image()), new SpriteMaskAsset { Address = "reel" }, node => ((Masked)node).Shape.Size.X == 4),
            "mesh" => (new MeshView(), new MeshFilterAsset { Address = "Die" }, node => ((MeshView)node).Meshes.Count == 1),
            "skeleton" => (new Skeleton(), new SkeletonAnimationAsset { Address = "Doll" }, node => node.Size.X == 9),
            "rich sprites" => (new Label(Plain), new RichTextSpriteAsset { Address = "Atlas", SubAddress = "[ignored]" },
                node => ((Label)node).Pictures?.Count == 2),
            _ => (new Label(Plain), new RichTextFontAsset { Address = "Face", MaterialAddress = "Gold" },
                node => ((Label)node).Style is { Size: 20, OutlineWidth: > 0 } style && style.Face == Fonts.SemiBold),
        };

        Load(pair.Node, pair.Asset);
        Assert.True(pair.HasAsset(pair.Node));
        Assert.True(pair.Asset.LoadAsset().IsOver);
        Assert.Equal([true, true], outcomes);
        Assert.Single(Store.Requests);

        pair.Asset.UnloadAsset();
        Assert.False(pair.HasAsset(pair.Node) || pair.Asset.IsLoaded);
    }

    [Fact]
    public void FailedLoad_SucceedsOnRetryUnlessAddressIsEmpty()
    {
        var empty = Load(new Image(), new ImageAsset());
        Store.IsUnreachable = true;
        var failed = Load(new Image(), new ImageAsset { Address = "reel" });
        Assert.Equal((false, true), (empty.IsLoaded, failed.IsLoaded));

        Store.IsUnreachable = false;
        Headless.Finish(Manager.LoadAssetOfAllComponents<ImageAsset>());

        Assert.Equal([false, false, false, true], outcomes);
    }

    [Fact]
    public void SpriteRendererAsset_DoesNotResizeNode()
    {
        var image = new Image("logo");
        Load(image, new SpriteRendererAsset { Address = "reel" });
        Assert.Equal((8, 4), (image.Size.X, image.Sprite!.Size.X));
    }

    [Fact]
    public void TemplateInstance_IsCreatedOnceAndAgainIfDestroyed()
    {
        var parent = new Node();
        var bird = Load(parent, new InstanceSceneObjectAsset { Address = "Bird" });
        Headless.Finish(bird.LoadAsset());
        Assert.Single(parent.Children).Destroy();

        Headless.Finish(bird.LoadAsset());
        bird.UnloadAsset();

        Assert.Same(bird.InstancedObject, Assert.Single(parent.Children));
    }

    [Fact]
    public void CharacterListedTwice_AssignsLastSpriteToFirstEntry()
    {
        var text = new TextSprite { TextReferences = { new() { text = "7" }, new() { text = "7" }, new() { text = "8" } } };
        var digits = Load(text, new TextSpriteAsset { TextReferences = [new("7", "Atlas", "[a]"), new("7", "Atlas[b]"), new("8", "nowhere")] });

        Assert.Equal([2, null, null], text.TextReferences.Select(entry => entry.sprite?.Size.X));
        Assert.Equal(2, text.Font.Glyphs['7'].Advance);
        Assert.Equal([true], outcomes);

        digits.UnloadAsset();
        Assert.Empty(text.Font.Glyphs);
    }

    [Fact]
    public void LoadedSprites_RebuildRichText()
    {
        var text = new SpriteRichText(Plain) { Text = "<ts>a</ts>" };
        Load(text, new RichTextSpriteAsset { Address = "Atlas" });
        Assert.Contains("<sprite", text.Text);
    }

    [Fact]
    public void MaterialAsset_ReplacesMaterialsUnlessAddressIsEmpty()
    {
        Image first = new(), second = new(), alone = new();
        var renderer = new Node { Children = [first, second], With = [new SharedMaterials { All = [Red, Red] }] };
        var materials = Load(renderer, new MaterialAsset { ReceiveComponentType = eReceiveComponent.Renderer, MaterialsAddress = ["", "Glow"] });
        Load(alone, new MaterialAsset { ReceiveComponentType = eReceiveComponent.Graphic, MaterialsAddress = ["Glow"] });
        Assert.Equal((SKColors.Red, SKColors.Gold, true), (first.Tint, second.Tint, alone.IsAdditive));

        materials.UnloadAsset();

        Assert.Equal((SKColors.Red, SKColors.White), (first.Tint, second.Tint));
    }

    [Fact]
    public void AtlasRequest_IsHandledByEachActiveLoader()
    {
        Array.ForEach([true, true, false], isOn => Show(new SpriteAtlasLoader()).Active = isOn);
        List<SpriteAtlas?> atlases = [], missing = [];

        Content.Current.AtlasRequested.Raise(("Atlas", atlases.Add));
        Content.Current.AtlasRequested.Raise(("nowhere", missing.Add));
        var image = Show(Image.FromAtlas("Atlas", "b"));
        var holder = Load(new Node(), new SpriteAtlasAsset { Address = "Atlas" });
        Advance(0.1f);

        Assert.Equal([holder.Asset, holder.Asset], atlases);
        Assert.Equal([null, null], missing);
        Assert.Equal((2, 1), (image.Size.X, holder.GetSprite("a")!.Size.X));
        Assert.Single(Store.Requests);
    }

    private T Load<T>(Node node, T asset) where T : ContentBundleAsset
    {
        int before = outcomes.Count;
        asset.OnLoaded.Listen(Stage, outcomes.Add);
        node.Add(asset);
        Show(node);
        Headless.AdvanceUntil(() => outcomes.Count > before);
        return asset;
    }
}
