using Protocol.SlotGroup7;
using Slot.Kit;
using static Slot.Machines.Halvenmoor.Halvenmoor_SlotMachineController;
using static Slot.Machines.Halvenmoor.HalvenmoorArt;
using static Slot.Machines.Halvenmoor.HalvenmoorSoundDefine.AudioClip;

namespace Slot.Machines.Halvenmoor;

/// <summary>Shows the results of a spin: winning lines, seals that win free spins, and coins that start the tower game.</summary>
public sealed class Halvenmoor_WinController() : TriggerWinController<Halvenmoor_WinDataModel>(new()
{
    Sound = PAYLINE,
    Backdrop = new BoardShade(Sepia, 0.45f),
    HoldSeconds = WinShowSeconds,
    NoWinSeconds = WinShowSeconds,
})
{
    private const float SealSeconds = 1, EncoreSeconds = 0.2f, ExtraSealSeconds = 0.8f, SecondsAfterLastSpin = 0.5f;

    /// <summary>Raised when coins have won the tower game and start their animation.</summary>
    public Signal TowerWon { get; } = new();

    private Halvenmoor_SlotMachineController Board => (Halvenmoor_SlotMachineController)SlotMachineController;

    protected override Flow ShowWinPayLines(Halvenmoor_WinDataModel wins)
    {
        if (wins.PayLine.Length > 0)
            SoundManager.I?.PlayInCacheAudioClip(QUILL);
        return base.ShowWinPayLines(wins);
    }

    protected override bool StartsFreeSpins(Halvenmoor_WinDataModel wins) => wins.FreeSpinFeature.Run.IsNew;

    protected override async Flow HandleCheckFreeSpin(Halvenmoor_WinDataModel wins)
    {
        var feature = wins.FreeSpinFeature;
        if (feature.TotalFreeSpin < 1)
            return;
        var bar = GameModeManager.Instance.CurGameModeController?.GameplayMenu;
        bar?.ToggleInteractable(false);
        using var unlock = new Scope(() => bar?.ToggleInteractable(true));
        if (feature.Run.IsNew)
            await ShowWinFreeSpinAsync(feature);
        else if (feature.MoreFreeSpin > 0)
            await ShowWinMoreFreeSpinAsync(feature);
        else if (feature.CurrentFreeSpin == 0)
            await CloseCounter();
    }

    protected override async Flow HandleCheckMiniGame(Halvenmoor_WinDataModel wins)
    {
        TowerWon.Raise();
        UiSound.Play(ANIM_COIN);
        await base.HandleCheckMiniGame(wins);
        AnalyticsManager.LogEvent(Halvenmoor_Constants.HALVENMOOR, "MiniGame", 1);
    }

    private async Flow ShowWinFreeSpinAsync(Halvenmoor_FreeSpinFeatureModel feature)
    {
        var seals = ShowFreeSpinSymbols(feature.WinFreeSpinSymbols);
        UiSound.Play(ANIM_HEART);
        await RealSeconds(SealSeconds);
        foreach (var seal in seals)
            seal.ChangeRewardWinAnimFreeSpin();
        await RealSeconds(EncoreSeconds);
        await Board.AnimDisplayController.ShowFreeSpinPopUp(feature.CurrentFreeSpin);
        Board.SetFreeSpinTxt(feature.CurrentFreeSpin);
        Board.ShowPnlFreeSpin();
    }

    private async Flow ShowWinMoreFreeSpinAsync(Halvenmoor_FreeSpinFeatureModel feature)
    {
        UiSound.Play(ANIM_HEART);
        ShowFreeSpinSymbols(feature.WinFreeSpinSymbols);
        await RealSeconds(ExtraSealSeconds);
        await GameModeManager.UntilUncovered(); // the popup closes automatically, so the player has to see it open
        await Board.AnimDisplayController.ShowGetMoreFreeSpinPopUp(feature.MoreFreeSpin);
        Board.SetFreeSpinTxt(feature.CurrentFreeSpin);
    }

    private async Flow CloseCounter()
    {
        Board.SetFreeSpinTxt(0);
        await RealSeconds(SecondsAfterLastSpin);
        Board.HidePnlFreeSpin();
    }
}
