using Slot.Kit;

namespace Slot.Store;

/// <summary>The gift that a player gets once.</summary>
public sealed class NewbieGiftPopup() : OfferPopup("WELCOME GIFT", AdArt.Offer.Gifts, new(0xFF20A0E0))
{
    public const string Id = "NewbieGiftPopup";

    protected internal override void OnOpen()
    {
        base.OnOpen();
        var gift = GameAds.Instance.NewbieGiftBaseReward * GameAds.Instance.NewbieGiftMultiplier * UserService.UserData.Level;
        ShowAmount(gift);
        Text.Wraps = false;
        Text.Text = $"Watch a video to earn ({gift.ConvertFormatWithComma()}) free coin for new player.\nWatch now!";
    }

    protected override async Flow Watch()
    {
        if (await GameAds.ShowVideoInterRewardAsync(EAdsLocation.Newbie) && await AdsService.ClaimNewbieGift() is { IsSuccess: true, Data: { } claim })
            await PayAndClose(claim.Reward);
        else
            CloseSelf(destroy: true);
    }
}

/// <summary>A gift whose video starts by itself, unless the popup is closed in time.</summary>
public sealed class IdleAdsPopup : OfferPopup
{
    public const string Id = "IdleAdsPopup";

    private const int CountdownSeconds = 5;

    private readonly CountdownRing countdown = new() { X = 300, TakesInput = false };

    public IdleAdsPopup() : base("EXTRA COINS", Skin.Icon.Coins, new(0xFF9040F0)) => AdsButton.Add(countdown);

    protected internal override void OnOpen()
    {
        base.OnOpen();
        var gift = GameAds.Instance.IdleGiftBaseReward * GameAds.Instance.IdleGiftMultiplier * UserService.UserData.Level;
        ShowAmount(gift);
        Text.Text = $"Watch video Ads and earn extra ({gift.ConvertFormatWithComma()}) Coin!";
        Run(CountDown());
    }

    /// <summary>The popup closes before the video, so the ads' service sees the rest through.</summary>
    protected override async Flow Watch()
    {
        GameAds.Instance.Run(WatchAndClaim(WorldPosition));
        CloseSelf();
    }

    private static async Flow WatchAndClaim(Vector2 from)
    {
        if (await GameAds.ShowVideoInterRewardAsync(EAdsLocation.IdleAds) && await AdsService.ClaimIdleGift() is { IsSuccess: true, Data: { } claim })
            await CoinFlyPopupFactory.ShowAdd(claim.Reward, new(from) { IgnoreTimeScale = true });
    }

    private async Flow CountDown()
    {
        await countdown.Count(CountdownSeconds);
        await Watch();
    }
}
