using Slot.Kit;

namespace Slot.Machines.Snowglade;

public sealed class SnowgladeController(Snowglade_SlotMachineController board, PopupController popups, Snowglade_JackpotRushDisplay prizes)
    : GiftController(board, popups, prizes, typeof(SnowgladeSoundDefine), SnowgladeSoundDefine.SoundSO.BGM_FREE_SPIN)
{
    protected override bool LogsInDetail => false;
}
