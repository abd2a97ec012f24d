using Protocol.Models;

namespace Slot.Core;

/// <summary>
/// The base of machines that get "machineData" as typed records. It loads their sounds and opens the bar. The machine starts its own
/// music, and adds its wins to the displayed balance when it has shown them.
/// </summary>
public abstract class GameModeController2<TModel, TMachineDataStart, TMachineDataSpin>
    : AnsweredGameModeController<TModel, TMachineDataStart, TMachineDataSpin> where TModel : MachineModel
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

    /// <summary>Null for a machine without sounds and jingle.</summary>
    protected abstract Type? GetSoundDefineClass();

    protected override bool StartNextSpin()
    {
        if (!base.StartNextSpin())
            return false;
        HandleSpin();
        return true;
    }

    /// <summary>Plays a spin without taking a bet, which is all that a free one needs.</summary>
    protected void HandleSpin() => LaunchSpin(addCoinDisplay: false);

    /// <summary>Lets the reels turn.</summary>
    protected abstract void StartSpinSlotMachine();

    protected virtual Flow<SpinResponse<TMachineDataSpin>> GetSpinResponse() => PostSpin<TMachineDataSpin>();

    private protected override void LaunchSpin(bool addCoinDisplay)
    {
        StartSpinSlotMachine();
        AskForSpin(GetSpinResponse, addCoinDisplay);
    }
}
