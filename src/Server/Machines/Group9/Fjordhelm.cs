using System.Text.Json;
using Protocol.Models;
using Protocol.SlotGroup9;
using Server.Machines.Rules;
using static Protocol.SlotGroup9.SlotConstants;

namespace Server.Machines.Group9;

/// <summary>A machine with lines, free spins in which each wild pays an earlier win again, and a pick among eggs for one of five jackpots.</summary>
[RulesOf("fjordhelm")]
public sealed partial class Fjordhelm(FjordhelmModel model) : Machine<FjordhelmModel, FjordhelmState>(model)
{
    /// <summary>Reads which egg the player opens. Returns -1 if the request contains none, and the request is then refused.</summary>
    public override int ReadChoice(Move move, JsonElement body) =>
        body.TryGetProperty("position", out var position) ? Json.Read<int>(position) : -1;

    protected override int[] Choices(FjordhelmState state) => state.Clutch?.Closed() ?? [];

    protected override FjordhelmState CreateInitialState() => new() { Board = Reels.QuietBoard(SLOT_SYMBOL_WILD2_ID, SLOT_SYMBOL_BONUS_ID) };

    protected override Outcome Spin(FjordhelmState state, Call call, IChance draw)
    {
        var stop = Turn(MachineModel.PaidStrips, state.Bet, draw);
        var after = state with { Board = stop.Board, LastWin = stop.LineWin, Series = stop.Series, Clutch = stop.Clutch };
        return new(after, stop.LineWin, () => DescribeSpin(after, stop.Wins), stop.PartsWith(PartWin.Prize(PartFigures.Lines, stop.LineWin)));
    }

    /// <summary>Plays a free spin. A series that is over is replaced by the next only now, as the last response had to contain its total.</summary>
    protected override Outcome FreeSpin(FjordhelmState state, Call call, IChance draw)
    {
        if (state.Series is not { Run.HasSpinsLeft: true })
            state = state with { Series = state.Queue[0], Queue = state.Queue[1..] };
        var series = state.Series;
        var stop = Turn(FjordhelmModel.FreeStrips, state.Bet, draw);
        long win = checked(stop.LineWin + series.RepeatWin * stop.Board.CountOf(SLOT_SYMBOL_WILD1_ID, SLOT_SYMBOL_WILD2_ID));

        var after = state with
        {
            Board = stop.Board,
            LastWin = win,
            Series = series with { Run = series.Run.After(win) },
            Queue = stop.Series == null ? state.Queue : [.. state.Queue, stop.Series],
            Clutch = stop.Clutch,
        };
        return new(after, win, () => DescribeSpin(after, stop.Wins), stop.PartsWith(PartWin.Step(PartFigures.FreeSpins, win)))
        {
            Celebrated = after.Series.Run.WonAtEnd,
        };
    }

    protected override Outcome PlayBonus(FjordhelmState state, Call call, IChance draw)
    {
        var clutch = state.Clutch!.Open(call.Choice!.Value);
        long win = clutch.Winner is { } kind ? Model.JackpotOf(kind)!.Pay(state.Bet).Total : 0;
        var after = state with { Clutch = clutch.Winner == null ? clutch : null };
        return new(after, win, () => DescribePick(clutch, win), PartWin.Step(PartFigures.BonusGame, win));
    }

    /// <summary>Spins the reels in a paid or free spin, and returns what they win. Shuffles the eggs if a pick of eggs is won.</summary>
    private Stop Turn(string strips, long bet, IChance draw)
    {
        int[] board = Reels.Spin(draw, strips);
        var wins = Reels.Wins(board);
        long lineWin = Reels.Coins(wins, bet);
        var series = WinsThroughFire(board, wins) ? new Series(FreeRun.Of(Model.SeriesSpins), Math.Max(lineWin, Model.LeastRepeatBets * bet)) : null;
        var clutch = board.CountOf(SLOT_SYMBOL_BONUS_ID) >= FjordhelmModel.EggsNeeded ? Clutch.Lay(Model, draw) : null;
        return new(board, wins, lineWin, series, clutch);
    }

    private bool WinsThroughFire(int[] board, SymbolWin[] wins) =>
        board.Contains(SLOT_SYMBOL_WILD2_ID) && wins.SelectMany(win => Reels.CellsOf(win, board)).Any(cell => board[cell] == SLOT_SYMBOL_WILD2_ID);

    /// <summary>The board on which the reels have stopped, and what it wins, whether the spin is paid or free.</summary>
    private readonly record struct Stop(int[] Board, SymbolWin[] Wins, long LineWin, Series? Series, Clutch? Clutch)
    {
        public PartWin[] PartsWith(PartWin win) => [win, .. PartWin.Awards(Series != null, Clutch != null)];
    }
}
