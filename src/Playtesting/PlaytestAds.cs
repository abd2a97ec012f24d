using Slot.Store;

namespace Playtesting;

public static class PlaytestAds
{
    /// <summary>Waits until the next ad has opened, and returns its view.</summary>
    public static TrailerView WaitForAd(this Playtest game)
    {
        game.AdvanceUntil(() => UIManager.Instance.IsSpecificViewShown(TrailerView.Id, out _), atMost: 5);
        return UIManager.Instance.GetOpenedView<TrailerView>(TrailerView.Id)!;
    }

    /// <summary>Waits for the next ad, and lets it play to its end.</summary>
    public static void WatchAd(this Playtest game)
    {
        var showing = game.WaitForAd().Opening;
        game.AdvanceUntil(() => showing.IsOver, what: "the ad to end");
    }

    /// <summary>Waits for the next ad, and presses its close button after this many seconds.</summary>
    public static void BreakOffAd(this Playtest game, float after = 1)
    {
        var ad = game.WaitForAd();
        game.Headless.Advance(after);
        game.Headless.Tap(ad.CloseButton);
    }
}
