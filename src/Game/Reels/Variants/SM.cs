using SkiaSharp;
using Slot.Reels;

// The base variant: a grid of equal reels whose cells carry amounts.
namespace SlotMachine.Core.SM
{
    public abstract class SM_Controller(BoardSettings settings, PoolSettings? pools, WinDisplay? wins) : Board(settings, pools, wins);

    public class SM_SlotGroup : Reel
    {
        protected override ReelProfile CreateProfile() => ReelProfile.Grid;
    }

    public class SM_SlotSymbol(Writing? symbolValue = null) : AmountCell(symbolValue);

    public abstract class SM_WinController : WinDisplay;

    namespace Model
    {
        public class SM_SymbolResultModel(int id = 0, LargeNumber value = default) : AmountResult(id, value);

        public class SM_SlotConfigModel : SlotConfig;

        public class SM_SlotResultModel(IReadOnlyList<IReadOnlyList<CellResult>> slotsResult, WinData winData)
            : SlotResult(slotsResult, winData);

        public class SM_WinDataModel : WinData;

        public class SM_FeatureValue : FeatureValue;
    }

    namespace SO.Settings
    {
        public class SM_Symbol : SymbolDef;

        public class SM_Symbols : SymbolTable;

        public class SM_SlotGroupSettings : ReelSettings;

        public class SM_LineWinSetting : LineSettings;

        public sealed record SM_PayLine(int id, int[] payLine, SKColorF color) : PayLinePath(id, payLine, color);

        public class SM_PayLineConfig : PayLineTable;

        public class SM_SlotMachineSettings : BoardSettings;
    }
}
