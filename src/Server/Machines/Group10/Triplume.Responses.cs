using Protocol.SlotGroup10;
using Server.Machines.Rules;
using static Protocol.SlotGroup10.FeatureConstants;
using static Protocol.SlotGroup10.JackpotConstants;
using LastSpinResult = Protocol.SlotGroup10.LastSpinResult;
using SpinResult = Protocol.SlotGroup10.SpinResult;
using Triplume_MachinePlayBonusGameData = Protocol.SlotGroup1.Triplume_MachinePlayBonusGameData;
using WinLine = Protocol.SlotGroup10.WinLine;

namespace Server.Machines.Group10;

public sealed partial class Triplume
{
    public override Dictionary<string, object> BesideEntry => new()
    {
        [JackpotPrize.Key] = new JackpotPrize { Mini = BetsOf(MINI), Minor = BetsOf(MINOR), Major = BetsOf(MAJOR), Grand = BetsOf(GRAND) },
    };

    protected override object DescribeEntry(TriplumeState state) => new SlotGroup10_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state) with { WinAmount = $"{state.LastWin}", BonusGame = state.HasWheel },
    };

    protected override object DescribeBonus(TriplumeState state) => new Triplume_MachineStartBonusGameData
    {
        TotalBet = state.Bet,
        WheelReward = new()
        {
            Blue = LabelsOf(MiniGameConstants.BLUE),
            Red = LabelsOf(MiniGameConstants.RED),
            Yellow = LabelsOf(MiniGameConstants.YELLOW),
            Jackpot = LabelsOf(MiniGameConstants.JACKPOT),
        },
    };

    private SlotGroup10_MachineDataSpin DescribeSpin(TriplumeState after, SymbolWin[] wins) => new()
    {
        SpinResult = Describe<SpinResult>(after) with
        {
            WinLines = Array.ConvertAll(wins, win => new WinLine { Icons = Reels.CellsOf(win, after.Board) }),
            WinAmount = after.LastWin,
            LastBet = after.Bet,
            bonusGame = after.HasWheel,
            Features = after.HasWheel ? [.. Reels.Lines[0].Select(position => MarkPlume(position))] : [],
        },
    };

    private static Feature MarkPlume(int position) => new() { TriggerId = position, TriggerType = SYMBOL_BONUS, Value = $"{position}" };

    private static Triplume_MachinePlayBonusGameData DescribeStop(TriplumeState after, WheelPiece piece, long win) => new()
    {
        WinAmount = win,
        Features = [new() { TriggerType = piece.Kind, Value = piece.Label, TargetType = piece.Label }],
        PoolPrize = after.Pool,
    };

    private T Describe<T>(TriplumeState state) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        TotalBet = state.Bet,
        PoolPrize = state.Pool,
    };

    private int BetsOf(string tier) => Model.Jackpot(tier).Bets;

    private string[] LabelsOf(string kind) => [.. wheel.Where(piece => piece.Kind == kind).Select(static piece => piece.Label)];
}
