namespace Slot.Core;

/// <summary>The options of a coin flight, in which coins fly from a prize to the balance.</summary>
/// <param name="WorldPosition">Where the coins start, in canvas pixels from the middle of the stage.</param>
public sealed record CoinFlight(Vector2 WorldPosition)
{
    /// <summary>The <see cref="Directions"/> of coins that fly out of an open chest or box.</summary>
    public static readonly RandomRange Upwards = (35, 145);

    /// <summary>The directions in which the coins burst apart, in degrees counter-clockwise from the right. By default, all.</summary>
    public RandomRange Directions { get; init; } = (0, 360);

    /// <summary>Called when the coins have arrived, but not if the flight is cut short.</summary>
    public Action? OnFlyComplete { get; init; }

    /// <summary>Called when the flight has ended, even if it was cut short or could not be shown.</summary>
    public Action? OnClose { get; init; }

    /// <summary>Whether input is blocked during the flight.</summary>
    public bool DisableInteract { get; init; }

    /// <summary>Whether the coins fly on during a pause. They always do if input is blocked, since the player could not end a pause then.</summary>
    public bool IgnoreTimeScale { get; init; }
}

/// <summary>
/// Shows coins that fly to the balance. The displayed balance is updated when the flight starts, and the flow then ends. Only methods with "AndWait"
/// go on until the coins have arrived or the flight is cut short; they do not call the flight's callbacks. A new flight replaces the previous one.
/// </summary>
public static class CoinFlyPopupFactory
{
    private static UserData Player => UserService.UserData;

    /// <summary>Shows a coin flight, and sets the displayed balance to the given one.</summary>
    public static Flow<CoinFlyPopup?> Show(LargeNumber targetCoinDisplay, CoinFlight flight) =>
        targetCoinDisplay == Player.Coin ? ShowSync(flight) : Start(flight, () => Player.CoinDisplay.Value = targetCoinDisplay);

    /// <summary>Shows a coin flight, and adds the given coins to the displayed balance.</summary>
    public static Flow<CoinFlyPopup?> ShowAdd(LargeNumber addCoinDisplay, CoinFlight flight) =>
        Start(flight, () => Player.AddCoinDisplay(addCoinDisplay));

    /// <summary>Shows a coin flight, and sets the displayed balance to the real one.</summary>
    public static Flow<CoinFlyPopup?> ShowSync(CoinFlight flight) => Start(flight, Player.SyncCoinDisplay);

    public static Flow ShowAddAndWait(LargeNumber addCoinDisplay, CoinFlight flight) => UntilArrival(flight, it => ShowAdd(addCoinDisplay, it));

    public static Flow ShowSyncAndWait(CoinFlight flight) => UntilArrival(flight, ShowSync);

    private static async Flow UntilArrival(CoinFlight flight, Func<CoinFlight, Flow<CoinFlyPopup?>> show)
    {
        Completion arrived = new();
        await show(flight with { OnFlyComplete = Arrive, OnClose = Arrive });
        await arrived;

        void Arrive() => arrived.Set();
    }

    private static async Flow<CoinFlyPopup?> Start(CoinFlight flight, Action moveDisplay)
    {
        UIManager.Instance.CloseAll(CoinFlyPopup.Id);
        var popup = await UIManager.Instance.OpenAsync<CoinFlyPopup>(CoinFlyPopup.Id);
        moveDisplay(); // after the popup has opened, so that its bar starts from the old amount
        if (popup == null)
            flight.OnClose?.Invoke();
        else
            popup.Show(flight);
        return popup;
    }
}
