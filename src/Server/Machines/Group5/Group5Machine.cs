using Protocol.Models;
using Server.Machines.Rules;

namespace Server.Machines.Group5;

/// <summary>The base class of machines with gifts that pay wherever they land, free spins, and a chance of a jackpot in each spin.</summary>
public abstract partial class Group5Machine(Group5Model model) : Machine<Group5Model, Group5State>(model)
{
    public override bool PlaysFreeSpinsAsBonus => true;

    protected override Group5State CreateInitialState() => new() { Board = Reels.QuietBoard(Model.FreeSpins.Symbol, Model.Gifts.Symbol) };

    /// <summary>Plays a paid spin. Draws the reels, each gift's value, the jackpot, and for new free spins, one value for all their gifts.</summary>
    protected override Outcome Spin(Group5State state, Call call, IChance draw)
    {
        long unit = Model.Coins(1, call.Bet);
        int[] board = Reels.Spin(draw);
        var wins = Reels.Wins(board);
        var gifts = draw.Prizes(board.PositionsOf(Model.Gifts.Symbol), Model.Gifts.Value, unitValue: unit);
        var jackpot = Model.DrawJackpot(draw)?.Pay(call.Bet);
        bool startsRun = board.CountOf(Model.FreeSpins.Symbol) >= Model.FreeSpins.Needed;

        long onReels = Reels.Coins(wins, call.Bet);
        long win = onReels + gifts.Total() + (jackpot?.Total ?? 0);
        var after = state with
        {
            Board = board,
            LastWin = win,
            Run = startsRun ? FreeRun.Of(Model.FreeSpins.Spins) : FreeRun.None,
            GiftInRun = startsRun ? draw.Pick(Model.Gifts.ValueInRun) * unit : 0,
        };

        PartWin[] parts = [PartWin.Prize(Model.PaysWays ? PartFigures.Ways : PartFigures.Lines, onReels), .. jackpot?.Parts ?? []];
        if (gifts.Length > 0)
            parts = [.. parts, PartWin.Prize(Group5Model.GiftsPart, gifts.Total())];
        return new(after, win, () => DescribeSpin(after, wins, gifts, jackpot), [.. parts, .. PartWin.Awards(freeSpins: startsRun)]);
    }

    /// <summary>Plays a free spin. Draws the reels, and then whether a jackpot is won.</summary>
    protected override Outcome FreeSpin(Group5State state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw, Model.FreeSpins.Strips);
        var wins = Reels.Wins(board);
        var gifts = Array.ConvertAll(board.PositionsOf(Model.Gifts.Symbol), position => new CellPrize(position, state.GiftInRun));
        var jackpot = Model.DrawJackpot(draw)?.Pay(state.Bet);

        long onReels = Reels.Coins(wins, state.Bet);
        long withGifts = onReels + gifts.Total();
        var after = state with { Board = board, LastWin = onReels, Run = state.Run.After(withGifts + (jackpot?.Total ?? 0)) };
        return new(after, after.Run.WonAtEnd, () => DescribeSpin(after, wins, gifts, jackpot),
            [PartWin.Step(PartFigures.FreeSpins, withGifts), .. jackpot?.Parts ?? []]);
    }
}

[RulesOf("snowglade")]
public sealed class Snowglade(Group5Model model) : Group5Machine(model);

[RulesOf("boonhaven")]
public sealed class Boonhaven(Group5Model model) : Group5Machine(model);

[RulesOf("lockmere")]
public sealed class Lockmere(Group5Model model) : Group5Machine(model);
