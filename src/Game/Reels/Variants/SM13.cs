using Slot.Reels;

// Speed by the kind of spin, texts on the cells, and reels that can be measured.
namespace SlotMachine.Core.SM13
{
    public abstract class SM13_Controller(BoardSettings settings, PoolSettings? pools, WinDisplay? wins) : PacedBoard(settings, pools, wins)
    {
        /// <summary>The middle on the stage, and the size, of the reel that shows a position. Zeros for one that is not on the board.</summary>
        public (Vector2 Position, Vector2 Size) GetSizeOfSlotGroup(int pos) =>
            SlotSettings.Has(pos) && ReelAt(pos) is SM13_SlotGroup reel ? (reel.WorldPosition, reel.GetGroupSize()) : default;
    }

    public class SM13_SlotGroup : PacedReel
    {
        /// <summary>Added when the reel is measured. The reel itself stays as it is.</summary>
        public Vector2 SizeOffset { get; init; }

        public Vector2 GetGroupSize() => Size + SizeOffset;
    }

    public abstract class SM13_SlotSymbol : TextCell;

    public abstract class SM13_WinController : PacedWinDisplay;

    namespace Model
    {
        public class SM13_SymbolResultModel(int id = 0, string? value = null) : TextResult(id, value);

        public class SM13_SlotConfigModel : SlotConfig;

        public class SM13_SlotResultModel(IReadOnlyList<IReadOnlyList<CellResult>> slotsResult, WinData winData)
            : SlotResult(slotsResult, winData);

        public class SM13_WinDataModel : WinData;
    }

    namespace SO.Settings
    {
        public class SM13_Symbol : SymbolDef;

        public class SM13_Symbols : SymbolTable;

        public class SM13_SlotMachineSettings : BoardSettings;
    }
}
