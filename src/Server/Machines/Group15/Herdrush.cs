using Protocol.Models;
using Protocol.SlotGroup15;
using Server.Machines.Rules;
using static Protocol.SlotGroup15.FeatureConstants;
using static Protocol.SlotGroup15.Herdrush_Constants;
using FeatureState = Protocol.SlotGroup15.FeatureState;

namespace Server.Machines.Group15;

/// <summary>A machine with ways, free spins whose wilds stay on their reels, and a race.</summary>
[RulesOf("herdrush")]
public sealed class Herdrush(HerdrushModel model) : Machine<HerdrushModel, HerdrushState>(model)
{
    protected override HerdrushState CreateInitialState() => new() { Board = Reels.QuietBoard(SCATTER_SYMBOL_ID, FREE_SPIN_SYMBOL_ID) };

    protected override Outcome Spin(HerdrushState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        var wins = Reels.Wins(board);
        long win = Reels.Coins(wins, call.Bet);
        var run = HasEnough(board, FREE_SPIN_SYMBOL_ID) ? FreeRun.Of(Model.FreeSpins) : FreeRun.None;
        var after = state with { Board = board, LastWin = win, Run = run, IsRaceDue = HasEnough(board, SCATTER_SYMBOL_ID) };

        PartWin[] parts = [PartWin.Prize(PartFigures.Ways, win), .. PartWin.Awards(run.HasSpinsLeft, after.IsRaceDue)];
        return new(after, win, () => DescribeSpin(after, wins), parts);
    }

    protected override Outcome FreeSpin(HerdrushState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw, HerdrushModel.FreeStrips);
        foreach (int position in state.Run.Held)
            PopUpWild(board, Reels.CellsOfReels[position % Model.Reels], draw);
        var wins = Reels.Wins(board);
        long win = Reels.Coins(wins, state.Bet);

        int moreSpins = HasEnough(board, FREE_SPIN_SYMBOL_ID) ? Model.ExtraSpins : 0;
        var run = state.Run.After(win, moreSpins) with { Held = board.PositionsOf(WILD_SYMBOL_ID) };
        var after = state with { Board = board, LastWin = win, Run = run };
        return new(after, win, () => DescribeSpin(after, wins), PartWin.Step(PartFigures.FreeSpins, win)) { Celebrated = run.WonAtEnd };
    }

    /// <summary>Runs the race. Draws the player's place, and then whether a jackpot is won.</summary>
    protected override Outcome PlayBonus(HerdrushState state, Call call, IChance draw)
    {
        int rank = 1 + draw.Below(Model.Places.Length);
        long prize = checked(Model.Places[rank - 1] * state.Bet);
        var jackpot = Model.DrawJackpot(draw)?.Pay(state.Bet);
        long win = prize + (jackpot?.Total ?? 0);
        var after = state with { IsRaceDue = false };
        return new(after, win, DescribeRace, [PartWin.Step(PartFigures.BonusGame, prize), .. jackpot?.Parts ?? []]);

        Herdrush_MachinePlayMiniGameData DescribeRace() => new()
        {
            FeatureStates = DescribeFeatures(after) with { BonusRank = rank, BonusGameAmount = win },
            Features = jackpot == null ? [] : [new() { TriggerType = jackpot.Jackpot.Name, Value = jackpot.Total.ToString() }],
        };
    }

    protected override object DescribeEntry(HerdrushState state) => new SlotGroup15_MachineDataStart
    {
        LastSpinResult = Describe<LastSpinResult>(state with { Run = state.Run.ToResume }) with
        {
            WinAmount = state.LastWin.ToString(),
            BonusGame = state.IsRaceDue,
        },
        JackpotPrize = new()
        {
            Mini = Model.Jackpot(FEATURE_SYMBOL_TYPE_MINI).Bets,
            Minor = Model.Jackpot(FEATURE_SYMBOL_TYPE_MINOR).Bets,
            Major = Model.Jackpot(FEATURE_SYMBOL_TYPE_MAJOR).Bets,
            Grand = Model.Jackpot(FEATURE_SYMBOL_TYPE_GRAND).Bets,
        },
    };

    /// <summary>Puts a held wild into a random cell of its reel, unless that reel already shows a wild. A reel has at most one.</summary>
    private static void PopUpWild(int[] board, int[] cells, IChance draw)
    {
        if (!Array.Exists(cells, cell => board[cell] == WILD_SYMBOL_ID))
            board[cells[draw.Below(cells.Length)]] = WILD_SYMBOL_ID;
    }

    private static FeatureState DescribeFeatures(HerdrushState state) => new()
    {
        FreeSpinsBonus = state.Run.HasSpinsLeft,
        FreeSpins = state.Run.Played,
        TotalFreeSpins = state.Run.Total,
        FreeSpinsAmount = state.Run.Won,
        BonusGame = state.IsRaceDue,
    };

    private bool HasEnough(int[] board, int symbol) => board.CountOf(symbol) >= Model.Needed;

    private SlotGroup15_MachineDataSpin DescribeSpin(HerdrushState after, SymbolWin[] wins) => new()
    {
        SpinResult = Describe<SpinResult>(after) with
        {
            WinAmount = after.LastWin,
            WinLines = Reels.WinLines(wins, after.Board, after.Bet),
            LastBet = after.Bet,
            bonusGame = after.IsRaceDue,
        },
    };

    private T Describe<T>(HerdrushState state) where T : BoardState, new() =>
        new() { ViewReels = Reels.Rows(state.Board), FeatureStates = DescribeFeatures(state), TotalBet = state.Bet };
}
