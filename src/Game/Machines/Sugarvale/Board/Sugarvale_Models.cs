using Protocol.SlotGroup12;
using Slot.Kit;
using SlotMachine.Core.SM.Model;
using static Protocol.SlotGroup12.FeatureConstants;

namespace Slot.Machines.Sugarvale;

/// <summary>How the machine was left.</summary>
public sealed class Sugarvale_SlotConfigModel : SM_SlotConfigModel
{
    public required MeterState BonusGameProgress { get; init; }
}

/// <summary>All that a spin has brought.</summary>
public sealed class Sugarvale_WinDataModel(SpinResult spin, WinType winType) : SM_WinDataModel
{
    /// <summary>One for each cell that has brought something, in the server's order.</summary>
    public WinLineSugarvale[] WinLine { get; } =
        [.. spin.Features.Select(feature => new WinLineSugarvale(feature.Name, feature.Position, feature.Value))];

    /// <summary>The cherries, in the order in which they land.</summary>
    public int[] BonusGameWinSymbols { get; } = spin.ViewReels.PositionsOf(SlotConstants.CHERRY_SYMBOL_ID);

    public MeterState BonusGameProgress { get; } = spin.FeatureStates.Meter;

    public FreeSpinRun FreeSpinFeature { get; } = spin.FeatureStates.Run;

    /// <summary>The whisks, each with its spins.</summary>
    public CellValue[] WinFreeSpinSymbols { get; } =
        [.. from feature in spin.Features where feature.Name == FEATURE_TYPE_FREE_SPIN select new CellValue(feature.Position, feature.Value)];

    public LargeNumber WinAmount { get; } = LargeNumber.Parse(spin.WinAmount);

    public WinType WinType => winType;

    /// <summary>A jackpot is to be picked, or to be found.</summary>
    public bool IsBonusDue => spin.FeatureStates.BonusGame;

    public LargeNumber AverageBet => spin.FeatureStates.AverageBet;
}

/// <param name="Name">Of the feature: a prize, a jackpot, a cherry or a whisk.</param>
public sealed record WinLineSugarvale(string Name, int Position, LargeNumber WinAmount)
{
    public bool IsJackpot => Tiers.Contains(Name);
}

internal static class Group12Reading
{
    extension(FeatureStates states)
    {
        public FreeSpinRun Run => states.TotalFreeSpins > 0 ? new(states.FreeSpins, states.TotalFreeSpins, states.FreeSpinsAmount) : FreeSpinRun.None;

        /// <summary>Fails if one of its values is missing.</summary>
        public MeterState Meter =>
            new(states.ValueOf(FEATURE_STATE_VALUE_PROGRESS_SIZE), states.ValueOf(FEATURE_STATE_VALUE_PROGRESS), states.AverageBet);

        /// <summary>What is to be played next. Free spins come before a pick that the same spin has brought.</summary>
        public Phase Phase => states switch
        {
            { FreeSpins: > 0, TotalFreeSpins: > 0 } => Phase.FreeSpins,
            { BonusGame: false } => Phase.Paid,
            { BonusType: "" } => Phase.Pick,
            _ => Phase.Respins,
        };

        private int ValueOf(string name) => states.ProgressBonus.First(value => value.Name == name).Value;
    }

    public static SM_SymbolResultModel[][] ToColumns(this SpinResult spin) => spin.ViewReels.ToColumns((id, _) => new SM_SymbolResultModel(id));
}
