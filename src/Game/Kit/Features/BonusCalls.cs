namespace Slot.Kit;

/// <summary>Sends the requests of a bonus game. If one fails, the player returns to the lobby, and the server keeps the game or its win.</summary>
public static class BonusCalls
{
    extension(BaseGameModeController machine)
    {
        /// <summary>Sends start-bonus-game, and returns the machine's data in the response. Null if the request has failed.</summary>
        /// <param name="showsCircle">Whether a slow request shows the loading circle. False if the machine shows by itself that it waits.</param>
        public async Flow<T?> StartBonusOrLeave<T>(StartBonusRequestData? request = null, bool showsCircle = true) where T : class
        {
            var response = await SlotService.StartBonusGame<T>(machine.GameModeConfigData.id, Config(showsCircle), request);
            if (response is { IsSuccess: true, Data.MachineData: { } start })
                return start;
            machine.LeaveAfterFailedCall(response);
            return null;
        }

        /// <summary>Sends play-bonus-game, and returns the response with its machine data. Null if the request has failed.</summary>
        /// <inheritdoc cref="StartBonusOrLeave"/>
        public async Flow<PlayBonusData<T>?> PlayBonusOrLeave<T>(PlayBonusRequestData? request = null, bool showsCircle = true) where T : class
        {
            var response = await SlotService.PlayBonusGame<T>(machine.GameModeConfigData.id, Config(showsCircle), request);
            if (response is { IsSuccess: true, Data.MachineData: not null })
                return response.Data;
            machine.LeaveAfterFailedCall(response);
            return null;
        }

        /// <summary>Tells the player that a request has failed, and leaves the machine for the lobby.</summary>
        public void LeaveAfterFailedCall(ResponseData response)
        {
            ShowError(response);
            machine.LeaveGame(isReload: false);
        }
    }

    /// <summary>Shows a notice about a failed request. If the request layer already shows the same notice, the player sees only one.</summary>
    /// <param name="response">The failed response. Null if the response was valid, but a later step has failed.</param>
    internal static void ShowError(ResponseData? response) =>
        Notices.Instance.Run(response is { IsRequestFailed: true } ? NotifPopup.ShowResponseError(response) : NotifPopup.ShowError());

    private static APIConfig Config(bool showsCircle) => showsCircle ? APIConfig.WithLoading : APIConfig.Default;
}
