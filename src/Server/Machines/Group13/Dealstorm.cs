using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.SlotGroup13.SlotConstants;

namespace Server.Machines.Group13;

/// <summary>A machine whose tokens fill bags. A full bag starts a hold-and-spin game, in which symbols with a power pay the chips they hit.</summary>
[RulesOf("dealstorm")]
public sealed partial class Dealstorm(DealstormModel model) : Machine<DealstormModel, DealstormState>(model)
{
    public override PlayStyle[] Plays =>
    [
        PlayStyle.Usual,
        new("raising the bet") { RaisesWhen = state => ((DealstormState)state).Started.Length == JACKPOT_SPECIAL_SYMBOL_IDS.Length },
    ];

    protected override DealstormState CreateInitialState() => new() { Board = Reels.QuietBoard(JACKPOT_SPECIAL_SYMBOL_IDS) };

    /// <summary>Plays a paid spin. Draws, in this order: the reels, whether a wild lands, whether tokens fill their bags, the first chips.</summary>
    protected override Outcome Spin(DealstormState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        if (draw.Below(Model.WildOneIn) == 0)
            board[WILD_SLOT_GROUP_POSITION] = WILD_SYMBOL_ID;
        var wins = Reels.Wins(board);
        long win = Reels.Coins(wins, call.Bet);

        int[] started = state.Started;
        bool fills = false;
        foreach (int position in board.PositionsOf(JACKPOT_SPECIAL_SYMBOL_IDS))
        {
            fills |= draw.Below(Model.FillsOneIn) == 0;
            if (!started.Contains(board[position]))
                started = [.. started, board[position]];
        }

        var after = state with { Board = board, LastWin = win, Pool = state.Pool + Model.PoolShareOf(call.Bet), Started = started };
        PartWin[] parts = [PartWin.Prize(PartFigures.Ways, win)];
        if (fills)
        {
            var bonus = BeginBonus([.. JACKPOT_SPECIAL_SYMBOL_IDS.Intersect(board)], draw);
            after = after with { Started = [.. started.Except(bonus.Bags)], Bonus = bonus };
            parts = [.. parts, PartWin.Starts(PartOf(bonus))];
        }
        return new(after, win, () => DescribeSpin(after, wins), parts);
    }

    /// <summary>Plays a respin. New tokens win their jackpots, then new power symbols the chips they hit. The last respin pays all wins.</summary>
    protected override Outcome PlayBonus(DealstormState state, Call call, IChance draw)
    {
        var before = state.Bonus!;
        var rule = RuleOf(before);
        HeldPrize[] certain = before.HasBegun ? [] : Array.ConvertAll(before.Bags, bag => draw.Pick(rule.Prizes) with { Symbol = PowerOf(bag) });
        var game = before.Game.Respin(rule, draw, () => DrawPiece(before, draw), certain);

        List<PartWin> parts = [];
        long pool = state.Pool;
        foreach (var cell in game.NewCells)
        {
            if (Model.JackpotOf(cell.Symbol)?.Pay(state.Bet, pool) is not { } jackpot)
                continue;
            parts.AddRange(jackpot.Parts);
            pool = jackpot.PoolLeft;
        }
        var strikes = Strike.AllOf(game, rule.Board, hasHalves: before.IsTall);
        parts.Add(PartWin.Step(PartOf(before), Model.Coins(strikes.Sum(strike => strike.Value), state.Bet)));

        var bonus = before with { Game = game, HasBegun = true, Won = before.Won + parts.Sum(part => part.Win) };
        var after = state with { Pool = pool, Bonus = game.HasRespinsLeft ? bonus : null };
        return new(after, game.HasRespinsLeft ? 0 : bonus.Won, () => DescribeRespin(bonus, strikes, state.Bet), [.. parts]);
    }

    private static string PartOf(DealstormBonus bonus) => bonus.IsTall ? DealstormModel.TallPart : DealstormModel.SmallPart;

    private HoldAndSpinRule RuleOf(DealstormBonus bonus) => (bonus.IsTall ? Model.Tall : Model.Small).Game;

    private DealstormBonus BeginBonus(int[] bags, IChance draw)
    {
        var (firstChips, rule) = bags.Length > 1 ? Model.Tall : Model.Small;
        HeldPrize[] chips = [.. Enumerable.Range(0, firstChips).Select(_ => draw.Pick(rule.Prizes))];
        return new(bags, HoldAndSpinGame.Begin(rule, chips, draw));
    }

    /// <summary>Draws what lands in a cell: its value as a chip, whether it is a token, and whether it is a power symbol, in this order.</summary>
    private HeldPrize DrawPiece(DealstormBonus bonus, IChance draw)
    {
        var chip = draw.Pick(RuleOf(bonus).Prizes);
        if (Model.DrawJackpot(draw) is { Symbol: { } token })
            return chip with { Symbol = token };
        bool isPower = bonus.HasBegun && draw.Below(100) < Model.PowersPerCent;
        return isPower ? chip with { Symbol = PowerOf(bonus.Bags[draw.Below(bonus.Bags.Length)]) } : chip;
    }
}
