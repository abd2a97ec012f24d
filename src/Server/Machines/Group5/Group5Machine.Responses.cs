using Protocol.SlotGroup5;
using Server.Machines.Rules;
using static Protocol.SlotGroup5.FeatureConstants;
using static Protocol.SlotGroup5.JackpotConstants;

namespace Server.Machines.Group5;

public abstract partial class Group5Machine
{
    /// <summary>The trigger id of a jackpot. With the id of a cell, the jackpot would hide the gift or scatter in that cell from the game.</summary>
    private const int NoPosition = -1;

    public override Dictionary<string, object> BesideEntry => new()
    {
        [JackpotRushRate.Key] = new JackpotRushRate { Mini = BetsOf(MINI), Minor = BetsOf(MINOR), Major = BetsOf(MAJOR), Grand = BetsOf(GRAND) },
    };

    protected override object DescribeEntry(Group5State state) => new SlotGroup5_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state, state.Run.ToResume) with
        {
            WinAmount = state.LastWin.ToString(),
            SymbolReward = state.GiftInRun,
        },
    };

    protected override object DescribeBonus(Group5State state) => new Snowglade_MachineStartBonusGameData
    {
        SymbolReward = state.GiftInRun,
        FreeSpinAmount = state.Run.Won,
        FreeSpins = state.Run.Left,
        TotalFreeSpins = state.Run.Total,
    };

    private int BetsOf(string tier) => Model.Jackpot(tier).Bets;

    private SlotGroup5_MachineDataSpin DescribeSpin(Group5State after, SymbolWin[] wins, CellPrize[] gifts, JackpotWin? jackpot)
    {
        int[] scatters = after.Run.HasSpinsLeft ? after.Board.PositionsOf(Model.FreeSpins.Symbol) : [];
        List<Feature> features =
        [
            .. gifts.Select(gift => new Feature { TargetType = FEATURE_SYMBOL_SANTA_GIFT, TriggerId = gift.Position, Value = $"{gift.Value}" }),
            .. scatters.Select(position => new Feature { TargetType = FEATURE_SANTA_GIFT, TriggerId = position, Value = "0" }),
        ];
        if (jackpot is { Jackpot.Name: var tier, Total: var prize })
            features.Add(new() { TargetType = FEATURE_TYPE_JACKPOT_RUSH, TriggerId = NoPosition, TriggerType = tier, Value = $"{prize}" });
        return new()
        {
            SpinResult = Describe<SpinResult>(after, after.Run) with
            {
                WinAmount = after.LastWin,
                WinLines = Array.ConvertAll(wins, win => new Protocol.SlotGroup5.WinLine { Icons = Reels.CellsOf(win, after.Board) }),
                Features = [.. features],
            },
        };
    }

    private T Describe<T>(Group5State state, FreeRun run) where T : BoardState, new() => new()
    {
        ViewReels = Reels.Rows(state.Board),
        TotalBet = state.Bet,
        FreeSpins = run.Left,
        TotalFreeSpins = run.Total,
        FreeSpinAmount = run.Won,
    };
}
