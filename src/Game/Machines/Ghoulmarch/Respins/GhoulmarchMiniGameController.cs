using Protocol.SlotGroup14;
using Slot.Kit;
using On = Slot.Machines.Ghoulmarch.StateMachineParameter;

namespace Slot.Machines.Ghoulmarch;

/// <summary>Sends the requests of the bonus game, a game of respins, and keeps the last response. The machine's states call it.</summary>
public sealed class GhoulmarchMiniGameController(GhoulmarchMiniGameSlotMachine board) : Node
{
    private Ghoulmarch_WinMiniGameOutlineBehaviour? outline;

    public GhoulmarchMiniGameSlotMachine Board => board;

    public PatchGame Game { get; private set; } = null!;

    /// <summary>The total win of the pumpkin patch, as counted on the screen so far.</summary>
    public LargeNumber AmountReward { get; set; }

    public WinType WinType { get; private set; }

    /// <summary>The total win of the pumpkin patch, which the server pays with the last respin. Zero before.</summary>
    public LargeNumber WinAmount { get; private set; }

    private GhoulmarchScope Scene => field ??= Get<GhoulmarchScope>();

    /// <summary>Starts or resumes the pumpkin patch, and shows its cells. Returns false if the request fails; the machine is left then.</summary>
    public async Flow<bool> Init()
    {
        if (await Scene.Controller.StartBonusOrLeave<BonusMachineData>() is not { } start)
            return false;
        Take(start, WinType.NONE);
        Scene.Events.ReSpinInit.Raise();
        await board.Show(Game);
        return true;
    }

    /// <summary>Starts a respin, and ends when its request has succeeded or failed. If it fails, the cells turn until the machine is left.</summary>
    public async Flow Spin()
    {
        board.StartSpin(isAutoSpin: false, isFreeSpin: false);
        if (board.SymbolSpin is [var last])
            ShowOnline(last);
        if (await Scene.Controller.PlayBonusOrLeave<BonusMachineData>(showsCircle: false) is not { MachineData: { } respin } response)
            return;
        Take(respin, response.WinType);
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

    /// <summary>Shows a green outline around the last free cell.</summary>
    private void ShowOnline(Ghoulmarch_MiniGameSlotSymbol cell) =>
        outline ??= cell.SpawnEffect<Ghoulmarch_WinMiniGameOutlineBehaviour>(board.EffectsLayer);

    private void Take(BonusMachineData data, WinType winType)
    {
        Game = new(data);
        WinType = winType;
        WinAmount = data.WinAmount;
    }
}

/// <summary>The state of the bonus game, as the last response describes it.</summary>
public sealed class PatchGame(BonusMachineData data) : HeldBoard(data.ViewReels, data.StickyData, data.FreeSpin, data.BetInfo)
{
    /// <summary>Whether there is a pumpkin in every cell.</summary>
    public bool IsFull => !Rows.Any(static row => row.Contains(SlotConstants.Empty));
}
