using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.SlotGroup6.SlotConstants;

namespace Server.Machines.Group6;

/// <summary>
/// A machine with lines, free spins, and a bingo card that balls mark. Some of its cells lead to the treasure, a bonus game that pays shares of all
/// stakes since the last treasure, and jackpots.
/// </summary>
[RulesOf("quetzora")]
public sealed partial class Quetzora(QuetzoraModel model) : Machine<QuetzoraModel, QuetzoraState>(model)
{
    public override PlayStyle[] Plays =>
        [PlayStyle.Usual, .. PlayStyle.Changing(state => ((QuetzoraState)state).Steps == QuetzoraModel.TreasureSteps - 1)];

    /// <summary>Creates the state of a new player. The first card is the same for all players.</summary>
    protected override QuetzoraState CreateInitialState() => new()
    {
        Board = Reels.QuietBoard(SLOT_SYMBOL_SCATTER_ID),
        Card = Card.Deal(Model.Balls, new SeededChance(1)),
    };

    /// <summary>Plays a paid spin. Draws at random, in this order: the reels, the ball, and after a bingo a new card.</summary>
    protected override Outcome Spin(QuetzoraState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        var ball = DrawBall(state.Card, draw);
        if (ball != null)
            board[ball.Position] = ball.Symbol;
        var wins = Reels.Wins(board);
        long lineWin = Reels.Coins(wins, call.Bet);
        var card = ball == null ? state.Card : state.Card.Mark(ball.Cell, ball.Points, call.Bet);
        long? bingoWin = ball != null && card.HasBingo ? PrizeOf(card) : null;

        // The state that the response describes. It still has the old card after a bingo.
        var spun = state with
        {
            Board = board,
            Card = card,
            LastWin = lineWin + (bingoWin ?? 0),
            Run = board.CountOf(SLOT_SYMBOL_SCATTER_ID) >= QuetzoraModel.PyramidsNeeded ? FreeRun.Of(Model.FreeSpins) : FreeRun.None,
            Steps = state.Steps + (ball is { Symbol: SLOT_SYMBOL_TREASURE_BALL_ID } ? 1 : 0),
            Stakes = state.Stakes + call.Bet,
            Pool = state.Pool + Model.PoolShareOf(call.Bet),
        };
        if (spun.Steps == QuetzoraModel.TreasureSteps)
            spun = spun with { Treasure = new(Picks.Of(Model.Treasure.Totems), Finds: []) };
        var after = bingoWin == null ? spun : spun with { Card = Card.Deal(Model.Balls, draw) };
        return new(after, spun.LastWin, () => DescribeSpin(spun, wins, ball, next: bingoWin == null ? null : after), PartsOf(spun, lineWin, bingoWin))
        {
            Celebrated = bingoWin ?? lineWin, Bet = bingoWin == null ? call.Bet : AverageBetOf(card),
        };
    }

    /// <summary>Plays a free spin, in which a wild fills its whole reel. The free spins are paid after the last one.</summary>
    protected override Outcome FreeSpin(QuetzoraState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw, QuetzoraModel.FreeStrips);
        foreach (int[] reel in Reels.CellsOfReels)
            if (Array.Exists(reel, cell => board[cell] == SLOT_SYMBOL_WILD_ID))
                foreach (int cell in reel)
                    board[cell] = SLOT_SYMBOL_WILD_ID;
        var wins = Reels.Wins(board);
        long win = Reels.Coins(wins, state.Bet);
        var after = state with { Board = board, LastWin = win, Run = state.Run.After(win) };
        return new(after, after.Run.WonAtEnd, () => DescribeSpin(after, wins), PartWin.Step(PartFigures.FreeSpins, win));
    }

    /// <summary>Opens a totem. Draws its share of the stakes, and whether it adds a jackpot. The bonus game is paid after the last pick.</summary>
    protected override Outcome PlayBonus(QuetzoraState state, Call call, IChance draw)
    {
        var totems = state.Treasure!.Totems.Open(draw);
        long gold = state.Stakes / 1000 * totems.Made[^1].Item;

        // A jackpot pays at the current bet, so its chance is proportional to the stakes divided by that bet.
        double stakes = (double)state.Stakes / Model.Treasure.Picks;
        long bet = JackpotBet(state.Bet, stakes);
        var jackpot = Model.DrawJackpot(draw, stakes / bet)?.Pay(bet, state.Pool);
        var treasure = new Treasure(totems, [.. state.Treasure.Finds, new(gold + (jackpot?.Total ?? 0), jackpot?.Jackpot.Name)]);
        bool isLast = treasure.Finds.Length >= Model.Treasure.Picks; // more if an update has lowered the number during the game

        var after = state with { Treasure = treasure, Pool = jackpot?.PoolLeft ?? state.Pool };
        if (isLast)
            after = after with { Treasure = null, Steps = 0, Stakes = 0 };
        return new(after, isLast ? treasure.Won : 0, () => Describe(treasure), [PartWin.Step(PartFigures.BonusGame, gold), .. jackpot?.Parts ?? []]);
    }

    private static PartWin[] PartsOf(QuetzoraState spun, long lineWin, long? bingoWin)
    {
        PartWin[] bingo = bingoWin is { } won ? [PartWin.Prize(QuetzoraModel.Bingo, won)] : [];
        return [PartWin.Prize(PartFigures.Lines, lineWin), .. bingo, .. PartWin.Awards(spun.Run.HasSpinsLeft, spun.Treasure != null)];
    }

    /// <summary>Draws a ball, which replaces a symbol on the reels, or returns null, as in most spins.</summary>
    private Ball? DrawBall(Card card, IChance draw)
    {
        if (draw.Below(Model.Balls.OneIn) > 0)
            return null;
        int position = draw.Below(Model.Positions);
        if (draw.Below(Model.Balls.SpecialOneIn) == 0)
            return new(position, SLOT_SYMBOL_SPECIAL_BALL_ID, BingoCard.Centre, Model.Balls.SpecialPoints);
        int[] open = card.OpenCells();
        int cell = open[draw.Below(open.Length)];
        return new(position, card.TreasureCells.Contains(cell) ? SLOT_SYMBOL_TREASURE_BALL_ID : SLOT_SYMBOL_BALL_ID, cell, Points: 1);
    }

    /// <summary>Returns the bet at which jackpots pay: the current one, or more if the chance of a jackpot would otherwise exceed 100 %.</summary>
    private long JackpotBet(long presentBet, double stakes) => Math.Max(presentBet, (long)(stakes * Model.Jackpots.Sum(it => 1.0 / it.OneIn)));

    private long AverageBetOf(Card card) => card.Ticket.Mean(Model.Unit);

    private long PrizeOf(Card card) => checked(card.Ticket.Steps * AverageBetOf(card));

    /// <param name="Position">The position on the reels where the ball lands.</param>
    /// <param name="Cell">The cell of the card that the ball marks.</param>
    private sealed record Ball(int Position, int Symbol, int Cell, int Points);
}
