using Slot.Reels;

namespace SlotMachine.Core.SM.Model;

public class SM_SymbolResultModel : AmountResult
{
    public SM_SymbolResultModel() { }

    public SM_SymbolResultModel(int id, LargeNumber value = default) => (Id, Value) = (id, value);
}

public class SM_SlotConfigModel : SlotConfig;

public class SM_SlotResultModel(IReadOnlyList<IReadOnlyList<SM_SymbolResultModel>> slotsResult, SM_WinDataModel winData)
    : SlotResult(slotsResult, winData);

public class SM_WinDataModel : WinData;

public class SM_FeatureValue : FeatureValue;
