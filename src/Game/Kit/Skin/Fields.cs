namespace Slot.Kit;

/// <summary>The sunken field that the player writes in.</summary>
public sealed class SkinField : TextField
{
    private const float Height = 78, Inset = 26;

    public SkinField(float width) : base(Content.Get<Sprite>(Skin.Panel.Field), TextStyles.Body.At(34), Inset) => Size = new(width, Height);
}

public sealed class SkinDots(Carousel carousel) : PageDots(carousel, Content.Get<Sprite>(Skin.Dot.Other), Content.Get<Sprite>(Skin.Dot.Current), gap: 14);
