namespace Slot.Lobby;

/// <summary>The places of the features' buttons in the lobby. In the dock and among the offers, the order is from left to right.</summary>
public enum LobbyPlace
{
    // The left corner of the top bar.
    Profile,

    // The dock.
    Quests, DailyGift, LoginReward, PiggyBank, Treasure, Lotto, TwinMatch, Dice, Achievements,

    // The offers, below the top bar's right end.
    InterGift, NewbieGift, RemoveAds,
}

/// <summary>The handlers of the lobby's list. They are called in this order each time the list has arrived.</summary>
public enum ListHandler { RandomDice, Lotto, DailyGift, TwinMatch, Profile, KittyBank, Achievement, AdOffers, AdGifts }

/// <summary>The steps when the player enters the lobby, in this order. Most may open a popup. The lobby decides when the last two are due.</summary>
public enum EntryStep { ShopReward, LoginReward, SuperSpin, CoinBonus, RemoveAds }

/// <summary>What the lobby needs to know about a feature to send reminders of it while the player is away.</summary>
/// <param name="NextTime">Returns when the feature is next available, in Unix milliseconds of the server, or null while it has no data.</param>
/// <param name="Open">Opens the feature when the player presses its reminder.</param>
public sealed record Reminder(Func<bool> IsAvailable, Func<long?> NextTime, Func<Flow> Open);

/// <summary>The feature that a banner opens.</summary>
/// <param name="Open">Opens the feature, and ends when its window is open or the player knows why not. The loading circle is shown meanwhile.</param>
/// <param name="IsOffered">Returns whether to show the banner. Called each time the list is built. Null if the banner is always shown.</param>
public sealed record BannerGoal(Func<Flow> Open, Func<bool>? IsOffered = null);
