namespace Slot.Core;

/// <summary>What a caller wants of a coin flight.</summary>
/// <param name="WorldPosition">Where on the stage the coins start.</param>
public sealed record CoinFlight(Vector2 WorldPosition)
{
    /// <summary>Runs when the coins have arrived; not if the flight is cut short.</summary>
    public Action? OnFlyComplete { get; init; }

    /// <summary>Runs however the flight ends.</summary>
    public Action? OnClose { get; init; }

    /// <summary>Blocks input during the flight.</summary>
    public bool DisableInteract { get; init; }

    /// <summary>Runs on real time. So does any flight that begins while the input is blocked, since the player could not end a pause.</summary>
    public bool IgnoreTimeScale { get; init; }
}

/// <summary>
/// Shows coins flying to the balance. The displayed balance is right as soon as the flight has started, and then the call is over; one
/// that waits is over when the coins have arrived or the flight is cut short. A new flight replaces the last.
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

    public static Flow ShowAddAndWait(LargeNumber addCoinDisplay, CoinFlight flight) => UntilArrival(flight, told => ShowAdd(addCoinDisplay, told));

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
