using Protocol.SlotGroup3;
using Server.Machines.Rules;
using static Protocol.SlotGroup3.FeatureConstants;
using static Protocol.SlotGroup3.SlotConstants;
using WinLine = Protocol.SlotGroup3.WinLine;

namespace Server.Machines.Group3;

public sealed partial class Dustridge
{
    protected override object DescribeEntry(DustridgeState state) => new SlotGroup3_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state) with
        {
            WinAmount = state.LastWin.ToString(),
            CurrentGoldLockPick = state.Lock?.Values.Length ?? 0,
            FeatureStates = state.Lock is { } picked ? [DescribeForEntry(picked)] : [],
        },
        WheelSymbols = Array.ConvertAll(Model.CoinWheels, wheel => new WheelSymbol
        {
            Id = wheel.Id,
            Values = [.. wheel.Values.Select(value => value.ToString()), WIN_ALL],
        }),
    };

    protected override object DescribeBonus(DustridgeState state) => new Dustridge_MachineStartBonusGameData
    {
        GoldLockPick = state.Lock!.Granted,
        WheelValuesData = Array.ConvertAll(Model.StoneWheels, wheel => new Dustridge_WheelValuesData { id = wheel.Id, values = wheel.Values }),
    };

    private Dustridge_MachineDataPlayBonusGame DescribePick(GoldLock picked, long win) => new()
    {
        FeatureStates = [new() { FeatureType = FEATURE_TYPE_GOLD_LOCK_BONUS, WheelValuesData = DescribeStones(picked) }],
        TotalGoldLockPick = picked.Values.Length,
        TotalBonusAmount = picked.IsOpen ? win.ToString() : "",
    };

    private static FeatureState DescribeForEntry(GoldLock picked) => new()
    {
        FeatureType = FEATURE_TYPE_GOLD_LOCK_BONUS,
        Values = Array.ConvertAll(DescribeStones(picked), static stone => new FeatureStateValue { Name = stone.name, Value = stone.value }),
    };

    private static Dustridge_WheelsValuePlayBonusGameData[] DescribeStones(GoldLock picked) =>
    [
        .. picked.Stones.Made.Zip(picked.Values,
            static (stone, value) => new Dustridge_WheelsValuePlayBonusGameData { name = StoneKinds[stone.Item], value = value }),
    ];

    private SlotGroup3_MachineDataSpin DescribeSpin(DustridgeState after, SymbolWin[] ways, TurnedCoin[] coins)
    {
        var turned = coins.Select(coin => new Feature
        {
            TriggerId = coin.Position,
            TriggerType = coin.Wheel.Id,
            Value = coin.WinsAll ? WIN_ALL : coin.Points.ToString(),
            TargetType = FEATURE_TARGET_TYPE_LOCK_BONUS,
        });
        int[] dynamite = after.Lock == null ? [] : after.Board.PositionsOf(SYMBOL_SCATTER_ID);
        var blasts = dynamite.Select(position => new Feature
        {
            TriggerId = position,
            TriggerType = SYMBOL_SCATTER_ID.ToString(),
            Value = "0",
            TargetType = FEATURE_TARGET_TYPE_GOLD_LOCK_BONUS,
        });
        return new()
        {
            SpinResult = Describe<SpinResult>(after) with
            {
                Features = [.. turned, .. blasts],
                WinLines = Array.ConvertAll(ways, win => new WinLine { Icons = Reels.CellsOf(win, after.Board) }),
                WinAmount = after.LastWin,
                TotalBet = after.Bet,
            },
        };
    }

    private T Describe<T>(DustridgeState state) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        GoldLockBonus = state.Lock != null,
        GoldLockPick = state.Lock?.Granted ?? 0,
    };
}
