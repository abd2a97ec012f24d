namespace Slot.Lobby;

// What the lobby asks of the folders above. Each is a service on the stage; while there is none, nothing is due and no banner leads there.

public interface ILobbyTutorial
{
    /// <summary>True if it has taken the player by the hand.</summary>
    Flow<bool> CheckTutorial();
}

public interface IShopRewards
{
    Flow TryShowShopRewardPerDayAndWautUntilClose();
}

public interface ILoginRewards
{
    Flow TryShowLoginRewardAndWaitUntilClose();
}

public interface ICoinBonus
{
    Flow TryShowCoinBonusMain();
}

public interface IGoldcairn
{
    /// <summary>Goes on with a game that was left unfinished, which closes the lobby.</summary>
    Flow ReStartSuperSpinJackpot();

    /// <summary>Is over when the treasure hub has taken the lobby's place, or has told why it cannot.</summary>
    Flow Open();
}

public interface IKittyBankSale
{
    /// <summary>Is over when the offer has opened, or has told why it cannot.</summary>
    Flow Open();
}

public interface INativeAds
{
    /// <summary>An advertisement for the place of a banner. It counts as seen while it is within the view port.</summary>
    Node Create(Node viewPort);
}

/// <summary>There may be several; they are asked in the order in which they came on the stage.</summary>
public interface INotificationTaps
{
    /// <summary>True if the game was started by one of its notifications.</summary>
    bool HandleUserAction();
}
