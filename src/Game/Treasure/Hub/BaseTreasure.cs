using Slot.Kit;
using static Slot.Treasure.GoldcairnArt;

namespace Slot.Treasure;

/// <summary>A treasure in the hub, on its pedestal. While it can be collected or played, it is lit and moves a little.</summary>
public abstract class BaseTreasure : Node
{
    /// <summary>The heights of the rows on the pedestal, in canvas pixels, upwards from the middle of this node.</summary>
    protected const float UpperRow = -153, PrizeRow = -246, ButtonRow = -338;

    private const float Top = -46;

    private readonly Node selected;
    private readonly TextSprite collectText = new(Skin.Digits.Gold) { Y = PrizeRow, FontSize = 54, MaxWidth = 326 };
    private Flow? appeal;

    /// <param name="key">The treasure's name in the addresses of its pictures, such as "big".</param>
    protected BaseTreasure(string key)
    {
        Size = new(420, 860);
        CollectButton = new(Look.Go, "", new(310, 84), new Button(Press)) { Y = ButtonRow };
        Children =
        [
            selected = new()
            {
                Y = 110, Active = false,
                Children = [new Image(Cave.Beam) { IsAdditive = true }, Sparkles.Rays(520, opacity: 0.55f)],
            },
            new Image(Cave.Pedestal) { Y = -226 },
            Target,
            new Image(Cave.Title(key)) { Y = 298 },
            collectText,
            CollectButton,
        ];
    }

    public TextButton CollectButton { get; }

    protected static GoldcairnManager Hub => GoldcairnManager.Instance;

    /// <summary>The node that holds the treasure's picture. The picture's lower edge is at the middle of the node.</summary>
    protected Node Target { get; } = new() { Size = new(1), Y = Top };

    /// <summary>Creates an image whose lower edge is at this height above the middle of its parent.</summary>
    internal static Image Standing(string picture, float height = 0) => new(picture) { Pivot = new(0.5f, 0), Y = height };

    protected static Label Words(string text = "") => new(TextStyles.Caption, text) { Y = UpperRow, MaxWidth = 330, Wraps = true };

    protected void ShowPrize(BaseTreasureData data) => collectText.SetAmount(data.TotalWin, GoldcairnManager.Format);

    protected void OnOffSelected(bool isOn)
    {
        if (selected.Active == isOn)
            return;
        selected.Active = isOn;
        appeal?.Cancel();
        Target.StopMoving(land: true);
        Target.Scale = 1;
        Target.Rotation = 0;
        if (isOn)
            Restart(ref appeal, Appeal);
    }

    protected abstract Flow OnClick();

    private async Flow Press()
    {
        if (!InternetHelper.CheckConnect())
            return;
        UiSound.Play(GoldcairnSoundDefine.AudioClip.BUTTON);
        await OnClick();
    }

    private async Flow Appeal()
    {
        while (true)
        {
            await Flow.All(
                Target.PunchRotation(5, RealSeconds(RandomDraw.Between(1f, 2f)), vibrato: 5),
                Target.PunchScale(0.06f, RealSeconds(RandomDraw.Between(1f, 2f)), vibrato: 2));
            await Target.ScaleTo(1.06f, RealSeconds(RandomDraw.Between(0.5f, 1f)).ThereAndBack(), Ease.InOutSine);
        }
    }
}
