using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.SlotGroup4.SlotConstants;

namespace Server.Machines.Group4;

/// <summary>A machine whose wild lands only in the board's middle, pays all scatters, and may start free spins and a hold-and-spin game.</summary>
[RulesOf("starwend")]
public sealed partial class Starwend(StarwendModel model) : Machine<StarwendModel, StarwendState>(model)
{
    protected override StarwendState CreateInitialState() => new() { Board = Reels.QuietBoard(SCATTER_COIN_SYMBOL_ID) };

    /// <summary>Plays a paid spin. Draws at random, in this order: the wild, the board, and after a wild the free spins and the bonus game.</summary>
    protected override Outcome Spin(StarwendState state, Call call, IChance draw)
    {
        bool hasWild = draw.Below(Model.WildOneIn) == 0;
        var (board, scatters) = Deal(MachineModel.PaidStrips, hasWild, draw);
        var run = hasWild && draw.Below(Model.FreeSpins.OneIn) == 0 ? FreeRun.Of(Model.FreeSpins.Spins) : FreeRun.None;
        var bonus = hasWild && draw.Below(Model.Bonus.OneIn) == 0 ? BeginBonus(draw) : null;

        var wins = Reels.Wins(board);
        PartWin[] parts = [PartWin.Prize(PartFigures.Lines, Reels.Coins(wins, call.Bet))];
        if (hasWild && scatters.Length > 0)
            parts = [.. parts, PartWin.Prize(StarwendModel.CellsPart, EnergyOf(scatters, call.Bet)), .. JackpotsOf(scatters, call.Bet)];
        parts = [.. parts, .. PartWin.Awards(run.HasSpinsLeft, bonus != null)];

        var after = state with { Board = board, Scatters = scatters, LastWin = parts.Sum(part => part.Win), Run = run, Bonus = bonus };
        return new(after, after.LastWin, () => DescribeSpin(after, wins, isFree: false), parts);
    }

    /// <summary>Plays a free spin, which always has the wild. Draws the board, and then whether more free spins are won.</summary>
    protected override Outcome FreeSpin(StarwendState state, Call call, IChance draw)
    {
        var (board, scatters) = Deal(StarwendModel.FreeStrips, hasWild: true, draw);
        int moreSpins = draw.Below(Model.FreeSpins.OneIn) == 0 ? Model.FreeSpins.MoreSpins : 0;

        var wins = Reels.Wins(board);
        PartWin[] parts =
            [PartWin.Step(PartFigures.FreeSpins, Reels.Coins(wins, state.Bet) + EnergyOf(scatters, state.Bet)), .. JackpotsOf(scatters, state.Bet)];
        long win = parts.Sum(part => part.Win);
        var after = state with { Board = board, Scatters = scatters, LastWin = win, Run = state.Run.After(win, moreSpins) };
        return new(after, win, () => DescribeSpin(after, wins, isFree: true), parts) { Celebrated = after.Run.WonAtEnd };
    }

    /// <summary>Plays a respin. Draws at random, in this order: the new held cells, the wild, and what the free cells show.</summary>
    protected override Outcome PlayBonus(StarwendState state, Call call, IChance draw)
    {
        var game = state.Bonus!.Game.Respin(Model.Bonus.Game, draw);
        bool hasWild = draw.Below(Model.Bonus.WildOneIn) == 0;
        HeldCell[] collected = [.. hasWild ? game.Cells : [], .. game.HasRespinsLeft ? [] : game.Cells];

        PartWin[] parts = [PartWin.Step(PartFigures.BonusGame, EnergyOf(collected, state.Bet)), .. JackpotsOf(collected, state.Bet)];
        var bonus = new StarwendBonus(game, BonusBoard(game, hasWild, draw), state.Bonus.Won + parts.Sum(part => part.Win));
        var after = state with { Bonus = game.HasRespinsLeft ? bonus : null };
        return new(after, game.HasRespinsLeft ? 0 : bonus.Won, () => DescribeRespin(bonus, state.Bet), parts);
    }

    /// <summary>Spins the reels, and then draws what each scatter is, by position. A wild replaces the symbol in the board's middle.</summary>
    private (int[] Board, HeldCell[] Scatters) Deal(string strips, bool hasWild, IChance draw)
    {
        int[] board = Reels.Spin(draw, strips);
        if (hasWild)
            board[WILD_SLOT_GROUP_POSITION] = WILD_SYMBOL_ID;
        int[] positions = board.PositionsOf(SCATTER_COIN_SYMBOL_ID);
        var scatters = new HeldCell[positions.Length];
        for (int index = 0; index < positions.Length; index++)
        {
            var prize = draw.Pick(Model.Scatters);
            board[positions[index]] = prize.Symbol;
            scatters[index] = new(positions[index], prize.Symbol, prize.Value);
        }
        return (board, scatters);
    }

    private StarwendBonus BeginBonus(IChance draw)
    {
        var rule = Model.Bonus.Game;
        HeldPrize[] first = [.. Enumerable.Range(0, Model.Bonus.FirstCells).Select(_ => draw.Pick(rule.Prizes))];
        var game = HoldAndSpinGame.Begin(rule, first, draw);
        return new(game, BonusBoard(game, hasWild: false, draw), Won: 0);
    }

    private int[] BonusBoard(HoldAndSpinGame game, bool hasWild, IChance draw)
    {
        int[] board = Reels.Spin(draw, StarwendModel.BonusStrips);
        foreach (var cell in game.Cells)
            board[cell.Position] = cell.Symbol;
        if (hasWild)
            board[WILD_SLOT_GROUP_POSITION] = WILD_SYMBOL_ID;
        return board;
    }

    /// <summary>Returns the coins that the energy cells pay, without the capsules, which pay jackpots.</summary>
    private long EnergyOf(HeldCell[] paid, long bet) =>
        Model.Coins(paid.Where(cell => cell.Symbol == SCATTER_COIN_SYMBOL_ID).Sum(cell => cell.Value), bet);

    private IEnumerable<PartWin> JackpotsOf(HeldCell[] paid, long bet) =>
        paid.Where(cell => cell.Symbol != SCATTER_COIN_SYMBOL_ID).SelectMany(cell => Model.JackpotOf(cell.Symbol)!.Pay(bet).Parts);
}
