/*
 * Conducts the win show of a line machine and owns the layers on which lines, held wilds and
 * flyers are drawn. Init sets the meter and resumes a run that was left open; Present then stores
 * each result in winData and plays the bonus symbols, the lines and the awarded free spins in that
 * order. The steps read winData rather than take the result as an argument, so it must be set
 * before any of them starts. HideWin clears what a show has left on the board.
 */
using Slot.Reels;
using SlotMachine.Core.SM;
using static Protocol.SlotGroup1.FeatureConstants;

namespace Slot.Kit;

/// <summary>After the reels have stopped: bonus symbols fly to the meter, lines light up, and symbols tell of their free spins.</summary>
public abstract partial class LineWinController : SM_WinController
{
    /// <summary>For the eye to see a full meter before its bonus game opens.</summary>
    private const float FullMeterSeconds = 0.5f;

    private readonly WinProfile profile;
    private readonly IFreeSpinCounter freeSpinBoard;
    private readonly Node winLineParent = new() { Order = BoardOrder.Lines };
    private readonly Node freeSpinWinParent = new() { Order = BoardOrder.HeldWilds };
    private readonly Node bonusGameWinParent = new() { Order = BoardOrder.Flyers };
    /// <summary>
    /// Starts as an empty model, so the free-spin state can be read before Init and tells of no
    /// run.
    /// </summary>
    private LineWinDataModel winData = new();

    protected LineWinController(WinProfile profile, BonusMeter meter, IFreeSpinCounter freeSpinBoard)
    {
        (this.profile, this.freeSpinBoard) = (profile, freeSpinBoard);
        Children = [winLineParent, freeSpinWinParent, Meter = meter, bonusGameWinParent];
        if (profile.Backdrop is not { } backdrop)
            return;
        backdrop.Active = false;
        Add(backdrop);
    }

    public BonusMeter Meter { get; }

    public Node BonusGameSymbolFxTarget => Meter.Mouth;

    private LineBoard Board => (LineBoard)SlotMachineController;

    private BoardSettings Settings => Board.SlotSettings;

    public override Flow Init(SlotConfig slotConfigModel)
    {
        var config = (LineConfigModel)slotConfigModel;
        var progress = config.BonusGameProgress;
        // Counts converts with overflow checks, so a number of symbols too large for an int throws
        // instead of wrapping.
        Meter.Init(progress.Counts.Size, progress.Counts.Progress, progress.PrizePool);
        winData = new() { FreeSpinFeature = config.FreeSpinFeature };
        // Needs the winData set just above, from which FreeSpins reads. A run with 0 spins left of
        // 10 still counts as running; only -1 means none.
        if (FreeSpins.IsRunning)
            ResumeFreeSpins();
        return Flow.All();
    }

    public override void HideWin()
    {
        base.HideWin();
        EndLines();
        // Releases the overlays that have told their value. Wilds held for the run are in a list
        // of their own and stay until FeatureCompleted.
        HideAllFreeSpinSymbols();
    }

    /// <summary>After a bonus game the meter starts again from the server's values.</summary>
    public void RefreshBonusProgress(int progressSize, int currentProgress, LargeNumber prizePool) =>
        Meter.Init(progressSize, currentProgress, prizePool);

    protected override async Flow Present(WinData winDataModel)
    {
        winData = (LineWinDataModel)winDataModel;
        await ShowWinBonusGame();
        await NextFrame;
        await ShowWinPayLines();
        await NextFrame;
        // True only while no spin of the run has been played: 10 left of 10 is an award, 9 left of
        // 10 is not.
        if (FreeSpins.IsAwarded)
            await ShowWinFreeSpinAsync();
    }

    /// <summary>The spin waits for the meter only when it becomes full.</summary>
    protected virtual async Flow ShowWinBonusGame()
    {
        var bonus = winData.BonusFeature;
        // The update starts its delay now and runs beside the flights. It holds this spin's
        // progress as an argument, so it still sets the right values if winData has been replaced
        // by then.
        var update = UpdateBonusProgress(bonus.BonusGameProgress);
        Run(update);
        foreach (var (index, symbol) in bonus.BonusGameWinSymbols.Index())
        {
            if (index == 0 || profile.SoundsEachBonusSymbol)
                Play(profile.BonusSymbolSound, inPause: true);
            ShowWinBonusGameSymbols(Board.GetSlotSymbolByPosition(symbol.BonusBonusGamePosition));
        }
        if (!bonus.BonusGameCompleted)
            return;
        await update;
        await GameSeconds(FullMeterSeconds);
    }

    private static void Play(string? sound, bool inPause = false)
    {
        if (sound != null)
            SoundManager.I?.PlayInCacheAudioClip(sound, ignoreListenerPause: inPause);
    }

    private void ShowWinBonusGameSymbols(ReelCell cell)
    {
        cell.Run(cell.ShowWinFeature(FEATURE_TYPE_BONUS));
        // The order matters: PutOn moves the flyer to the middle of its layer, so its place is set
        // afterwards, and before Spawn starts the show. As a child of the layer and not of the
        // cell, it does not move with the reel.
        var flyer = Board.Pools.WinBonusGameSymbolBehaviour_Pool.Get().PutOn(bonusGameWinParent);
        flyer.WorldPosition = cell.RestingPlace;
        flyer.Spawn(Board, cell);
    }

    private async Flow UpdateBonusProgress(BonusGameProgressModel progress)
    {
        await GameSeconds(Settings.BonusGameSymbolShowTime);
        Meter.SetData(progress.Counts.Progress, progress.PrizePool);
    }
}
