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
    };

    protected override object DescribeBonus(GlacemintState state) => new Glacemint_MachineStartBonusGameData
    {
        FreeSpins = Math.Max(state.Run.Left, 0),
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

    /// <summary>The cubes of a last turn are told with it: its wild reels stand until the next paid spin.</summary>
    private T Describe<T>(GlacemintState state) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        Features = [.. state.Board.PositionsOf(DICE_SYMBOL_ID).Select(cell => new Feature { Name = FEATURE_TYPE_COL_DICE, Position = cell })],
        FeatureState = DescribeFeatures(state),
    };

    private static FeatureState DescribeFeatures(GlacemintState state)
    {
        int[] cubes = state.Cycle.Cubes;
        return new()
        {
            ColDice = new() { Col1 = cubes[0], Col2 = cubes[1], Col3 = cubes[2], Col4 = cubes[3], Col5 = cubes[4] },
            SpinTurn = state.Cycle.Turn,
            FreeSpins = Math.Max(state.Run.Left, 0),
            TotalFreeSpins = state.Run.Total,
            FreeSpinsAmount = state.Run.Won,
            FeatureFreeSpin = state.IsChoiceDue || state.Run.GoesOn,
        };
    }
}
