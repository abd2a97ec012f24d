using Slot.Kit;

namespace Slot.Machines.Orchardine;

// Orchardine adds nothing to the models of the line machines.

public sealed class Orchardine_SlotConfigModel : LineConfigModel;

public sealed class Orchardine_WinDataModel : LineWinDataModel;

public sealed class Orchardine_LineWinModel : LineWinModel;

public sealed class Orchardine_BonusFeatureModel : BonusFeatureModel;

public sealed class Orchardine_MiniGameWinSymbolModel : MiniGameWinSymbolModel;

public sealed class Orchardine_BonusGameProgressModel : BonusGameProgressModel;

public sealed class Orchardine_FreeSpinFeatureModel : FreeSpinFeatureModel;
