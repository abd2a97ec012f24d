using Slot.Reels;

namespace SlotMachine.Core.SM.WinSymb;

public abstract class SM_WinSymbolBehaviour : WinEffect;
