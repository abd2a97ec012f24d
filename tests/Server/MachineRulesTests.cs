/*
 * Checks the rules that machines are built from, one at a time: wins on lines and ways, jackpot
 * draws, picks, average bets, runs of free spins and hold-and-spin games. The tests of lines, ways
 * and jackpots share one small model, and the others build what they need. Apart from the test of
 * the server's own chance, draws come from a SeededChance with a fixed seed, so their counts
 * repeat from run to run.
 */
using Protocol.Models;
using Server.Machines;
using Server.Machines.Rules;

namespace Server.Tests;

public class MachineRulesTests
{
    private const int Wild = 1, High = 4, Low = 5, Scatter = 9, WildTimesThree = 15;

    private static readonly MachineModel Model = new()
    {
        Name = "", Version = 1, Reels = 4, Rows = 1, Lines = [[0, 0, 0, 0]], Unit = 100, WinTiers = [], Figures = new(0, 0, 0, []),
        Symbols =
        [
            new(Wild, "", Wild: true, []), new(High, "", false, [0, 0, 100, 400]), new(Low, "", false, [0, 0, 10, 40]),
            new(Scatter, "", false, []), new(WildTimesThree, "", Wild: true, [], Factor: 3),
        ],
        Jackpots = [new("MINI", 5, OneIn: 4), new("BY_PICK", 20), new("GRAND", 100, OneIn: 10)],
    };

    /// <summary>
    /// Three wilds before a Low pay 100 as three High, which beats 40 as four Low. The factor
    /// counts once in a win: two WildTimesThree among four Low give 40 * 3 = 120, not 360. Without
    /// a win, SingleOrDefault gives the default win, which must have 0 units and no cells.
    /// </summary>
    [Theory]
    [InlineData(new[] { Wild, Low, Low, High }, 10, 3)]
    [InlineData(new[] { Wild, Wild, Low, Wild }, 40, 4)]
    [InlineData(new[] { Wild, Wild, Wild, Low }, 100, 3)]
    [InlineData(new[] { Wild, Wild, Wild, Scatter }, 100, 3)]
    [InlineData(new[] { Wild, Wild, Wild, Wild }, 400, 4)]
    [InlineData(new[] { Wild, Wild, Scatter, Wild }, 0, 0)]
    [InlineData(new[] { WildTimesThree, Low, WildTimesThree, Low }, 120, 4)]
    [InlineData(new[] { High, High, High, WildTimesThree }, 1200, 4)]
    public void LineWithWilds_PaysBestCombination(int[] board, int units, int cells)
    {
        var reels = new Reels(Model);
        var win = reels.Wins(board).SingleOrDefault();
        Assert.Equal((units, cells), (win.Units, reels.CellsOf(win, board).Length));
    }

    /// <summary>
    /// Reel 0 shows Wild and Low, and the other reels add one Wild each, so there are two ways. The
    /// way of wilds alone pays as High, which leaves Low one way of 10 units instead of two.
    /// </summary>
    [Fact]
    public void Ways_ListWinningCellsAndPayWildsOnce()
    {
        var reels = new Reels(Model, new() { Reels = 3, Rows = 2, PaysWays = true, Holes = [5], NoCell = Scatter });
        int[] board = [Wild, Wild, Wild, Low, Scatter, Scatter];

        var wins = reels.Wins(board).Select(win => (win.Symbol, win.Units, string.Join(' ', reels.CellsOf(win, board))));
        Assert.Equal([(High, 100, "0 1 2"), (Low, 10, "0 3 1 2")], wins);
    }

    /// <summary>
    /// The chances are 1/4 and 1/10 times the factor. With factor 4 they would be 1 and 0.4, so
    /// MINI is cut to 0.6 while GRAND keeps 0.4.
    /// </summary>
    [Theory]
    [InlineData(0.5, 0.125, 0.05)]
    [InlineData(4, 0.6, 0.4)]
    public void ScaledJackpotChances_ReduceSmallestIfSumExceedsOne(double times, double mini, double grand)
    {
        const int Draws = 100_000;
        var draw = new SeededChance(1);
        var drawn = Enumerable.Range(0, Draws).Select(_ => Model.DrawJackpot(draw, times)?.Name ?? "").CountBy(name => name).ToDictionary();

        Assert.Equal(mini, (double)drawn["MINI"] / Draws, tolerance: 0.007);
        Assert.Equal(grand, (double)drawn["GRAND"] / Draws, tolerance: 0.007);
        Assert.DoesNotContain("BY_PICK", drawn.Keys);
    }

    [Fact]
    public void RestartedServer_DrawsOtherOutcomes() =>
        Assert.NotEqual(new ServerOptions().Chance.Below(int.MaxValue), new ServerOptions().Chance.Below(int.MaxValue));

    /// <summary>
    /// Three items have 6 orders, so each order is expected 1000 times in 6000 games, with a
    /// standard deviation of about 29. An Open without a position takes the first closed one, hence
    /// the positions 1, 0, 2.
    /// </summary>
    [Fact]
    public void Picks_OpenEachItemOnceInRandomOrder()
    {
        var draw = new SeededChance(1);
        var games = Enumerable.Range(0, 6000).Select(_ => Picks.Of([7, 8, 9]).Open(draw, position: 1).Open(draw).Open(draw)).ToList();

        var orders = games.CountBy(picks => string.Join(' ', picks.Made.Select(pick => $"{pick.Position}:{pick.Item}"))).ToList();
        Assert.Equal(6, orders.Count);
        Assert.All(orders, order => Assert.InRange(order.Value, 880, 1120));
        Assert.Equal([1, 0, 2], games[0].Made.Select(pick => pick.Position));
        Assert.Throws<ArgumentOutOfRangeException>(() => Picks.Of([7, 8]).Open(draw, 1).Open(draw, 1));
    }

    [Fact]
    public void AverageBet_WeightsBetsByCollectedSteps()
    {
        // The full meter holds 49 steps at 10,000 and one at 500,001, which sum to 990,001.
        // Divided by 50 and cut to units of 100, that is 19,800. The two steps left over belong to
        // the last bet.
        var (full, surplus) = default(AverageBet).Collect(49, 10_000).Collect(3, 500_001).Split(size: 50, lastSteps: 3, lastBet: 500_001);
        Assert.Equal((19_800, 2, 500_000), (full.Mean(unit: 100), surplus.Steps, surplus.Mean(unit: 100)));

        // An update has made the meter smaller, so the surplus is older than the last spin.
        (full, surplus) = default(AverageBet).Collect(40, 10_000).Split(size: 30, lastSteps: 0, lastBet: 500_000);
        Assert.Equal((10_000, new(10, 100_000)), (full.Mean(unit: 100), surplus));
    }

    [Fact]
    public void FreeSpinsWonOnLastSpin_ExtendRun()
    {
        var run = FreeRun.Of(1).After(win: 30, moreSpins: 1);
        Assert.Equal((true, 1, 2, 0), (run.HasSpinsLeft, run.Played, run.Total, run.WonAtEnd));
        Assert.Equal((35, FreeRun.None), (run.After(5).WonAtEnd, run.After(5).ToResume));
    }

    [Fact]
    public void HoldAndSpin_SkipsHolesAndResetsRespinsOnPrize()
    {
        var board = new BoardModel { Reels = 4, Rows = 1, Holes = [1], NoCell = 18 };
        var rule = new HoldAndSpinRule { Board = board, LandsPerMille = 1, Prizes = [new(11, 5, 1)] };
        var draw = new SeededChance(1);
        var game = HoldAndSpinGame.Begin(rule, [new HeldCell(0, 11, 5)]).Respin(rule, draw);
        Assert.Equal((2, 0), (game.RespinsLeft, game.NewCells.Length));

        game = game.Respin(rule, draw, certain: [new(17, 0, 1)]);
        Assert.Equal((3, 17), (game.RespinsLeft, game.NewCells.Single().Symbol));

        // Cell 0 is held, cell 1 is a hole and one more cell is taken, so only one of the two
        // certain prizes finds room. The full board ends the game, and adding 1 to each of three
        // cells gives 5 + 0 + 0 + 3 = 8.
        game = game.Respin(rule, draw, certain: [new(17, 0, 1), new(17, 0, 1)]).Change(cell => cell with { Value = cell.Value + 1 });
        Assert.Equal((false, 8), (game.HasRespinsLeft, game.Total));
        Assert.Equal([[11, 18, 17, 17]], game.Rows(rule));
    }
}
