using Slot.Kit;

namespace Slot.Treasure;

public sealed class SuperSpin_ResultDataModel(int[] prizeSlotPositionList, LargeNumber finalPrize) : MiniGameCore2_ResultDataModel
{
    /// <summary>The cells to collect, in order.</summary>
    public int[] PrizeSlotPositionList => prizeSlotPositionList;

    public LargeNumber FinalPrize => finalPrize;
}

/// <summary>The end of the game: the coins are added up, and the prize flies to the balance.</summary>
public sealed class SuperSpin_WinController(SuperSpinAnimDisplayController display) : MiniGameCore2_WinController
{
    private const float LookSeconds = 1;

    /// <param name="userBalance">Is in the player's record already. What was bought since the last spin came on top.</param>
    public override async Flow ShowResult(MiniGameCore2_ResultDataModel result, Action onBack, LargeNumber userBalance, bool isAutoSpin)
    {
        if (result is not SuperSpin_ResultDataModel { FinalPrize: var prize } coins)
            return;
        HeldCoinCell[] cells = [.. coins.PrizeSlotPositionList.Select(SlotMachineController.GetSlotSymbolByPosition).Cast<HeldCoinCell>()];
        using (Get<SuperSpinMainController>().LockInput(this))
        {
            await display.ShowAnimResult(new SuperSpin_AnimResultData(cells, prize));
            await GameSeconds(LookSeconds);
        }
        await display.ShowGUIResult(prize, onBack);
    }
}
