using SkiaSharp;
using Slot.Reels;

namespace SlotMachine.Core.SM.SO.Settings;

public class SM_Symbol : SymbolDef;

public class SM_Symbols : SymbolTable;

public class SM_SlotGroupSettings : ReelSettings;

public class SM_LineWinSetting : LineSettings;

public sealed record SM_PayLine(int id, int[] payLine, SKColorF color) : PayLinePath(id, payLine, color);

public class SM_PayLineConfig : PayLineTable;

public class SM_SlotMachineSettings : BoardSettings;
