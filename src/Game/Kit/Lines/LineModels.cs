using SlotMachine.Core.SM.Model;

namespace Slot.Kit;

/// <summary>How a line machine was left: its faces, its meter, and a run of free spins that may still be going.</summary>
public class LineConfigModel : SM_SlotConfigModel
{
    public BonusGameProgressModel BonusGameProgress { get; set; } = new();
    public FreeSpinFeatureModel FreeSpinFeature { get; set; } = new();
}

public class LineWinDataModel : SM_WinDataModel
{
    public List<LineWinModel> PayLine { get; init; } = [];
    public BonusFeatureModel BonusFeature { get; set; } = new();
    public FreeSpinFeatureModel FreeSpinFeature { get; set; } = new();
}

public class LineWinModel
{
    /// <summary>Of the pay line, counted from 1.</summary>
    public int Id { get; set; }

    /// <summary>The positions that form the win.</summary>
    public int[] SymbolsMatched { get; set; } = [];
}

public class BonusFeatureModel
{
    /// <summary>This spin has filled the meter.</summary>
    public bool BonusGameCompleted { get; set; }

    public List<MiniGameWinSymbolModel> BonusGameWinSymbols { get; init; } = [];
    public BonusGameProgressModel BonusGameProgress { get; set; } = new();
}

/// <summary>A symbol that goes to the meter.</summary>
public class MiniGameWinSymbolModel
{
    public int BonusBonusGamePosition { get; set; }
    public LargeNumber Value { get; set; }
}

public class BonusGameProgressModel
{
    public LargeNumber ProgressSize { get; set; }
    public LargeNumber CurrentProgress { get; set; }
    public LargeNumber PrizePool { get; set; }

    /// <summary>The two that count symbols, as a meter takes them.</summary>
    public (int Size, int Progress) Counts => (checked((int)(long)ProgressSize), checked((int)(long)CurrentProgress));
}

public class FreeSpinFeatureModel
{
    /// <summary>Still to play; -1 outside a run.</summary>
    public int CurrentFreeSpin { get; set; } = -1;

    public int TotalFreeSpin { get; set; }
    public LargeNumber FreeSpinAmount { get; set; }
    public List<FreeSpinWinSymbolModel>? WinFreeSpinSymbols { get; set; }

    /// <summary>The positions of the held wilds.</summary>
    public List<int> RestoredIconsIndexes { get; set; } = [];

    /// <summary>This is the spin that awards a run.</summary>
    public bool IsAwarded => TotalFreeSpin > 0 && TotalFreeSpin == CurrentFreeSpin;

    public bool IsRunning => TotalFreeSpin > 0 && CurrentFreeSpin != -1;
}

/// <summary>A symbol that brings free spins.</summary>
public class FreeSpinWinSymbolModel
{
    public int WinFreeSpinPosition { get; set; }
    public LargeNumber Value { get; set; }
}

public class FreeSpinFeatureValue : SM_FeatureValue
{
    public LargeNumber FreeSpinValue { get; set; }
}
