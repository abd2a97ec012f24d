namespace Slot.Core;

public interface IAdPlayer
{
    Flow TryShowInterAds(string placement);

    /// <summary>True if the video was watched to its end.</summary>
    Flow<bool> ShowVideoRewardAsync(string placement);

    void HideBanner();
}

/// <summary>The one door for ads. While nothing plays them, there are none.</summary>
public static class GameAds
{
    /// <summary>The placement of an ad that comes when something has been played to its end.</summary>
    public const string LevelComplete = "Level_Complete";

    /// <summary>The placement of a video that the player has asked for, to get coins.</summary>
    public const string EarnCoins = "Earn_Coins";

    private static IAdPlayer? Player => Services.Find<IAdPlayer>();

    public static async Flow<bool> ShowVideoRewardAsync(string placement)
    {
        if (Player != null)
            return await Player.ShowVideoRewardAsync(placement);
        NotifFlyText.Show(LocalizationHelper.GetLocalizedValue("NO_ADS_AVAILABLE"));
        return false;
    }

    public static async Flow TryShowInterAds(string placement)
    {
        if (Player != null)
            await Player.TryShowInterAds(placement);
    }

    public static void HideBanner() => Player?.HideBanner();
}
