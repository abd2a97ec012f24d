using SlotMachine.Core.SM.Model;

namespace Slot.Kit;

/// <summary>How the machine was left: its faces, its meter, and a run of free spins that may still be going.</summary>
public sealed class Group1Config : SM_SlotConfigModel
{
    public required MeterState Meter { get; init; }

    public required FreeSpinRun Run { get; init; }

    /// <summary>The positions of the run's wilds.</summary>
    public required int[] HeldWilds { get; init; }

    public required bool IsBonusDue { get; init; }
}

/// <summary>All that a spin has brought.</summary>
public sealed class Group1WinData : SM_WinDataModel
{
    public required LargeNumber WinAmount { get; init; }

    public required LineWin[] Lines { get; init; }

    /// <summary>The symbols that go to the meter, in the order in which they land.</summary>
    public required CellValue[] BonusSymbols { get; init; }

    public required MeterState Meter { get; init; }

    /// <summary>This spin has filled the meter.</summary>
    public required bool IsBonusDue { get; init; }

    /// <summary>The symbols that award a run, each with its number of spins.</summary>
    public required CellValue[] FreeSpinSymbols { get; init; }

    public required FreeSpinRun Run { get; init; }
}

public sealed class Group1Result(SM_SymbolResultModel[][] columns, Group1WinData wins) : SM_SlotResultModel(columns, wins)
{
    public Group1WinData Wins { get; } = wins;
}
