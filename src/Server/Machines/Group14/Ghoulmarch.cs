using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.SlotGroup14.SlotConstants;

namespace Server.Machines.Group14;

/// <summary>A machine with ways. Ghouls win free spins, pumpkins a hold-and-spin game, and enough collected soldiers one of the two.</summary>
[RulesOf("ghoulmarch")]
public sealed partial class Ghoulmarch(GhoulmarchModel model) : Machine<GhoulmarchModel, GhoulmarchState>(model)
{
    private HoldAndSpinRule Ground => Model.Patch.Game;

    public override PlayStyle[] Plays =>
        [PlayStyle.Usual, .. PlayStyle.Changing(state => ((GhoulmarchState)state).Army.Steps >= 0.95 * Model.Army)];

    protected override GhoulmarchState CreateInitialState() => new() { Board = Reels.QuietBoard(Ghoul, Pumpkin, Soldier) };

    /// <summary>Plays a paid spin. Draws the reels, the pumpkins' values, their positions on the bonus board, and what a full army wins.</summary>
    protected override Outcome Spin(GhoulmarchState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        var wins = Reels.Wins(board);
        var pumpkins = Carve(board, draw);
        var after = state with
        {
            Board = board,
            Pumpkins = pumpkins,
            LastWin = Reels.Coins(wins, call.Bet),
            Run = board.CountOf(Ghoul) >= Model.FreeSpins.Needed ? FreeRun.Of(Model.FreeSpins.Spins) : FreeRun.None,
            RunBet = call.Bet,
            Patch = OpenPatch(pumpkins, call.Bet, draw),
            Army = state.Army.Collect(board.CountOf(Soldier), call.Bet),
        };
        if (after.Army.Steps >= Model.Army && after.Due() == Move.Spin)
            after = March(after, draw);

        PartWin[] parts = [PartWin.Prize(PartFigures.Ways, after.LastWin), .. PartWin.Awards(after.Run.HasSpinsLeft, after.Patch != null)];
        return new(after, after.LastWin, () => DescribeSpin(after, wins, isFree: false), parts);
    }

    /// <summary>Plays a free spin. Like a paid spin, it can open the bonus game, but it collects no soldiers.</summary>
    protected override Outcome FreeSpin(GhoulmarchState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw, GhoulmarchModel.FreeStrips);
        var wins = Reels.Wins(board);
        var pumpkins = Carve(board, draw);
        long win = Reels.Coins(wins, state.RunBet);
        int moreSpins = board.CountOf(Ghoul) >= Model.FreeSpins.NeededForMore ? Model.FreeSpins.MoreSpins : 0;
        var after = state with
        {
            Board = board,
            Pumpkins = pumpkins,
            LastWin = win,
            Run = state.Run.After(win, moreSpins),
            Patch = OpenPatch(pumpkins, state.RunBet, draw),
        };

        PartWin[] parts = [PartWin.Step(PartFigures.FreeSpins, win), .. PartWin.Awards(bonusGame: after.Patch != null)];
        return new(after, win, () => DescribeSpin(after, wins, isFree: true), parts)
        {
            Celebrated = after.Run.WonAtEnd, Bet = state.RunBet,
        };
    }

    /// <summary>Plays a respin of the bonus game. The last one pays all pumpkins, their jackpots, and for a full board the Grand jackpot.</summary>
    protected override Outcome PlayBonus(GhoulmarchState state, Call call, IChance draw)
    {
        var patch = state.Patch! with { Game = state.Patch!.Game.Respin(Ground, draw, DrawPrize) };
        if (patch.Game.HasRespinsLeft)
            return new(state with { Patch = patch }, 0, () => DescribePatch(patch, won: 0));

        List<PartWin> parts = [PartWin.Step(PartFigures.BonusGame, Model.Coins(patch.Game.Total, patch.Bet))];
        foreach (var cell in patch.Game.Cells)
            if (Model.JackpotOf(cell.Symbol) is { } jackpot)
                parts.AddRange(jackpot.Pay(patch.Bet).Parts);
        if (patch.Game.IsFull(Ground))
            parts.AddRange(Model.Jackpots[^1].Pay(patch.Bet).Parts);
        long won = parts.Sum(part => part.Win);
        return new(state with { Patch = null }, won, () => DescribePatch(patch, won), [.. parts]) { Bet = patch.Bet };

        HeldPrize DrawPrize() => Model.DrawJackpot(draw) is { } jackpot ? new(jackpot.Symbol!.Value, Value: 0, Weight: 1) : draw.Pick(Ground.Prizes);
    }

    private CellPrize[] Carve(int[] board, IChance draw) =>
        Array.ConvertAll(board.PositionsOf(Pumpkin), position => new CellPrize(position, draw.Pick(Ground.Prizes).Value));

    private Patch? OpenPatch(CellPrize[] pumpkins, long bet, IChance draw) => pumpkins.Length < Model.Patch.Needed
        ? null
        : new(HoldAndSpinGame.Begin(Ground, pumpkins.Select(pumpkin => new HeldPrize(Pumpkin, (int)pumpkin.Value, Weight: 1)), draw), bet);

    /// <summary>Draws whether a full army wins free spins or the bonus game. Soldiers beyond the army's size count for the next army.</summary>
    private GhoulmarchState March(GhoulmarchState state, IChance draw)
    {
        long bet = state.Army.Mean(Model.Unit);
        var marched = state with { Army = default(AverageBet).Collect(state.Army.Steps - Model.Army, bet) };
        if (draw.Below(2) == 0)
            return marched with { Run = FreeRun.Of(Model.FreeSpins.Spins), RunBet = bet };

        HeldPrize[] first = [.. Enumerable.Range(0, Model.Patch.Needed).Select(_ => draw.Pick(Ground.Prizes))];
        return marched with { Patch = new(HoldAndSpinGame.Begin(Ground, first, draw), bet) };
    }
}
