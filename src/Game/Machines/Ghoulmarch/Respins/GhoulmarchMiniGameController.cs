using Protocol.SlotGroup14;
using Slot.Kit;
using On = Slot.Machines.Ghoulmarch.StateMachineParameter;

namespace Slot.Machines.Ghoulmarch;

/// <summary>Asks the server for the patch and its respins, and keeps the last answer. The states say when.</summary>
public sealed class GhoulmarchMiniGameController(GhoulmarchMiniGameSlotMachine board) : Node
{
    private Ghoulmarch_WinMiniGameOutlineBehaviour? outline;

    public GhoulmarchMiniGameSlotMachine Board => board;

    public PatchGame Game { get; private set; } = null!;

    /// <summary>What the screen has added up.</summary>
    public LargeNumber AmountReward { get; set; }

    public WinType WinType { get; private set; }

    /// <summary>What the server pays with the last respin.</summary>
    public LargeNumber WinAmount { get; private set; }

    private GhoulmarchScope Scene => field ??= Get<GhoulmarchScope>();

    /// <summary>Lays the patch out, new or left halfway. False after a failed call, with which the machine is left.</summary>
    public async Flow<bool> Init()
    {
        if (await Scene.Controller.StartBonusOrLeave<BonusMachineData>() is not { } start)
            return false;
        Take(start, WinType.NONE);
        Scene.Events.ReSpinInit.Raise();
        await board.Show(Game);
        return true;
    }

    /// <summary>One respin. After a failed call the cells turn until the machine has been left.</summary>
    public async Flow Spin()
    {
        board.StartSpin(isAutoSpin: false, isFreeSpin: false);
        if (board.SymbolSpin is [var last])
            ShowOnline(last);
        if (await Scene.Controller.PlayBonusOrLeave<BonusMachineData>(showsCircle: false) is not { MachineData: { } respin } answer)
            return;
        Take(respin, answer.WinType);
        if (Game.ReSpinCount < 1)
            Scene.States.Respins.SetTrigger(On.MiniGame_Result);
        Scene.States.Respins.SetTrigger(On.MiniGame_StopSpin);
    }

    public Flow StoptSpin() => board.StopSpin2(Game);

    public void HideOnline()
    {
        outline?.Release();
        outline = null;
    }

    /// <summary>Marks the last free cell.</summary>
    private void ShowOnline(Ghoulmarch_MiniGameSlotSymbol cell) =>
        outline ??= cell.SpawnEffect<Ghoulmarch_WinMiniGameOutlineBehaviour>(board.EffectsLayer);

    private void Take(BonusMachineData data, WinType winType)
    {
        Game = new(data);
        WinType = winType;
        WinAmount = data.WinAmount;
    }
}

/// <summary>The patch as the server tells it.</summary>
public sealed class PatchGame(BonusMachineData data) : HeldBoard(data.ViewReels, data.StickyData, data.FreeSpin, data.BetInfo)
{
    /// <summary>A pumpkin stands in every cell.</summary>
    public bool IsFull => !Rows.Any(static row => row.Contains(SlotConstants.Empty));
}
