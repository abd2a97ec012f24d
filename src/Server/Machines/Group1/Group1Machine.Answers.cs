using Protocol.SlotGroup1;
using static Protocol.SlotGroup1.FeatureConstants;

namespace Server.Machines.Group1;

public abstract partial class Group1Machine
{
    private static readonly FreeRun NoRun = new(Total: 0, Left: -1, Won: 0, Held: []);

    public override object DescribeEntry(MachineState state)
    {
        var last = (Group1State)state;

        // Told of a run that has ended, the game would resume it with a spin that costs money.
        var run = last.Run is { Left: > 0 } ? last.Run : null;
        return new SlotGroup1_MachineDataStart
        {
            LastSpinResult = Describe<LastSpinResult>(last, run) with { WinAmount = last.LastWin.ToString() },
            PayLines = reels.PayLines(),
        };
    }

    protected FeatureState[] Describe(Meter meter) =>
    [
        new()
        {
            FeatureType = FEATURE_TARGET_TYPE_PROGRESSIVE_FEATURE,
            Values =
            [
                new() { Name = FEATURE_STATE_VALUE_PROGRESS, Value = Math.Min(meter.Progress, model.Meter.Size) },
                new() { Name = FEATURE_STATE_VALUE_PROGRESS_SIZE, Value = model.Meter.Size },
                new() { Name = FEATURE_STATE_VALUE_PRIZE_POOL, Value = meter.Pool },
            ],
        },
    ];

    private SlotGroup1_MachineDataSpin Describe(Spun spin) => new()
    {
        SpinResult = Describe<SpinResult>(spin.After, spin.After.Run) with
        {
            TotalBet = spin.After.Bet,
            WinAmount = spin.Win,
            WinLines = reels.WinLines(spin.Wins, spin.After.Bet),
            Features =
            [
                .. spin.Coins.Select(coin => Describe(coin, FEATURE_TYPE_BONUS, FEATURE_TARGET_TYPE_PROGRESSIVE_FEATURE)),
                .. spin.Spins.Select(spins => Describe(spins, FEATURE_TYPE_FREE_SPIN, FEATURE_TARGET_TYPE_TRAIN_FEATURE)),
            ],
        },
    };

    private T Describe<T>(Group1State state, FreeRun? run) where T : BoardState, new()
    {
        run ??= NoRun;
        return new()
        {
            ViewReels = reels.Rows(state.Board),
            FeatureStates = Describe(state.Meter),
            BonusGameCompleted = state.Meter.IsFull,
            FreeSpins = run.Left,
            TotalFreeSpins = run.Total,
            FreeSpinAmount = run.Won,
            RestoredIconsIndexes = run.Held,
        };
    }

    private static Feature Describe(Prize prize, string trigger, string target) =>
        new() { TriggerId = prize.Position, Value = prize.Value.ToString(), TriggerType = trigger, TargetType = target };
}
