using Slot.Kit;

namespace Slot.Machines.Boonhaven;

public sealed class BoonhavenController(Boonhaven_SlotMachineController board, PopupController popups, Boonhaven_JackpotRushDisplay prizes)
    : GiftController(board, popups, prizes, typeof(BoonhavensSoundDefine), BoonhavensSoundDefine.SoundSO.BGM_FREE_SPIN);
