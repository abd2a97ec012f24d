using Slot.Kit;
using Slot.Reels;

namespace Slot.Machines.Sandreign;

/// <summary>Shows the powers of the urns after each spin, a grand jackpot if it is won, and the total win after the last spin.</summary>
public sealed class SandreignMini_WinController(SandreignMiniAnimDisplayController display, SandreignMiniGameForeGroundController foreGround)
    : MiniGameCore2_WinController
{
    private const float SecondsBeforeResult = 1;

    /// <summary>Raised with the amount of a grand jackpot, or of all cells at the end, so that the displayed balance adds it.</summary>
    public Signal<LargeNumber> PrizeShown { get; } = new();

    public override Flow Init(SlotConfig slotConfigModel)
    {
        foreach (int position in ((SandreignMini_SlotConfigModel)slotConfigModel).DefaultModifyData)
            CellAt(position).SetStateWinAnim(HeldCoinState.Finish);
        return Flow.Done;
    }

    public override async Flow ShowResult(MiniGameCore2_ResultDataModel result, Action onBack, LargeNumber userBalance, bool isAutoSpin)
    {
        var tomb = (SandreignMini_ResultDataModel)result;
        await display.ShowAnimResult(tomb.PrizeSlotPositionList.Select(CellAt), tomb.FinalPrize);
        await RealSeconds(SecondsBeforeResult);
        await Until(() => !PauseGameHandler.IsPausing);
        PrizeShown.Raise(tomb.FinalPrize);
        await display.ShowGUIResult(tomb.TotalWin, isAutoSpin);
        onBack();
    }

    protected override async Flow Present(WinData winDataModel)
    {
        var wins = (SandreignMini_WinDataModel)winDataModel;
        foreGround.UpdateFreeSpin(wins.FreeSpinLeft);
        await display.ShowAnim(wins.ModifyData.Select(OnTheBoard));
        if (!wins.IsGetGrandPrize)
            return;
        await GameModeManager.UntilUncovered();
        PrizeShown.Raise(wins.GrandPrize);
        await display.ShowGUIGrandPool(wins.GrandPrize, wins.IsAutoSpin);
    }

    private Power OnTheBoard(SandreignMini_ModifySymbolModel power) => new(CellAt(power.ModifyPosition), power.Type,
        [.. power.AffectData.Select(move => new PowerMove(CellAt(move.AffectPosition), CellAt(move.BeAffectedPosition), move.NewValue))]);

    private HeldCoinCell CellAt(int position) => (HeldCoinCell)SlotMachineController.GetSlotSymbolByPosition(position);
}
