namespace Slot.Core;

/// <summary>What plays the ads. Each flow is over when its ad has gone; a true answer means that a reward may be claimed.</summary>
public interface IAdPlayer
{
    Flow TryShowInterAds(string placement);

    Flow<bool> ShowVideoRewardAsync(string placement);

    Flow<bool> ShowVideoInterRewardAsync(EAdsLocation location) => ShowVideoRewardAsync("");

    void ShowBanner() { }

    void HideBanner();
}

/// <summary>The one door for ads. It also holds what the server has said of the gifts for them.</summary>
public sealed class GameAds : SingletonBehaviour<GameAds>
{
    /// <summary>The placement of an ad that comes when something has been played to its end.</summary>
    public const string LevelComplete = "Level_Complete";

    /// <summary>The placement of a video that the player has asked for, to get coins.</summary>
    public const string EarnCoins = "Earn_Coins";

    /// <summary>Where players have just pressed for something else, a video's button comes so late that a double press does not reach it.</summary>
    public const float SecondsBeforeButton = 1;

    public ObservableValue<bool> alreadyClaimedNewbieGift { get; } = new(true);

    /// <summary>Unix milliseconds of the server.</summary>
    public ObservableValue<long> nextInterGiftTime { get; } = new(0);

    public LargeNumber NewbieGiftBaseReward { get; set; }

    public int NewbieGiftMultiplier { get; set; }

    public LargeNumber IdleGiftBaseReward { get; set; }

    public int IdleGiftMultiplier { get; set; }

    /// <summary>The last one on the stage, so that another can take over.</summary>
    private static IAdPlayer Player => Services.All<IAdPlayer>().Last();

    /// <summary>Is over at once unless an interstitial is due.</summary>
    public static Flow TryShowInterAds(string placement) => Player.TryShowInterAds(placement);

    /// <summary>Between a player's last press and the end of what has been played. Only a player who gets all ads may see one.</summary>
    public static Flow CompleteLevel() => UserService.UserData.IsFullAds ? TryShowInterAds(LevelComplete) : Flow.Done;

    /// <summary>True if the video was watched to its end and the server holds a ticket for it. If not, the player has been told why.</summary>
    public static Flow<bool> ShowVideoRewardAsync(string placement) => Player.ShowVideoRewardAsync(placement);

    /// <inheritdoc cref="ShowVideoRewardAsync"/>
    public static Flow<bool> ShowVideoInterRewardAsync(EAdsLocation location) => Player.ShowVideoInterRewardAsync(location);

    public static void ShowBanner() => Player.ShowBanner();

    public static void HideBanner() => Services.All<IAdPlayer>().LastOrDefault()?.HideBanner();

    /// <summary>Says that a window has left room at one side. No ad network of ours has banners for the sides, so it stays empty.</summary>
    public static void ShowBannerLeftRight(bool isLeft) { }

    public static Flow<bool> ShowTapjoyOfferWallAsync() => ZorvikSupport.tapjoy.ShowOfferWallAsync();

    public static Flow<bool> ShowFyberOfferWallAsync() => ZorvikSupport.fyberOfferWall.ShowAsync();

    public void LoadData(GetListData list)
    {
        alreadyClaimedNewbieGift.Value = list.isNewbieAds;
        nextInterGiftTime.Value = list.cooldownInterAds;
        NewbieGiftBaseReward = list.newbieAdsReward;
        NewbieGiftMultiplier = list.newbieAdsMultiplier;
        IdleGiftBaseReward = list.idleAdsReward;
        IdleGiftMultiplier = list.idleAdsMultiplier;
    }
}
