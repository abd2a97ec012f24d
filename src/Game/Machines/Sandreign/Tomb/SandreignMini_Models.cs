using Protocol.SlotGroup2;
using Slot.Kit;
using SlotMachine.Core.SM.Model;

namespace Slot.Machines.Sandreign;

// What the tomb's answers are converted into. Cells are named by their positions, and values are coins.

public sealed class SandreignMini_SlotConfigModel : SM_SlotConfigModel
{
    /// <summary>The urns that stand there already.</summary>
    public int[] DefaultModifyData { get; init; } = [];
}

public sealed class SandreignMini_WinDataModel : MiniGameCore2_WinDataModel
{
    /// <summary>The powers in the order in which they act.</summary>
    public SandreignMini_ModifySymbolModel[] ModifyData { get; init; } = [];

    public bool IsAutoSpin { get; init; }
}

public sealed record SandreignMini_ModifySymbolModel(int ModifyPosition, SandreignMini_WinType Type, SandreignMini_AffectModel[] AffectData);

/// <param name="NewValue">Of the cell that is affected.</param>
public sealed record SandreignMini_AffectModel(int AffectPosition, int BeAffectedPosition, LargeNumber NewValue);

public sealed class SandreignMini_ResultDataModel(int[] prizeSlotPositionList, LargeNumber finalPrize, LargeNumber grandPrize)
    : MiniGameCore2_ResultDataModel
{
    /// <summary>The cells in the order in which they are collected.</summary>
    public int[] PrizeSlotPositionList => prizeSlotPositionList;

    /// <summary>What all cells pay together. The grand has been paid before.</summary>
    public LargeNumber FinalPrize => finalPrize;

    public LargeNumber TotalWin => finalPrize + grandPrize;
}
