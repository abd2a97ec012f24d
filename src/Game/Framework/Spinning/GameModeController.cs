using Protocol.Models;

namespace Slot.Core;

/// <summary>
/// The base of controllers that parse the "machineData" of the server's responses themselves, and open the bars with <see cref="ShowGameplayUI"/>. It
/// adds the win of each paid spin to the displayed balance.
/// </summary>
public abstract class GameModeController<TModel> : TypedGameModeController<TModel, BaseMachineDataStart, BaseMachineDataSpin>
    where TModel : MachineModel
{
    /// <summary>Opens the top and bottom bars, or shows them again if they were hidden.</summary>
    public async Flow ShowGameplayUI()
    {
        if (GameplayMenu == null)
            await OpenGameplayMenu();
        else
            GameplayMenu.ToggleVisible(true);
    }

    public void HideGameplayUI() => GameplayMenu?.ToggleVisible(false);

    /// <summary>Plays the welcome jingle and the machine's music. If the machine has no music, the lobby's is played.</summary>
    protected static void PlayBGM(SoundClip? welcomeSound, SoundClip? bgm)
    {
        PlayJingle(welcomeSound);
        if (bgm == null)
            SoundManager.Instance.PlayBGMInCacheSoundSO(MainSoundDefine.SoundSO.BGM);
        else
            SoundManager.Instance.PlayBGM(bgm, loop: true, ignoreListenerPause: true);
    }

    protected override async Flow<bool> Init()
    {
        var response = await SlotService.StartGame<BaseMachineDataStart>(GameModeConfigData.id);
        if (!Accept(response, isReload: false) || !await SetUp(response) || !await HandleCompleteLoading())
            return false;
        OnInitCompleted();
        return true;
    }

    /// <summary>Closes the loading screen, and starts the music. <see cref="BaseGameModeController.OnInitCompleted"/> is called after that.</summary>
    protected virtual async Flow HandleCompleteLoading()
    {
        var welcome = await LoadSound(GameModeConfigData.musicWelcomeName);
        var music = await LoadSound(GameModeConfigData.backgroundMusicName);
        await CloseLoadingView();
        PlayBGM(welcome, music);
        await MeetPlayer();
    }

    protected override bool StartNextSpin()
    {
        if (!base.StartNextSpin())
            return false;
        LaunchSpin(addCoinDisplay: true);
        return true;
    }

    /// <summary>Starts the reels.</summary>
    protected abstract void HandleSpin();

    /// <summary>Requests a spin and plays it; the reels must be turning already. For a free spin, call <see cref="HandleSpin"/> first.</summary>
    /// <param name="addCoinDisplay">Whether the displayed balance gets the win of each spin. False if a whole run is credited at its end.</param>
    protected void GetSpinResult(bool addCoinDisplay) => RequestSpin(GetResponseSpin, addCoinDisplay);

    protected virtual Flow<SpinResponse<BaseMachineDataSpin>> GetResponseSpin() => PostSpin<BaseMachineDataSpin>();

    private protected override void LaunchSpin(bool addCoinDisplay)
    {
        HandleSpin();
        GetSpinResult(addCoinDisplay);
    }
}
