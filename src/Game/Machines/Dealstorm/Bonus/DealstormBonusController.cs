using Protocol.Models;
using Protocol.SlotGroup13;
using Slot.Kit;
using static Slot.Kit.ScreenPlace;

namespace Slot.Machines.Dealstorm;

/// <summary>Plays the bonus game, on the small or on the tall board, as the server decides.</summary>
public sealed class DealstormBonusController : RespinDriver<Dealstorm_MachineStartBonusGameData, Dealstorm_MachinePlayBonusGameData>
{
    private readonly Dealstorm_Bonus_SlotMachineController small, tall;

    public DealstormBonusController(Func<DeckBoard, Dealstorm_Bonus_SlotMachineController> createBoard)
    {
        Board = small = createBoard(DeckBoard.Small);
        tall = createBoard(DeckBoard.Tall);
        Children = [CreateCabinet(small, lampsY: 215), CreateCabinet(tall, lampsY: 172)];
    }

    /// <summary>The board of the running or latest bonus game. Before the first game, it is the small board.</summary>
    public Dealstorm_Bonus_SlotMachineController Board { get; private set; }

    protected override RespinBoard[] Boards => [Board];

    protected override PlayBonusRequestData Request { get; } = new DealstormBonusGameRequestData();

    public void SetModel(DealstormModel model)
    {
        small.SetModel(model, model.Small);
        tall.SetModel(model, model.Tall);
    }

    /// <summary>Shows the board for a kind of bonus game. An unknown kind gets the small board, so that the game can still be played.</summary>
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

    protected override RespinState ReadStart(Dealstorm_MachineStartBonusGameData start) =>
        new(start.CurrentRewardBonus, new Dealstorm_Bonus_WinDataModel(start));

    protected override RespinState ReadRespin(Dealstorm_MachinePlayBonusGameData respin) =>
        new(respin.WinAmount, new Dealstorm_Bonus_WinDataModel(respin));

    private static Node CreateCabinet(Dealstorm_Bonus_SlotMachineController board, float lampsY)
    {
        board.Lamps.Position = At(960, lampsY);
        var cabinet = new Image(DealstormArt.Deck.Board(board.MiniGameType)) { Position = At(960, 530) };
        return new() { Active = false, Children = [cabinet, board, board.Lamps] };
    }
}

public sealed record DealstormBonusGameRequestData : PlayBonusRequestData
{
    /// <summary>A field of the request's format. The game never sets it, and the server ignores it.</summary>
    public bool IsCheatJackpot { get; init; }
}

/// <summary>The held cells that the server has sent: all of them at the start of a game, and the new ones after a respin.</summary>
public sealed class Dealstorm_Bonus_WinDataModel(Dealstorm_BonusGameData data)
    : HeldBoard(data.ViewReels, data.StickyData, data.FreeSpin, data.BetInfo)
{
    /// <summary>The cells that each power symbol hits, in the order in which these symbols strike.</summary>
    public Dealstorm_ModifyData[] ModifyData => data.ModifyDatas;
}
