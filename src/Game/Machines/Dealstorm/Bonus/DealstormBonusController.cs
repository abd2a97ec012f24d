using Protocol.Models;
using Protocol.SlotGroup13;
using Slot.Kit;
using static Slot.Kit.ScreenPlace;

namespace Slot.Machines.Dealstorm;

/// <summary>Holds both bonus boards, and plays the one that the server names.</summary>
public sealed class DealstormBonusController : RespinDriver<Dealstorm_MachineStartBonusGameData, Dealstorm_MachinePlayBonusGameData>
{
    private readonly Dealstorm_Bonus_SlotMachineController small, tall;

    public DealstormBonusController(Func<DeckBoard, Dealstorm_Bonus_SlotMachineController> createBoard)
    {
        Board = small = createBoard(DeckBoard.Small);
        tall = createBoard(DeckBoard.Tall);
        Children = [Stand(small, lampsY: 215), Stand(tall, lampsY: 172)];
    }

    /// <summary>The board of the running game, or of the last.</summary>
    public Dealstorm_Bonus_SlotMachineController Board { get; private set; }

    protected override RespinBoard[] Boards => [Board];

    protected override PlayBonusRequestData Request { get; } = new DealstormBonusGameRequestData();

    public void SetModel(DealstormModel model)
    {
        small.SetModel(model, model.Small);
        tall.SetModel(model, model.Tall);
    }

    /// <summary>An unknown kind gets the small board: without any, the game that is due could never be ended.</summary>
    public void Show(string miniGameType)
    {
        Board = miniGameType == MiniGameConstants.MINI_GAME_2 ? tall : small;
        Board.Parent!.Active = true;
    }

    public void Hide()
    {
        RefreshSlotMachine();
        Board.Parent!.Active = false;
    }

    protected override RespinAnswer ReadStart(Dealstorm_MachineStartBonusGameData start) =>
        new(start.CurrentRewardBonus, new Dealstorm_Bonus_WinDataModel(start));

    protected override RespinAnswer ReadRespin(Dealstorm_MachinePlayBonusGameData respin) =>
        new(respin.WinAmount, new Dealstorm_Bonus_WinDataModel(respin));

    private static Node Stand(Dealstorm_Bonus_SlotMachineController board, float lampsY)
    {
        board.Lamps.Position = At(960, lampsY);
        var cabinet = new Image(DealstormArt.Deck.Board(board.MiniGameType)) { Position = At(960, 530) };
        return new() { Active = false, Children = [cabinet, board, board.Lamps] };
    }
}

public sealed record DealstormBonusGameRequestData : PlayBonusRequestData
{
    /// <summary>Belongs to the request's form. The game never sets it, and the server never reads it.</summary>
    public bool IsCheatJackpot { get; init; }
}

/// <summary>The held cells: all of them at the start of a game, and after a respin those that it has brought.</summary>
public sealed class Dealstorm_Bonus_WinDataModel(Dealstorm_BonusGameData data)
    : HeldBoard(data.ViewReels, data.StickyData, data.FreeSpin, data.BetInfo)
{
    /// <summary>What the powers hit, in the order in which they strike.</summary>
    public Dealstorm_ModifyData[] ModifyData => data.ModifyDatas;
}
