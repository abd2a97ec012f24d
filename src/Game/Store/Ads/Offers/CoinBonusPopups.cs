using SkiaSharp;
using Slot.Kit;

namespace Slot.Store;

/// <summary>Base class of the popups of <see cref="AdsBonusManager"/>, which offer coins for a video.</summary>
public abstract class CoinBonusPopup(string picture, SKColor light) : OfferPopup("COIN BONUS", picture, light), ICoinBonusPopup
{
    private ClaimPopupAdsRequestData request = new();

    public virtual void Init(BonusAdsData offer, LargeNumber totalBet = default)
    {
        request = new() { PopupId = offer.Name, TotalWin = totalBet };
        Text.Text = LocalizationHelper.GetLocalizedValue("COIN_BONUS_OFFER");
    }

    protected override async Flow Watch()
    {
        ResponseData<ClaimOfferResponseData> response;
        using (LoadingCircleHandler.Show(this))
        {
            if (!await GameAds.ShowVideoRewardAsync(GameAds.EarnCoins))
                return;
            response = await AdsService.ClaimBonusPopupAds(request);
        }
        if (response is { IsSuccess: true, Data: { } claim })
            await PayAndClose(claim.Reward);
        else
            await NotifPopup.ShowResponseError(response);
    }
}

/// <summary>The popup of the lobby's offers of coins for a video.</summary>
public sealed class CoinBonusMainPopup() : CoinBonusPopup(AdArt.Offer.Purse, SKColors.White)
{
    private const float ButtonDelay = 1.5f, ButtonFadeSeconds = 0.5f;

    private static readonly Dictionary<string, (string Picture, SKColor Light)> Looks = new()
    {
        [AdOfferIds.Lobby1] = (AdArt.Offer.Purse, new(0xFF20B060)),
        [AdOfferIds.Lobby2] = (AdArt.Offer.Chest, new(0xFF2878F0)),
        [AdOfferIds.Lobby3] = (AdArt.Offer.Crown, new(0xFFF03C50)),
    };

    public override void Init(BonusAdsData offer, LargeNumber totalBet = default)
    {
        base.Init(offer, totalBet);
        Picture.Sprite = Skin.Get(Looks[offer.Name].Picture);
        Glow.Tint = Looks[offer.Name].Light;
        ShowAmount(offer.Multiple * UserService.UserData.Level, digitLimit: 10);
        Run(BringButton());
    }

    /// <summary>Shows the WATCH button after a delay, so that a press that was meant for the lobby does not start a video.</summary>
    private async Flow BringButton()
    {
        AdsButton.Opacity = 0;
        using (AdsButton.LockInput(this))
            await AdsButton.FadeTo(1, RealSeconds(ButtonFadeSeconds).After(ButtonDelay));
    }
}

/// <summary>Offers coins for a video after many losses in a row. During endless automatic play, the popup closes by itself.</summary>
public sealed class CoinBonusGameplayPopup : CoinBonusPopup
{
    private const float AutoCloseSeconds = 5;

    private readonly SkinBar timeGone = new(new(360, 26), Skin.Bar.Blue) { Anchor = new(0.5f, 0), Y = -12, TakesInput = false };
    private Flow? autoClose;

    public CoinBonusGameplayPopup() : base(Skin.Icon.Coins, new(0xFFF03C78)) => AdsButton.Add(timeGone);

    public override void Init(BonusAdsData offer, LargeNumber totalBet = default)
    {
        base.Init(offer, totalBet);
        ShowAmount(offer.Multiple * totalBet);
        timeGone.Active = AutoPress.IsPlayEndless();
        StartAutoClose();
    }

    protected override async Flow Watch()
    {
        autoClose?.Cancel();
        await base.Watch();
        StartAutoClose();
    }

    private void StartAutoClose()
    {
        if (timeGone.Active && IsLive)
            Restart(ref autoClose, CloseInTime);
    }

    private async Flow CloseInTime()
    {
        await GameSeconds(AutoCloseSeconds).Animate(t => timeGone.Value = t, Ease.Linear);
        CloseSelf();
    }
}
