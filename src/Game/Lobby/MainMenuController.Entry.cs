using Slot.Core.ContentBundleModule;

namespace Slot.Lobby;

/// <summary>This part shows the popups that open by themselves when the player enters the lobby, one after the other.</summary>
public sealed partial class MainMenuController
{
    private const float SecondsBetweenRemoveAdsOffers = 600;
    private const int FramesBeforeSuperSpin = 5;

    private Flow? entering;
    private double nextShowRemoveAdsTime;
    private bool canHandleUserNotifAction;

    /// <summary>Whether the lobby is open, and nothing is open or loading over it. Only then may popups open by themselves.</summary>
    public static bool IsUncovered =>
        !Gate.IsBusy && SceneLoader.GetAllLoadedScenes() is []
        && UIManager.Instance.Interactable && UIManager.Instance.GetOpenedViews() is [MainMenu];

    /// <summary>Called when the player has pressed a reminder. Opens its feature now, or after the entry popups if they are being shown.</summary>
    internal void OnNotificationTapped()
    {
        canHandleUserNotifAction = true;
        if (entering is not { IsOver: false })
            HandleUserNotifAction();
    }

    /// <summary>Shows the entry popups. Each waits until nothing is open over the lobby. When the lobby closes, the rest are skipped.</summary>
    private async Flow OnShow()
    {
        if (View is not { Opening: var visit } view)
            return;
        view.Welcome();
        Run(PlayMusic(visit));
        if (Services.Find<ILobbyTutorial>() is { } tutorial && await tutorial.CheckTutorial())
            return;
        Func<Flow>[] steps =
        [
            () => Take(EntryStep.ShopReward),
            () => Take(EntryStep.LoginReward),
            async () => await Frames(FramesBeforeSuperSpin),
            () => Take(EntryStep.SuperSpin),
            OfferCoinBonus,
            OfferToRemoveAds,
            async () => HandleUserNotifAction(),
        ];
        foreach (var step in steps)
        {
            await Until(() => visit.IsOver || IsUncovered);
            if (visit.IsOver)
                return;
            await step();
        }
    }

    /// <summary>Plays the lobby's music, after loading it if necessary.</summary>
    private static async Flow PlayMusic(Flow visit)
    {
        if (!Content.Current.IsLoaded(ContentBundleManager.MusicLabel))
            await ContentBundleManager.I.LoadLabel(ContentBundleManager.MusicLabel);
        if (!visit.IsOver)
            SoundManager.Instance.PlayBGMInCacheSoundSO(MainSoundDefine.SoundSO.BGM);
    }

    private static async Flow Take(EntryStep step)
    {
        if (LobbyFeatures.Instance.EntrySteps.TryGetValue(step, out var take))
            await take();
    }

    private async Flow OfferCoinBonus()
    {
        if (tasks.Contains(ETask.ShowCoinBonus))
            await Take(EntryStep.CoinBonus);
    }

    private async Flow OfferToRemoveAds()
    {
        if (UserService.UserData.IsRemoveAds || Stage.RealTime.Now < nextShowRemoveAdsTime)
            return;
        nextShowRemoveAdsTime = Stage.RealTime.Now + SecondsBetweenRemoveAdsOffers;
        await Take(EntryStep.RemoveAds);
    }

    private void HandleUserNotifAction()
    {
        if (!canHandleUserNotifAction)
            return;
        canHandleUserNotifAction = false;
        if (!LocalNotificationManager.Instance.HandleUserAction())
            FirebaseMessaging.Instance.TryHandleNotificationClick();
    }
}
