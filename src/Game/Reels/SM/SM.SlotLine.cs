using Slot.Reels;

namespace SlotMachine.Core.SM.WinSymb.SlotLine;

public class SM_WinLineBehaviour : LineEffect;
