namespace Slot.Core;

/// <summary>What a caller wants of a coin flight.</summary>
/// <param name="WorldPosition">Where on the stage the coins start.</param>
public sealed record CoinFlight(Vector2 WorldPosition)
{
    /// <summary>The coins have arrived. It does not come if the flight is cut short.</summary>
    public Action? OnFlyComplete { get; init; }

    /// <summary>Comes however the flight ends.</summary>
    public Action? OnClose { get; init; }

    /// <summary>Such a flight runs on real time: in a pause, nobody could press what ends the pause.</summary>
    public bool DisableInteract { get; init; }

    public bool IgnoreTimeScale { get; init; }
}

/// <summary>
/// How coins are handed to the player. The displayed balance is right as soon as the flight has started, which is when these
/// are over; the flight only shows the change. A new one replaces the last.
/// </summary>
public static class CoinFlyPopupFactory
{
    private static UserData Player => UserService.UserData;

    public static Flow<CoinFlyPopup?> Show(LargeNumber targetCoinDisplay, CoinFlight flight) =>
        targetCoinDisplay == Player.Coin ? ShowSync(flight) : Start(flight, () => Player.CoinDisplay.Value = targetCoinDisplay);

    public static Flow<CoinFlyPopup?> ShowAdd(LargeNumber addCoinDisplay, CoinFlight flight) =>
        Start(flight, () => Player.AddCoinDisplay(addCoinDisplay));

    /// <summary>The displayed balance catches up with the real one.</summary>
    public static Flow<CoinFlyPopup?> ShowSync(CoinFlight flight) => Start(flight, Player.SyncCoinDisplay);

    private static async Flow<CoinFlyPopup?> Start(CoinFlight flight, Action moveDisplay)
    {
        UIManager.Instance.CloseAll(CoinFlyPopup.Id);
        var popup = await UIManager.Instance.OpenAsync<CoinFlyPopup>(CoinFlyPopup.Id);
        moveDisplay(); // only now: its bar is to begin with the old amount
        if (popup == null)
            flight.OnClose?.Invoke();
        else
            popup.Show(flight);
        return popup;
    }
}
