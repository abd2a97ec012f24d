using Protocol.SlotGroup11;
using Server.Machines.Rules;
using static Protocol.SlotGroup11.SlotConstants;

namespace Server.Machines.Group11;

public sealed partial class Mellowpaw
{
    protected override object DescribeEntry(MellowpawState state) => new SlotGroup11_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state, state.Run.ToResume) with
        {
            WinAmount = state.LastWin.ToString(),
            FlagFreeSpin = state.Run is { HasSpinsLeft: true, Played: > 0 },
        },
        Jackpot = DescribeJackpots(state.Pool),
    };

    protected override object DescribeBonus(MellowpawState state) =>
        state.Dream is { } dream ? Describe<Mellowpaw_MachineStartBonusGameData>(dream, won: 0) : base.DescribeBonus(state);

    private SlotGroup11_MachineDataSpin DescribeSpin(MellowpawState after, SymbolWin[] wins, bool isFree) => new()
    {
        SpinResult = Describe<SpinResult>(after, after.Run) with
        {
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
            TotalBet = after.Bet,
            WinAmount = after.LastWin,
            WinType = Rank(isFree ? after.Run.WonAtEnd : after.LastWin, after.Bet),
            FlagFreeSpin = isFree,
        },
        Jackpot = DescribeJackpots(after.Pool),
    };

    private Jackpot DescribeJackpots(long pool) => new()
    {
        MiniMultiplier = Model.JackpotOf(SCATTER_MINI_SYMBOL_ID)!.Bets,
        MinorMultiplier = Model.JackpotOf(SCATTER_MINOR_SYMBOL_ID)!.Bets,
        MajorMultiplier = Model.JackpotOf(SCATTER_MAJOR_SYMBOL_ID)!.Bets,
        MegaMultiplier = Model.JackpotOf(SCATTER_MEGA_SYMBOL_ID)!.Bets,
        ProgressiveJackpot = pool,
    };

    private T Describe<T>(MellowpawState state, FreeRun run) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        FeatureStates =
        [
            new()
            {
                Values =
                [
                    new() { Name = FEATURE_PROGRESS, Value = state.Meter.Steps + (state.Dream == null ? 0 : Model.Dream.Stars) },
                    new() { Name = FEATURE_PROGRESS_SIZE, Value = Model.Dream.Stars },
                ],
            },
        ],
        FreeSpins = run.Left,
        TotalFreeSpins = run.Total,
        FreeSpinAmount = run.Won,
        BonusGameCompleted = state.Dream != null,
    };

    private T Describe<T>(Dream dream, long won) where T : Mellowpaw_BonusGameData, new() => new()
    {
        WinAmount = won,
        BetInfo = new() { LastBet = dream.Bet },
        ViewReels = dream.Left.Rows(Basket),
        FreeSpin = dream.Left.RespinsLeft,
        StickyData = DescribeHeld(dream.Left),
        ViewReels2 = dream.Right.Rows(Basket),
        FreeSpin2 = dream.Right.RespinsLeft,
        StickyData2 = DescribeHeld(dream.Right),
    };

    private Mellowpaw_StickyData[] DescribeHeld(HoldAndSpinGame game) => Array.ConvertAll(game.Cells,
        cell => new Mellowpaw_StickyData { Position = cell.Position, Id = cell.Symbol, Multiplier = (float)cell.Value / Model.Unit });
}
