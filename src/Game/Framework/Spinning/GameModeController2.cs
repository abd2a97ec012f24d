using Protocol.Models;

namespace Slot.Core;

/// <summary>
/// The base of controllers that get the "machineData" of the server's responses as typed records. It opens the bars; the machine itself starts the
/// music, and adds its wins to the displayed balance.
/// </summary>
public abstract class GameModeController2<TModel, TMachineDataStart, TMachineDataSpin>
    : TypedGameModeController<TModel, TMachineDataStart, TMachineDataSpin> where TModel : MachineModel
{
    protected override async Flow<bool> Init()
    {
        var response = await GetStartResponse();
        if (!Accept(response, isReload: false) || !await PreloadSound(GetSoundDefineClass()) || !await SetUp(response))
            return false;
        await OpenGameplayMenu();
        await CloseLoadingView();
        await MeetPlayer();
        PlayWelcomeSound();
        OnInitCompleted();
        return true;
    }

    protected virtual Flow<StartResponse<TMachineDataStart>> GetStartResponse() => SlotService.StartGame<TMachineDataStart>(GameModeConfigData.id);

    /// <summary>Returns the class with the machine's sound addresses, or null if the machine has no sounds.</summary>
    protected abstract Type? GetSoundDefineClass();

    protected override bool StartNextSpin()
    {
        if (!base.StartNextSpin())
            return false;
        HandleSpin();
        return true;
    }

    /// <summary>Starts the reels, requests a paid spin and plays it. The bet has already been taken off the displayed balance.</summary>
    protected void HandleSpin() => LaunchSpin(addCoinDisplay: false);

    /// <summary>Starts the reels.</summary>
    protected abstract void StartSpinSlotMachine();

    protected virtual Flow<SpinResponse<TMachineDataSpin>> GetSpinResponse() => PostSpin<TMachineDataSpin>();

    private protected override void LaunchSpin(bool addCoinDisplay)
    {
        StartSpinSlotMachine();
        RequestSpin(GetSpinResponse, addCoinDisplay);
    }
}
