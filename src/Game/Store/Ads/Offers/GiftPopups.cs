using Slot.Kit;

namespace Slot.Store;

/// <summary>The popup of the welcome gift, which new players can claim once: coins for a video.</summary>
public sealed class NewbieGiftPopup : OfferPopup
{
    public const string Id = "NewbieGiftPopup";

    private readonly Image lid = new(AdArt.Offer.GiftLid) { Y = 50 };

    public NewbieGiftPopup() : base("WELCOME GIFT", AdArt.Offer.Gifts, new(0xFF20A0E0)) => Picture.Add(lid);

    protected override CoinFlight Flight => new(Picture.WorldPosition) { Directions = CoinFlight.Upwards };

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
        {
            UiSound.Play(AdArt.Picks.Unwrap);
            Run(lid.Toss(peak: new(130, 160), rest: new(190, -40)));
            await PayAndClose(claim.Reward);
        }
        else
        {
            CloseSelf(destroy: true);
        }
    }
}

/// <summary>Offers coins for a video, which starts by itself after 5 seconds unless the player closes the popup.</summary>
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

    /// <summary>Closes the popup and plays the video. <see cref="GameAds"/> runs the flow, since the popup is gone before it ends.</summary>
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
