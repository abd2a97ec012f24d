using SkiaSharp;
using Slot.Kit;

namespace Slot.Rewards;

/// <summary>The gift for a number of login days in a month. It shines and bounces while it can be claimed.</summary>
public sealed class LoginRewardGiftBox : Node
{
    private static readonly SKColor Past = new(0xFF9884CC);

    private readonly Image box, checkObject = new(RewardArt.Prize.Tick) { Scale = 0.7f, Y = -10 };
    private readonly Node canClaimFx = new() { Children = [Sparkles.Rays(330), Sparkles.Glints(new(160), rate: 4, scale: 0.6f)] };
    private readonly Label rewardValueText = new(TextStyles.Amount) { MaxWidth = 140 };
    private readonly Node infoObject;
    private Flow? hiding, hopping;

    /// <param name="index">The gift's place in the month, counted from 0.</param>
    /// <param name="days">The number of login days in the month that the gift needs.</param>
    public LoginRewardGiftBox(int index, int days, Action clicked)
    {
        var gifts = RewardArt.Prize.Gifts;
        box = new(gifts[Math.Min(index, gifts.Count - 1)]) { Size = new(128 + 10 * index), Y = 14 };
        var valueRow = new RowLayout(gap: 8) { Children = [new Image(Skin.Coin) { Size = new(44) }, rewardValueText] };
        infoObject = new Image(Skin.Panel.Tooltip) { Size = new(240, 92), Y = 140, Active = false, Order = 10, Children = [valueRow] };
        Size = new(160);
        With = [new Button(clicked), new Sinking()];
        Children = [canClaimFx, box, checkObject, new Label(TextStyles.Label.At(30), LoginRewardPopup.Days(days)) { Y = -84 }, infoObject];
    }

    public bool CanClaim => canClaimFx.Active;

    public void SetData(LargeNumber rewardValue, bool isClaimed, bool canClaim)
    {
        rewardValueText.Text = rewardValue.ToShortNumber(numDecimal: 2);
        checkObject.Active = isClaimed;
        box.Shade = isClaimed ? Past : SKColors.White;
        canClaimFx.Active = canClaim && !isClaimed;
        hopping?.Cancel();
        box.Scale = 1;
        if (CanClaim)
            Run(hopping = box.ScaleTo(1.14f, RealSeconds(0.45f).ThereAndBack().Forever(), Ease.InOutSine));
    }

    /// <param name="showDuration">How long the gift's value stays visible, in seconds of game time. If negative, until it is hidden.</param>
    public void ShowInfo(bool isShow, float showDuration)
    {
        hiding?.Cancel();
        infoObject.Active = isShow;
        if (isShow && showDuration >= 0)
            Run(hiding = GameSeconds(showDuration).Then(() => infoObject.Active = false));
    }
}
