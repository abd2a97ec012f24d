using Slot.Reels;

// The base variant without pay lines.
namespace SlotMachine.Core.SM15
{
    public abstract class SM15_Controller(BoardSettings settings, PoolSettings? pools, WinDisplay? wins) : Board(settings, pools, wins);

    public class SM15_SlotGroup : Reel
    {
        protected override ReelProfile CreateProfile() => ReelProfile.Grid;
    }

    public class SM15_SlotSymbol(Writing? symbolValue = null) : AmountCell(symbolValue);

    public abstract class SM15_WinController : WinDisplay;

    namespace Model
    {
        public class SM15_SymbolResultModel(int id = 0, LargeNumber value = default) : AmountResult(id, value);

        public class SM15_SlotConfigModel : SlotConfig;

        public class SM15_SlotResultModel(IReadOnlyList<IReadOnlyList<CellResult>> slotsResult, WinData winData)
            : SlotResult(slotsResult, winData);

        public class SM15_WinDataModel : WinData;
    }

    namespace SO.Settings
    {
        public class SM15_Symbol : SymbolDef;

        public class SM15_Symbols : SymbolTable;

        public class SM15_SlotMachineSettings : BoardSettings;
    }
}
