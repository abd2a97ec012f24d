using Protocol.SlotGroup9;
using Server.Machines.Rules;

namespace Server.Machines.Group9;

public sealed partial class Fjordhelm
{
    /// <summary>Returns the data for start-game. It leaves out a series of free spins that is over, unless another feature is still due.</summary>
    protected override object DescribeEntry(FjordhelmState state) => new SlotGroup9_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state.Due() == Move.Spin ? state with { Series = null } : state) with
        {
            WinAmount = state.LastWin.ToString(),
            WinType = Rank(state.Series?.Run.WonAtEnd ?? 0, state.Bet),
        },
        PayLines = Reels.PayLines(),
        Jackpot = new() { Mini = BetsOf("MINI"), Minor = BetsOf("MINOR"), Major = BetsOf("MAJOR"), Maxi = BetsOf("MAXI"), Mega = BetsOf("MEGA") },
    };

    protected override object DescribeBonus(FjordhelmState state)
    {
        return new Fjordhelm_MachineStartBonusGameData
        {
            TotalBet = state.Bet,
            JackpotAmount = new() { Mini = Pays("MINI"), Minor = Pays("MINOR"), Major = Pays("MAJOR"), Maxi = Pays("MAXI"), Mega = Pays("MEGA") },
            BonusSymbols = OpenEggs(state.Clutch!),
        };

        long Pays(string tier) => Model.Jackpot(tier).Pay(state.Bet).Total;
    }

    private static Fjordhelm_MachinePlayBonusGameData DescribePick(Clutch clutch, long win) =>
        new() { BonusSymbols = OpenEggs(clutch), WinAmount = win, IsCompleted = clutch.Winner != null };

    private static BonusSymbol[] OpenEggs(Clutch clutch) =>
        [.. clutch.Opened.Select(position => new BonusSymbol { Position = position, Value = clutch.Hatchlings[position] })];

    private static T Counters<T>(Series? series) where T : RunCounters, new() => series == null ? new() : new()
    {
        FreeSpins = series.Run.Left,
        TotalFreeSpins = series.Run.Total,
        FreeSpinAmount = series.Run.Won,
        RepeatWin = series.RepeatWin,
    };

    private SlotGroup9_MachineDataSpin DescribeSpin(FjordhelmState after, SymbolWin[] wins) => new()
    {
        SpinResult = Describe<SpinResult>(after) with
        {
            TotalBet = after.Bet,
            WinAmount = after.LastWin,
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
        },
    };

    private T Describe<T>(FjordhelmState state) where T : BoardState, new() => Counters<T>(state.Series) with
    {
        ViewReels = Reels.Rows(state.Board),
        IsFreeSpin = state.Series != null,
        FreeSpinQueue = [.. state.Queue.Select(Counters<FreeSpinQueue>)],
        BonusGameCompleted = state.Clutch != null,
    };

    private int BetsOf(string tier) => Model.Jackpot(tier).Bets;
}
