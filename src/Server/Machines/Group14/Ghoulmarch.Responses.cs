using Protocol.SlotGroup14;
using Server.Machines.Rules;

namespace Server.Machines.Group14;

public sealed partial class Ghoulmarch
{
    /// <summary>Returns the data for start-game. During a bonus game, it includes ended free spins, whose total the game shows afterwards.</summary>
    protected override object DescribeEntry(GhoulmarchState state)
    {
        var run = state.Due() == Move.Spin ? FreeRun.None : state.Run;
        return new SlotGroup_MachineDataStart
        {
            LastSpinResult = Describe<LastSpinResult>(state, run) with { WinType = Rank(run.WonAtEnd, state.RunBet) },
            Jackpot = Jackpots,
        };
    }

    protected override object DescribeBonus(GhoulmarchState state) =>
        state.Patch is { } patch ? DescribePatch(patch, won: 0) : base.DescribeBonus(state);

    private Jackpot Jackpots => new()
    {
        Mini = Model.Jackpot("MINI").Bets,
        Minor = Model.Jackpot("MINOR").Bets,
        Major = Model.Jackpot("MAJOR").Bets,
        Grand = Model.Jackpot("GRAND").Bets,
    };

    private SlotGroup_MachineDataSpin DescribeSpin(GhoulmarchState after, SymbolWin[] wins, bool isFree) => new()
    {
        SpinResult = Describe<SpinResultDetail>(after, after.Run) with
        {
            WinLines = Reels.WinLines(wins, after.Board, after.BoardBet),
            FlagFreeSpin = isFree,
        },
        Jackpot = Jackpots,
    };

    private T Describe<T>(GhoulmarchState state, FreeRun run) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        Features = Array.ConvertAll(state.Pumpkins, pumpkin => new Feature
        {
            TriggerId = pumpkin.Position,
            Value = Model.Coins(pumpkin.Value, state.BoardBet).ToString(),
            TargetType = FeatureConstants.PumpkinValue,
        }),
        FeatureStates = [new() { Values = [new() { Name = FeatureConstants.Army, Value = state.Army.Steps }] }],
        FreeSpins = run.SpinsLeft,
        TotalFreeSpins = run.Total,
        FreeSpinAmount = run.Won,
        WinAmount = state.LastWin,
        FeatureBet = state.Patch?.Bet ?? state.RunBet,
        BonusGameCompleted = state.Patch != null,
    };

    private BonusMachineData DescribePatch(Patch patch, long won) => new()
    {
        WinAmount = won,
        BetInfo = new() { LastBet = patch.Bet },
        ViewReels = patch.Game.Rows(Ground),
        FreeSpin = patch.Game.RespinsLeft,
        StickyData = Array.ConvertAll(patch.Game.Cells,
            cell => new StickyData { Position = cell.Position, Id = cell.Symbol, Multiplier = (float)cell.Value / Model.Unit }),
    };
}
