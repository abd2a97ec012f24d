using System.Text.Json;
using Protocol.Models;
using Server.Machines.Rules;
using static Protocol.SlotGroup8.SlotConstants;

namespace Server.Machines.Group8;

/// <summary>
/// A machine with lines, and free spins whose number the player chooses. Ice cubes fill a glass under each reel, and in every tenth spin at the same
/// bet, reels with a full glass are wild.
/// </summary>
[RulesOf("glacemint")]
public sealed partial class Glacemint(GlacemintModel model) : Machine<GlacemintModel, GlacemintState>(model)
{
    public override PlayStyle[] Plays =>
    [
        .. Model.Runs.Select(run => new PlayStyle($"{run.Spins} spins chosen", Choice: run.Spins)),
        new("raising the bet for full glasses") { RaisesWhen = state => IsAboutToPay(((GlacemintState)state).Cycle) },
    ];

    public override bool PlaysFreeSpinsAsBonus => true;

    /// <summary>Reads how many free spins the player chooses. Returns 0 if the request contains no number, and the request is then refused.</summary>
    public override int ReadChoice(Move move, JsonElement body) => Json.Read<Protocol.Glacemint_StartBonusRequest>(body).FreeSpins;

    protected override int[] Choices(GlacemintState state) => state.IsChoiceDue ? [.. Model.Runs.Select(run => run.Spins)] : [];

    protected override GlacemintState CreateInitialState() => new() { Board = Reels.QuietBoard(DICE_SYMBOL_ID, SCATTER_SYMBOL_ID) };

    protected override Outcome Spin(GlacemintState state, Call call, IChance draw)
    {
        int[] board = Reels.Spin(draw);
        int[] cubes = board.PositionsOf(DICE_SYMBOL_ID);
        var cycle = state.Cycle.Next(cubes);
        var wins = Reels.Wins(board);
        long lineWin = Reels.Coins(wins, call.Bet), win = lineWin;
        PartWin[] parts = [PartWin.Prize(PartFigures.Lines, lineWin)];
        if (cycle.IsLastTurn)
        {
            wins = Reels.Wins(Cover(board, cycle.FullReels));
            win = Reels.Coins(wins, call.Bet);
            parts = [.. parts, PartWin.Prize(GlacemintModel.LastTurnPart, win - lineWin)];
        }

        bool offersRun = board.CountOf(SCATTER_SYMBOL_ID) >= Model.Needed;
        if (offersRun)
            parts = [.. parts, PartWin.Starts(PartFigures.FreeSpins)];
        var after = state.With(cycle) with { Board = board, LastWin = win, IsChoiceDue = offersRun, Run = FreeRun.None };
        return new(after, win, () => DescribeSpin(after, wins), parts);
    }

    protected override Outcome StartBonus(GlacemintState state, Call call, IChance draw)
    {
        var after = state with { IsChoiceDue = false, Run = FreeRun.Of(call.Choice!.Value) };
        return new(after, Win: 0, () => DescribeBonus(after));
    }

    /// <summary>Plays a free spin. Draws the reels, and then which of them are wild.</summary>
    protected override Outcome FreeSpin(GlacemintState state, Call call, IChance draw)
    {
        var rule = Model.RunOf(state.Run.Total);
        int[] board = Cover(Reels.Spin(draw, rule.Strips), DrawWildReels(rule.WildReels, draw));
        var wins = Reels.Wins(board);
        long win = Reels.Coins(wins, state.Bet);
        var after = state with { Board = board, LastWin = win, Run = state.Run.After(win) };
        return new(after, win, () => DescribeSpin(after, wins), PartWin.Step(PartFigures.FreeSpins, win)) { Celebrated = after.Run.WonAtEnd };
    }

    private static bool IsAboutToPay(Cycle cycle) => cycle.Turn == GlacemintModel.Turns - 1 && cycle.FullReels.Any();

    /// <summary>Draws which reels are wild. The first reel never is, and all others are equally likely.</summary>
    private List<int> DrawWildReels(int count, IChance draw)
    {
        List<int> reels = [.. Enumerable.Range(1, Model.Reels - 1)];
        while (reels.Count > count)
            reels.RemoveAt(draw.Below(reels.Count));
        return reels;
    }

    private int[] Cover(int[] board, IEnumerable<int> wildReels)
    {
        int[] covered = [.. board];
        foreach (int reel in wildReels)
            foreach (int cell in Reels.CellsOfReels[reel])
                covered[cell] = WILD_SYMBOL_ID;
        return covered;
    }
}
