using Slot.Lobby;

namespace Slot.Store;

/// <summary>Opens the offer to remove ads. It is seen only while there is one.</summary>
public sealed class RemoveAdsButton : Node
{
    private const float SwellsFrom = 2;

    private readonly DockIcon icon = new(OfferArt.NoAds, "NO ADS", DockIconSize.Small);
    private Flow? attention;

    public RemoveAdsButton()
    {
        Size = icon.Size;
        With = [new Button(OpenOffer), new Sinking()];
        Children = [icon];
    }

    protected override void OnEnabled() => Restart(ref attention, DrawAttention);

    protected override void OnDisabled() => attention?.Cancel();

    protected override void OnUpdate()
    {
        TakesInput = RemoveAdsPopup.IsOffered;
        Opacity = TakesInput ? 1 : 0;
    }

    private static async Flow OpenOffer()
    {
        UiSound.Play(MainSoundDefine.AudioClip.BTN_PRESS);
        await UIManager.Instance.OpenAsync(RemoveAdsPopup.Id);
    }

    private float Between(float least, float most) => float.Lerp(least, most, Stage.Random.NextSingle());

    /// <summary>The picture shudders and then swells, again and again; its name stays still, to be read.</summary>
    private async Flow DrawAttention()
    {
        var picture = icon.Picture;
        float shove = Between(1, 2), twist = Between(1, 2), swell = Between(0.5f, 1);
        int swells = Stage.Random.Next(2, 4);
        picture.X = picture.Rotation = 0;
        picture.Scale = 1;
        while (true)
        {
            await Flow.All(
                picture.PunchPosition(new(5), RealSeconds(shove), vibrato: 5),
                picture.PunchRotation(10, RealSeconds(twist), vibrato: 5),
                picture.PunchScale(0.1f, RealSeconds(1), vibrato: 2),
                RealSeconds(SwellsFrom));
            for (int beat = 0; beat < swells; beat++)
                await picture.ScaleTo(1.1f, RealSeconds(swell).ThereAndBack(), Ease.Linear);
        }
    }
}
