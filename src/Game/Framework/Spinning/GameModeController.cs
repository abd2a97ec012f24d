using Protocol.Models;

namespace Slot.Core;

/// <summary>
/// The base of machines that read "machineData" from the answers themselves. It adds each win to the displayed balance for them.
/// They open the bar with <see cref="ShowGameplayUI"/> when they are set up.
/// </summary>
public abstract class GameModeController<TModel> : AnsweredGameModeController<TModel, BaseMachineDataStart, BaseMachineDataSpin>
    where TModel : MachineModel
{
    /// <summary>Opens the bar, or shows it again.</summary>
    public async Flow ShowGameplayUI()
    {
        if (GameplayMenu == null)
            await OpenGameplayMenu();
        else
            GameplayMenu.ToggleVisible(true);
    }

    public void HideGameplayUI() => GameplayMenu?.ToggleVisible(false);

    /// <summary>Without music of its own, a machine plays the lobby's.</summary>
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

    /// <summary>Closes the loading view and starts the music. After that a machine becomes ready, or goes on with a feature.</summary>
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

    /// <summary>Lets the reels turn.</summary>
    protected abstract void HandleSpin();

    /// <summary>Plays a spin from the request on. For a free one, a machine calls <see cref="HandleSpin"/> and then this.</summary>
    /// <param name="addCoinDisplay">False where the machine credits a whole run at its end.</param>
    protected void GetSpinResult(bool addCoinDisplay) => AskForSpin(GetResponseSpin, addCoinDisplay);

    protected virtual Flow<SpinResponse<BaseMachineDataSpin>> GetResponseSpin() => PostSpin<BaseMachineDataSpin>();

    private protected override void LaunchSpin(bool addCoinDisplay)
    {
        HandleSpin();
        GetSpinResult(addCoinDisplay);
    }
}
