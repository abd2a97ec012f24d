using Slot.Kit;
using Slot.Lobby;

namespace Slot.Store;

/// <summary>Hangs on the lobby's top bar until the newcomer's gift has been claimed.</summary>
public sealed class NewbieGiftButton() : DockButton(Skin.Icon.AdReward, "WELCOME", size: DockIconSize.Small)
{
    protected override void OnCreated() => GameAds.Instance.alreadyClaimedNewbieGift.OnValueChanged.Listen(this, isClaimed => SetVisible(!isClaimed));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetVisible(!GameAds.Instance.alreadyClaimedNewbieGift.Value);
        SetAvailable();
    }

    protected override Flow OnPressButtonAsync() => UIManager.Instance.ShowAsync(NewbieGiftPopup.Id);
}

/// <summary>Coins for a video at one press, again after a wait. It works, but the lobby keeps it hidden.</summary>
public sealed class InterGiftButton() : DockButton(Skin.Icon.AdReward, "GIFT", size: DockIconSize.Small)
{
    protected override void OnEnabled() => SetVisible(false);

    protected override async Flow OnPressButtonAsync()
    {
        if (!await GameAds.ShowVideoInterRewardAsync(EAdsLocation.InterAds) || await AdsService.ClaimInterGift() is not { IsSuccess: true, Data: { } claim })
            return;
        SetCountdown(GameAds.Instance.nextInterGiftTime.Value);
        await CoinFlyPopupFactory.ShowAdd(claim.Reward, new(WorldPosition));
    }
}
