using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.SlotGroup11.SlotConstants;

namespace Server.Machines.Group11;

/// <summary>A machine with ways, free spins for three cushions, and a meter of stars that opens the dream: two hold-and-spin games.</summary>
[RulesOf("mellowpaw")]
public sealed partial class Mellowpaw(MellowpawModel model) : Machine<MellowpawModel, MellowpawState>(model)
{
    public override PlayStyle[] Plays =>
        [PlayStyle.Usual, .. PlayStyle.Changing(state => ((MellowpawState)state).Meter.Steps >= 0.95 * Model.Dream.Stars)];

    protected override MellowpawState CreateInitialState() => new() { Board = Reels.QuietBoard(FREE_SPIN_ID, BONUS_SYMBOL_ID) };

    /// <summary>Plays a paid spin. Draws the reels, and if the meter is full, the first coins on both boards of the bonus game.</summary>
    protected override Outcome Spin(MellowpawState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        var wins = Reels.Wins(board);
        var after = state with
        {
            Board = board,
            LastWin = Reels.Coins(wins, call.Bet),
            Run = WinsSpins(board) ? FreeRun.Of(Model.FreeSpins.Spins) : FreeRun.None,
            Meter = state.Meter.Collect(board.CountOf(BONUS_SYMBOL_ID), call.Bet),
            Pool = state.Pool + Model.PoolShareOf(call.Bet),
        };

        bool isFull = after.Meter.Steps >= Model.Dream.Stars;
        if (isFull)
        {
            var (full, surplus) = after.Meter.Split(Model.Dream.Stars, after.Meter.Steps - state.Meter.Steps, call.Bet);
            after = after with { Meter = surplus, Dream = new(BeginBasket(draw), BeginBasket(draw), full.Mean(Model.Unit)) };
        }
        PartWin[] parts = [PartWin.Prize(PartFigures.Ways, after.LastWin), .. PartWin.Awards(after.Run.HasSpinsLeft, isFull)];
        return new(after, after.LastWin, () => DescribeSpin(after, wins, isFree: false), parts);
    }

    protected override Outcome FreeSpin(MellowpawState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw, MellowpawModel.FreeStrips);
        var wins = Reels.Wins(board);
        long win = Reels.Coins(wins, state.Bet);
        var after = state with { Board = board, LastWin = win, Run = state.Run.After(win, WinsSpins(board) ? Model.FreeSpins.MoreSpins : 0) };
        return new(after, win, () => DescribeSpin(after, wins, isFree: true), PartWin.Step(PartFigures.FreeSpins, win))
        {
            Celebrated = after.Run.WonAtEnd,
        };
    }

    private bool WinsSpins(int[] board) => board.CountOf(FREE_SPIN_ID) >= Model.FreeSpins.Needed;
}
