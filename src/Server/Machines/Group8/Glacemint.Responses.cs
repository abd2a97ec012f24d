using Protocol.SlotGroup8;
using Server.Machines.Rules;
using static Protocol.SlotGroup8.FeatureConstants;
using static Protocol.SlotGroup8.SlotConstants;
using Feature = Protocol.SlotGroup8.Feature;
using FeatureState = Protocol.SlotGroup8.FeatureState;

namespace Server.Machines.Group8;

public sealed partial class Glacemint
{
    protected override object DescribeEntry(GlacemintState state) => new SlotGroup8_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state with { Run = state.Run.ToResume }) with { WinAmount = state.LastWin.ToString() },
        PayLines = Reels.PayLines(),
        Cycles = Array.ConvertAll(state.Cycles, cycle => new BetCycle { Bet = cycle.Bet, ColDice = Describe(cycle.Cubes), SpinTurn = cycle.Turn }),
    };

    protected override object DescribeBonus(GlacemintState state) => new Glacemint_MachineStartBonusGameData
    {
        FreeSpins = state.Run.SpinsLeft,
        TotalFreeSpins = state.Run.Total,
        FreeSpinsAmount = state.Run.Won,
    };

    private SlotGroup8_MachineDataSpin DescribeSpin(GlacemintState after, SymbolWin[] wins) => new()
    {
        SpinResult = Describe<SpinResult>(after) with
        {
            TotalBet = after.Bet,
            WinAmount = after.LastWin,
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
        },
    };

    private T Describe<T>(GlacemintState state) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        Features = [.. state.Board.PositionsOf(DICE_SYMBOL_ID).Select(cell => new Feature { Name = FEATURE_TYPE_COL_DICE, Position = cell })],
        FeatureState = DescribeFeatures(state),
    };

    private static FeatureState DescribeFeatures(GlacemintState state) => new()
    {
        ColDice = Describe(state.Cycle.Cubes),
        SpinTurn = state.Cycle.Turn,
        FreeSpins = state.Run.SpinsLeft,
        TotalFreeSpins = state.Run.Total,
        FreeSpinsAmount = state.Run.Won,
        FeatureFreeSpin = state.IsChoiceDue || state.Run.HasSpinsLeft,
    };

    private static ColDice Describe(int[] cubes) => new() { Col1 = cubes[0], Col2 = cubes[1], Col3 = cubes[2], Col4 = cubes[3], Col5 = cubes[4] };
}
