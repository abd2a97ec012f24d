namespace Slot.Kit;

// A run of free spins. They are ordinary spins on the wire, follow each other by themselves, and are credited one by one.
public abstract partial class Group1Controller<TModel>
{
    private const float SecondsBeforeStartPopup = 1, SecondsAfterResultPopup = 0.5f, MusicFadeSeconds = 0.8f;

    /// <summary>From the popup that announces a run to the end of its celebration.</summary>
    public ObservableValue<bool> IsFreeSpin { get; } = new(false);

    protected override async Flow CompleteSpin()
    {
        if (IsFreeSpin)
            FreeSpin();
        else
            await base.CompleteSpin();
    }

    private void FreeSpin()
    {
        HandleSpin();
        GetSpinResult(addCoinDisplay: true);
    }

    private async Flow FreeSpinHandler()
    {
        if (result.TotalFreeSpins > 0 && result.TotalFreeSpins == result.FreeSpins)
            await BeginRun();
        else if (IsFreeSpin && result.FreeSpins <= 0)
            await EndRun();
    }

    private async Flow BeginRun()
    {
        LogEvent("Free_Spin");
        await GameSeconds(SecondsBeforeStartPopup);
        var popup = Push<FreeSpinPopup>();
        popup.AssignData(result.TotalFreeSpins, IsSpinInfinity);
        SetFreeSpin(true);
        ChangeMusic();
        GameplayMenu?.ShowMessageWin(0); // from here on it is the run's total, of which the awarding spin is no part
        await popup.Closed;
        await GameSeconds(profile.SecondsAfterStartPopup);
        await board.FeatureEntered();
    }

    private async Flow EndRun()
    {
        await board.FeatureCompleted();
        var popup = Push<ResultFreeSpinPopup>();
        popup.AssignData(result.FreeSpinAmount, result.TotalFreeSpins, IsSpinInfinity);
        await popup.Closed;
        await GameSeconds(SecondsAfterResultPopup);
        await GUIWinPopUpFactory.ShowAndWait(winType, result.FreeSpinAmount);
        SetFreeSpin(false);
        ChangeMusic();
    }

    private void SetFreeSpin(bool isOn) => IsFeatureSpin.Value = IsFreeSpin.Value = isOn;

    private void ChangeMusic()
    {
        if (profile.FreeSpinMusic is not { } runMusic)
            return;
        var sounds = SoundManager.Instance;
        sounds.StopBGM();
        sounds.PlayBGMInCacheAudioClip(
            IsFreeSpin ? runMusic : GameModeConfigData.backgroundMusicName, loop: true, ignoreListenerPause: true, fadeTime: MusicFadeSeconds);
    }
}
