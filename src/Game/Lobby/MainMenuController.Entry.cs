namespace Slot.Lobby;

/// <summary>What meets the player on entering the lobby, one thing after the other.</summary>
public sealed partial class MainMenuController
{
    private const string RemoveAdsPopupId = "RemoveAdsPopup";
    private const float SecondsBetweenRemoveAdsOffers = 600;
    private const int FramesBeforeSuperSpin = 5;

    private Flow? entering;
    private double nextShowRemoveAdsTime;

    /// <summary>A notification can only have started the game, so it is asked for once.</summary>
    private bool canHandleUserNotifAction = true;

    /// <summary>It ends where the lobby closes: no offer opens over a game.</summary>
    private async Flow OnShow()
    {
        if (View is not { Opening: var visit } view)
            return;
        view.Welcome();
        SoundManager.Instance.PlayBGMInCacheSoundSO(MainSoundDefine.SoundSO.BGM);
        if (Services.Find<ILobbyTutorial>() is { } tutorial && await tutorial.CheckTutorial())
            return;
        Func<Flow?>[] steps =
        [
            () => Services.Find<IShopRewards>()?.TryShowShopRewardPerDayAndWautUntilClose(),
            () => Services.Find<ILoginRewards>()?.TryShowLoginRewardAndWaitUntilClose(),
            async () => await Frames(FramesBeforeSuperSpin),
            () => Services.Find<IGoldcairn>()?.ReStartSuperSpinJackpot(),
            () => tasks.Contains(ETask.ShowCoinBonus) ? Services.Find<ICoinBonus>()?.TryShowCoinBonusMain() : null,
            OfferToRemoveAds,
            HandleNotification,
        ];
        foreach (var step in steps)
            if (!visit.IsOver && step() is { } due)
                await due;
    }

    private async Flow OfferToRemoveAds()
    {
        if (UserService.UserData.IsRemoveAds || Stage.RealTime.Now < nextShowRemoveAdsTime)
            return;
        nextShowRemoveAdsTime = Stage.RealTime.Now + SecondsBetweenRemoveAdsOffers;
        await UIManager.Instance.ShowAsync(RemoveAdsPopupId);
    }

    private async Flow HandleNotification()
    {
        if (!canHandleUserNotifAction)
            return;
        canHandleUserNotifAction = false;
        foreach (var taps in Services.All<INotificationTaps>())
            if (taps.HandleUserAction())
                return;
    }
}
