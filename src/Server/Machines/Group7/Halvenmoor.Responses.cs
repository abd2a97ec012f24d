using Protocol.SlotGroup7;
using Server.Machines.Rules;
using static Protocol.SlotGroup7.Halvenmoor_Constants;

namespace Server.Machines.Group7;

public sealed partial class Halvenmoor
{
    protected override object DescribeEntry(HalvenmoorState state) => new SlotGroup7_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state with { Run = state.Run.ToResume }) with
        {
            WinAmount = state.LastWin.ToString(),
            HasEnterMiniGame = state.Tower is { IsEntered: true },
        },
        PayLines = Reels.PayLines(),
        MiniGameThreshold = Model.SuperFlipAbove,
    };

    protected override object DescribeBonus(HalvenmoorState state)
    {
        var tower = state.Tower!;
        return new MiniGame_7_1_StartGameData
        {
            RoundIndex = tower.Floor,
            ListItem = Array.ConvertAll(tower.Climbing, coin => new MiniGame_7_1_Item { ItemIndex = coin, Active = true }),
            FloorInfo = [.. Enumerable.Range(0, Model.Floors.Length).Select(floor => DescribeFloor(tower, floor))],
            StartPrize = state.Bet,
        };
    }

    private MiniGame_7_1_PlayGameMachineData DescribeFlip(Tower before, int[] faces, Tower after, long win)
    {
        int[] settled = after.IsOver ? [before.Floor, HALVENMOOR_MINI_MAX_FLOOR] : [before.Floor];
        var coins = before.Climbing.Zip(faces, (coin, face) =>
            new MiniGame_7_1_Item { ItemIndex = coin, Flip = face, Active = after.Climbing.Contains(coin) });
        return new()
        {
            MiniGameData = new()
            {
                RoundIndex = after.Floor,
                ListItem = [.. coins],
                FloorInfo = Array.ConvertAll(settled, floor => DescribeFloor(after, floor)),
                IsFinal = after.IsOver,
                WinAmount = win,
            },
        };
    }

    private MiniGame_7_1_FloorInfo DescribeFloor(Tower tower, int floor) =>
        new() { FloorIndex = floor, Multiply = Model.Floors[floor], MatchItems = tower.CoinsOn(floor) };

    private SlotGroup7_MachineDataSpin DescribeSpin(HalvenmoorState after, SymbolWin[] wins) => new()
    {
        SpinResult = Describe<SpinResult>(after) with
        {
            TotalBet = after.Bet,
            WinAmount = after.LastWin,
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
            Features = HasSeals(after.Board) ? DescribeSeals(after) : [],
        },
    };

    /// <summary>Returns a feature for each seal on the board. Each contains the number of free spins that all seals together have won.</summary>
    private Feature[] DescribeSeals(HalvenmoorState after) => Array.ConvertAll(after.Board.PositionsOf(SealSymbol), position => new Feature
    {
        TriggerId = position,
        TargetType = Halvenmoor_FeatureState.FEATURE_TARGET_TYPE_FREESPIN_FEATURE,
        Value = $"{(after.Run.Played == 0 ? Model.FreeSpins : Model.ExtraSpins)}",
    });

    private T Describe<T>(HalvenmoorState state) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        FreeSpins = state.Run.Left,
        TotalFreeSpins = state.Run.Total,
        FreeSpinAmount = state.Run.Won,
        BonusGameCompleted = state.Tower != null,
    };
}
