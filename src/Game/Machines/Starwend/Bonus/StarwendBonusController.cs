using Protocol.SlotGroup4;
using Slot.Kit;

namespace Slot.Machines.Starwend;

public sealed class StarwendBonusController(Starwend_Bonus_SlotMachineController board)
    : RespinDriver<Starwend_MachineStartBonusGameData, Starwend_MachinePlayBonusGameData>
{
    public Starwend_Bonus_SlotMachineController Board => board;

    protected override RespinBoard[] Boards => [board];

    protected override RespinState ReadStart(Starwend_MachineStartBonusGameData start) => Read(start);

    protected override RespinState ReadRespin(Starwend_MachinePlayBonusGameData respin) => Read(respin);

    private static RespinState Read(Starwend_BonusGameData data) =>
        new(data.WinAmount, new HeldBoard(data.ViewReels, data.StickyData, data.FreeSpin, data.BetInfo));
}
