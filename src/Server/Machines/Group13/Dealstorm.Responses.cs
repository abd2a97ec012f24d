using Protocol.SlotGroup13;
using Server.Machines.Rules;
using static Protocol.SlotGroup13.FeatureConstants;
using static Protocol.SlotGroup13.MiniGameConstants;
using static Protocol.SlotGroup13.SlotConstants;

namespace Server.Machines.Group13;

public sealed partial class Dealstorm
{
    /// <summary>Returns the data for start-game. If a bonus game is still being played, the bags that have opened it are shown as empty.</summary>
    protected override object DescribeEntry(DealstormState state) => new SlotGroup13_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state, full: []) with { WinAmount = state.LastWin.ToString() },
        Jackpot = new()
        {
            AroundMultiplier = Model.JackpotOf(AROUND_PRIZE_SYMBOL_ID)!.Bets,
            CrossMultiplier = Model.JackpotOf(CROSS_PRIZE_SYMBOL_ID)!.Bets,
            GridMultiplier = Model.JackpotOf(GRID_PRIZE_SYMBOL_ID)!.Bets,
            AllMultiplier = Model.JackpotOf(ALL_PRIZE_SYMBOL_ID)!.Bets,
        },
    };

    protected override object DescribeBonus(DealstormState state) => state.Bonus is { } bonus
        ? Describe<Dealstorm_MachineStartBonusGameData>(bonus, bonus.Game.Cells, state.Bet) with { CurrentRewardBonus = bonus.Won }
        : base.DescribeBonus(state);

    private SlotGroup13_MachineDataSpin DescribeSpin(DealstormState after, SymbolWin[] wins)
    {
        int[] full = after.Bonus?.Bags ?? [];
        return new()
        {
            SpinResult = Describe<SpinResult>(after, full) with
            {
                WinLines = Reels.WinLines(wins, after.Board, after.Bet),
                TotalBet = after.Bet,
                WinAmount = after.LastWin,
                WinSpecialPrizeIds = full,
            },
        };
    }

    /// <summary>Returns the response's data for a respin. It lists only the new cells, so that the game announces each token only once.</summary>
    private Dealstorm_MachinePlayBonusGameData DescribeRespin(DealstormBonus bonus, Strike[] strikes, long bet) =>
        Describe<Dealstorm_MachinePlayBonusGameData>(bonus, bonus.Game.NewCells, bet) with
        {
            ModifyDatas = Array.ConvertAll(strikes, strike => new Dealstorm_ModifyData
            {
                Position = strike.Power.Position,
                Id = strike.Power.Symbol,
                AffectedData = Array.ConvertAll(strike.Chips, chip => chip.Position),
            }),
        };

    private T Describe<T>(DealstormState state, int[] full) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        FeatureStates = [new() { FeatureType = FEATURE_STATE_JACKPOT_BONUS, Values = [new() { Name = FEATURE_VALUE_JACKPOT_BONUS, Value = state.Pool }] }],
        BonusGameCompleted = state.Bonus != null,
        MiniGameType = state.Bonus is { IsTall: true } ? MINI_GAME_2 : MINI_GAME_1,
        SpecialPrizeState = Array.ConvertAll(JACKPOT_SPECIAL_SYMBOL_IDS, token => new SpecialPrizeState
        {
            Id = token,
            State = full.Contains(token) ? SpecialPrizeState.Full
                : state.Started.Contains(token) ? SpecialPrizeState.Few : SpecialPrizeState.Nothing,
        }),
    };

    private T Describe<T>(DealstormBonus bonus, HeldCell[] listed, long bet) where T : Dealstorm_BonusGameData, new() => new()
    {
        WinAmount = bonus.Won,
        ViewReels = bonus.Game.Rows(RuleOf(bonus)),
        FreeSpin = bonus.Game.RespinsLeft,
        StickyData = Array.ConvertAll(listed,
            cell => new Dealstorm_StickyData { Position = cell.Position, Id = cell.Symbol, Multiplier = (float)cell.Value / Model.Unit }),
        BetInfo = new() { LastBet = bet },
    };
}
