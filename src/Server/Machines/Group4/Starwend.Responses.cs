using Protocol.SlotGroup4;
using Server.Machines.Rules;
using static Protocol.SlotGroup4.FeatureConstants;
using static Protocol.SlotGroup4.SlotConstants;

namespace Server.Machines.Group4;

public sealed partial class Starwend
{
    protected override object DescribeEntry(StarwendState state) => new SlotGroup4_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state, state.Run.ToResume) with
        {
            WinAmount = state.LastWin.ToString(),
            FlagFreeSpin = state.Run is { HasSpinsLeft: true, Played: > 0 },
        },
        PayLines = Reels.PayLines(),
        Jackpot = new()
        {
            MiniMultiplier = BetsOf(SCATTER_MINI_SYMBOL_ID),
            MinorMultiplier = BetsOf(SCATTER_MINOR_SYMBOL_ID),
            MajorMultiplier = BetsOf(SCATTER_MAJOR_SYMBOL_ID),
            MegaMultiplier = BetsOf(SCATTER_MEGA_SYMBOL_ID),
        },
    };

    protected override object DescribeBonus(StarwendState state) =>
        state.Bonus is { } bonus ? Describe<Starwend_MachineStartBonusGameData>(bonus, state.Bet) : base.DescribeBonus(state);

    private int BetsOf(int capsule) => Model.JackpotOf(capsule)!.Bets;

    private SlotGroup4_MachineDataSpin DescribeSpin(StarwendState after, SymbolWin[] wins, bool isFree) => new()
    {
        SpinResult = Describe<SpinResult>(after, after.Run) with
        {
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
            TotalBet = after.Bet,
            WinAmount = after.LastWin,
            FlagFreeSpin = isFree,
        },
    };

    private Starwend_MachinePlayBonusGameData DescribeRespin(StarwendBonus bonus, long bet) => Describe<Starwend_MachinePlayBonusGameData>(bonus, bet);

    private T Describe<T>(StarwendState state, FreeRun run) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        Features = Array.ConvertAll(state.Scatters, scatter => new Feature
        {
            TriggerId = scatter.Position,
            TriggerType = Model.JackpotOf(scatter.Symbol)?.Name ?? FEATURE_SCATTER_SYMBOL_TRIGGER_TYPE_COIN,
            TargetType = state.Board.Contains(WILD_SYMBOL_ID) ? FEATURE_TARGET_TYPE_SCATTER_SYMBOL : FEATURE_TARGET_TYPE_SCATTER_NOT_WILD,
            Value = $"{Model.Coins(scatter.Value, state.Bet)}",
        }),
        FreeSpins = run.Left,
        TotalFreeSpins = run.Total,
        FreeSpinAmount = run.Won,
        BonusGameCompleted = state.Bonus != null,
    };

    private T Describe<T>(StarwendBonus bonus, long bet) where T : Starwend_BonusGameData, new() => new()
    {
        WinAmount = bonus.Won,
        ViewReels = Reels.Rows(bonus.Board),
        FreeSpin = bonus.Game.RespinsLeft,
        StickyData = Array.ConvertAll(bonus.Game.Cells,
            cell => new Starwend_StickyData { Position = cell.Position, Id = cell.Symbol, Multiplier = (float)cell.Value / Model.Unit }),
        BetInfo = new() { LastBet = bet },
        IsCompleteCoinGarb = bonus.Game.IsFull(Model.Bonus.Game),
    };
}
