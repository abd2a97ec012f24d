using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.SlotGroup12.SlotConstants;

namespace Server.Machines.Group12;

/// <summary>A machine on which each sweet pays its own amount. Higher bets open more reels, and a full meter opens a pick among jackpots.</summary>
[RulesOf("sugarvale")]
public sealed partial class Sugarvale(SugarvaleModel model) : Machine<SugarvaleModel, SugarvaleState>(model)
{
    private readonly Odds?[] prizesBySymbol = PrizesBySymbol(model);

    public override PlayStyle[] Plays =>
    [
        .. Model.Tiers.Select((tier, index) => new PlayStyle($"{index + 1} open of {Model.Reels} reels", tier.Bet)).Reverse(),
        .. PlayStyle.Changing(state => ((SugarvaleState)state).Meter.Steps >= 0.9 * Model.Pick.Cherries, Model.Tiers[^1].Bet),
    ];

    protected override SugarvaleState CreateInitialState() => new() { Board = Model.ShopWindow };

    /// <summary>Plays a paid spin. Draws at random, in this order: the reels, the whisk and its free spins, and the prize of each sweet.</summary>
    protected override Outcome Spin(SugarvaleState state, Call call, IChance draw)
    {
        int tier = Model.TierAt(call.Bet);
        int[] board = Reels.Spin(draw, Model.Tiers[tier].Strips);
        var whisk = DropWhisk(board, tier, Model.Whisk.OneIn, draw);
        var prizes = DrawPrizes(board, call.Bet, draw);
        var after = state with
        {
            Board = board,
            LastWin = prizes.Total(),
            Run = whisk is { } won ? FreeRun.Of((int)won.Value) : FreeRun.None,
            Meter = state.Meter.Collect(board.CountOf(CHERRY_SYMBOL_ID), call.Bet),
        };

        bool isFull = after.Meter.Steps >= Model.Pick.Cherries;
        if (isFull)
        {
            var (full, surplus) = after.Meter.Split(Model.Pick.Cherries, after.Meter.Steps - state.Meter.Steps, call.Bet);
            after = after with { Meter = surplus, Hunt = new(full.Mean(Model.Unit)) };
        }
        PartWin[] parts = [PartWin.Prize(SugarvaleModel.PrizePart, after.LastWin), .. PartWin.Awards(after.Run.HasSpinsLeft, isFull)];
        return new(after, after.LastWin, () => DescribeSpin(after, prizes, whisk), parts);
    }

    /// <summary>Plays a free spin, with the same open reels as in the paid spin. The free spins are paid after the last one.</summary>
    protected override Outcome FreeSpin(SugarvaleState state, Call call, IChance draw)
    {
        int tier = Model.TierAt(state.Bet);
        int[] board = Reels.Spin(draw, Model.Tiers[tier].FreeStrips);
        var whisk = DropWhisk(board, tier, Model.Whisk.OneInFree, draw);
        var prizes = DrawPrizes(board, state.Bet, draw);
        long win = prizes.Total();
        var after = state with { Board = board, LastWin = win, Run = state.Run.After(win, (int)(whisk?.Value ?? 0)) };
        return new(after, after.Run.WonAtEnd, () => DescribeSpin(after, prizes, whisk), PartWin.Step(PartFigures.FreeSpins, win));
    }

    /// <summary>Draws the jackpot of the player's pick. All five are equally likely.</summary>
    protected override Outcome StartBonus(SugarvaleState state, Call call, IChance draw)
    {
        string jackpot = Model.Jackpots[draw.Below(Model.Jackpots.Length)].Name;
        var after = state with { Hunt = state.Hunt! with { Jackpot = jackpot } };
        return new(after, 0, () => DescribeBonus(after));
    }

    /// <summary>Plays and pays a respin with all reels open, at the average bet of the cherries. The final one brings the picked jackpot.</summary>
    protected override Outcome PlayBonus(SugarvaleState state, Call call, IChance draw)
    {
        var hunt = state.Hunt!;
        var jackpot = Model.Jackpot(hunt.Jackpot!);
        int[] board = Reels.Spin(draw, SugarvaleModel.RespinStrips);
        int? landed = Drop(board, jackpot.Symbol!.Value, Model.Tiers.Length - 1, Model.Pick.JackpotOneIn, draw);
        var prizes = DrawPrizes(board, hunt.Bet, draw);
        long sweets = prizes.Total();
        long paid = landed == null ? 0 : jackpot.Pay(hunt.Bet).Total;
        hunt = hunt with { Won = hunt.Won + sweets + paid };

        var after = state with { Board = board, LastWin = sweets + paid, Hunt = landed == null ? hunt : null };
        var part = PartWin.Step(PartFigures.BonusGame, sweets);
        return landed is not { } position
            ? new(after, sweets, () => DescribeSpin(after, prizes), part) { Celebrated = 0 }
            : new(after, after.LastWin, () => DescribeSpin(after, [.. prizes, new(position, paid)]), part, PartWin.Prize(jackpot.Name, paid))
            {
                Celebrated = hunt.Won, Bet = hunt.Bet,
            };
    }

    private static Odds?[] PrizesBySymbol(SugarvaleModel model)
    {
        var odds = new Odds?[model.Symbols.Max(symbol => symbol.Id) + 1];
        foreach (var prize in model.Prizes)
            odds[prize.Symbol] = prize.Odds;
        return odds;
    }

    private CellPrize? DropWhisk(int[] board, int tier, int oneIn, IChance draw) =>
        Drop(board, WHISK_SYMBOL_ID, tier, oneIn, draw) is { } position ? new(position, draw.Pick(Model.Whisk.Spins)) : null;

    /// <summary>Draws whether a symbol lands: once in <paramref name="oneIn"/> spins. It then replaces another one on an open reel.</summary>
    /// <param name="tier">The index of the bet's tier, which is also the index of the last open reel.</param>
    /// <returns>The position where the symbol has landed, or null if it has not.</returns>
    private int? Drop(int[] board, int symbol, int tier, int oneIn, IChance draw)
    {
        if (draw.Below(oneIn) != 0)
            return null;
        int[] cells = Reels.CellsOfReels[draw.Below(tier + 1)];
        int position = cells[draw.Below(cells.Length)];
        board[position] = symbol;
        return position;
    }

    private CellPrize[] DrawPrizes(int[] board, long bet, IChance draw)
    {
        int count = 0;
        foreach (int symbol in board)
            count += prizesBySymbol[symbol] == null ? 0 : 1;
        if (count == 0)
            return [];

        var prizes = new CellPrize[count];
        for (int position = 0, found = 0; found < count; position++)
            if (prizesBySymbol[board[position]] is { } odds)
                prizes[found++] = new(position, Model.Coins(draw.Pick(odds), bet));
        return prizes;
    }
}
