using Slot.Kit;

namespace Slot.Core;

/// <summary>The bar of a loading screen, at its usual place. A glint rides on the end of the filling.</summary>
public sealed class LoadingBar : ProgressBar
{
    private const float Inset = 8, GlintDegreesPerSecond = -90;

    public LoadingBar() : base(Skin.Get(Skin.Bar.Track), Skin.Get(Skin.Bar.Gold), Inset)
    {
        Size = new(1000, 52);
        Y = -440;
        Filling.Add(new Image(Skin.Light.Glint)
        {
            Anchor = new(1, 0.5f), X = -12, Size = new(110), IsAdditive = true,
            With = [new Turning(Stage.RealTime, GlintDegreesPerSecond)],
        });
    }
}
