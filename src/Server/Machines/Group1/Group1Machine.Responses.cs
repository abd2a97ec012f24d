using Protocol.SlotGroup1;
using Server.Machines.Rules;
using static Protocol.SlotGroup1.FeatureConstants;

namespace Server.Machines.Group1;

public abstract partial class Group1Machine<TModel>
{
    protected override object DescribeEntry(Group1State state) => new SlotGroup1_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state, state.Run?.ToResume, spins: []) with { WinAmount = state.LastWin.ToString() },
        PayLines = Reels.PayLines(),
    };

    protected FeatureState[] Describe(Meter meter) =>
    [
        new()
        {
            FeatureType = FEATURE_TARGET_TYPE_PROGRESSIVE_FEATURE,
            Values =
            [
                new() { Name = FEATURE_STATE_VALUE_PROGRESS, Value = Math.Min(meter.Progress, Model.Meter.Size) },
                new() { Name = FEATURE_STATE_VALUE_PROGRESS_SIZE, Value = Model.Meter.Size },
                new() { Name = FEATURE_STATE_VALUE_PRIZE_POOL, Value = meter.Pool },
            ],
        },
    ];

    private SlotGroup1_MachineDataSpin DescribeSpin(Group1State after, SymbolWin[] wins, CellPrize[] spins) => new()
    {
        SpinResult = Describe<SpinResult>(after, after.Run, spins) with
        {
            TotalBet = after.Bet,
            WinAmount = after.LastWin,
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
        },
    };

    private T Describe<T>(Group1State state, FreeRun? run, CellPrize[] spins) where T : BoardState, new()
    {
        run ??= FreeRun.None;
        return new()
        {
            ViewReels = Reels.Rows(state.Board),
            FeatureStates = Describe(state.Meter),
            BonusGameCompleted = state.Meter.IsFull,
            FreeSpins = run.Left,
            TotalFreeSpins = run.Total,
            FreeSpinAmount = run.Won,
            RestoredIconsIndexes = run.Held,
            Features =
            [
                .. state.Coins.Select(coin => Describe(coin, FEATURE_TYPE_BONUS, FEATURE_TARGET_TYPE_PROGRESSIVE_FEATURE)),
                .. spins.Select(prize => Describe(prize, FEATURE_TYPE_FREE_SPIN, spinsFeature)),
            ],
        };
    }

    private static Feature Describe(CellPrize prize, string trigger, string target) =>
        new() { TriggerId = prize.Position, Value = prize.Value.ToString(), TriggerType = trigger, TargetType = target };
}
