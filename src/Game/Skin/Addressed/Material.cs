using SkiaSharp;

namespace Slot.Core.ContentBundleModule;

/// <summary>How a graphic is put down. There are no shaders, so this is all that a material can say.</summary>
public sealed record Material(SKColor Tint, bool IsAdditive = false);

/// <summary>Dresses the graphics of its node, the node itself first, each in one material. One without a material is drawn plainly.</summary>
public sealed class SharedMaterials : Behaviour
{
    public IReadOnlyList<Material?> All
    {
        get;
        set
        {
            field = value;
            if (IsLive)
                Dress();
        }
    } = [];

    protected override void OnEnabled() => Dress();

    private void Dress()
    {
        foreach (var (graphic, material) in Node.FindAll<Graphic>().Zip(All))
        {
            graphic.Tint = material?.Tint ?? SKColors.White;
            graphic.IsAdditive = material?.IsAdditive ?? false;
        }
    }
}
