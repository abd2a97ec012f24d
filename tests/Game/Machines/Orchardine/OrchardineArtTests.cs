using System.Text.Json.Nodes;
using Art;
using Slot.Machines.Orchardine;

namespace Tests.Machines.Orchardine;

public sealed class OrchardineArtTests : StageTest
{
    [Fact]
    public void EverySymbolOfTheModelHasItsPicturesAndClips()
    {
        Headless.Finish(ArtBundles.Load("orchardine"));
        var model = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFolder.Find(), "orchardine", "model.json")))!;

        Assert.All(model["symbols"]!.AsArray().Select(symbol => (string)symbol!["name"]!), name =>
        {
            var puppet = Content.Get<Puppet>(OrchardineArt.Symbols.Puppet(name));
            Assert.Equal(puppet.Size, Content.Get<Sprite>(OrchardineArt.Symbols.Face(name)).Size);
            Assert.Equal(puppet.Size, Content.Get<Sprite>(OrchardineArt.Symbols.Blurred(name)).Size);
            Assert.All(["Idle", "Win", "Win_fast", "Land", .. name == "leaf" ? ["Change", "Change_hold"] : Array.Empty<string>()],
                (string clip) => Assert.True(puppet.HasClip(clip), $"{name} has no {clip}"));
        });
    }
}
