using Protocol.Models;

namespace Server.Tests;

/// <summary>Calculates a machine's figures with formulas. These share no code with the machine's rules, so each checks the other.</summary>
/// <remarks>
/// The chance of a symbol in a cell is its count on the strip divided by the strip's length, so a line's mean win depends only on these counts.
/// </remarks>
public sealed class Group1Formula(Group1Model model)
{
    private readonly int[][] paid = model.Strips[MachineModel.PaidStrips], free = model.Strips[model.FreeSpins.Strips];

    /// <param name="meanMultiplier">The average prize of the bonus game, as a multiple of the pool.</param>
    public void AssertFigures(double meanMultiplier)
    {
        var exact = Parts(meanMultiplier);
        Assert.Equal(model.Figures.Return, exact.Values.Sum(part => part.Return), tolerance: 0.00005);
        Assert.All(exact, part =>
        {
            Assert.Equal(model.Figures.Parts[part.Key].Return, part.Value.Return, tolerance: 0.00005);
            Assert.Equal(model.Figures.Parts[part.Key].OneIn, part.Value.OneIn, tolerance: 0.05);
        });
    }

    private Dictionary<string, PartFigures> Parts(double meanMultiplier) => new()
    {
        [PartFigures.Lines] = new(model.Lines.Length * LineMean(paid, isHeld: _ => false), OneIn: 1),
        [PartFigures.FreeSpins] = FreeSpins(),
        [PartFigures.BonusGame] = BonusGame(meanMultiplier),
    };

    private double LineMean(int[][] strips, Func<int, bool> isHeld)
    {
        double units = 0;
        foreach (var symbol in model.Symbols)
        {
            double reached = Share(strips[0], id => id == symbol.Id);
            for (int count = 1; count <= model.Reels; count++)
            {
                double extends = count == model.Reels ? 0 : isHeld(count) ? 1 : Share(strips[count], id => id == symbol.Id || model.Symbol(id).Wild);
                units += reached * (1 - extends) * symbol.Pay(count);
                reached *= extends;
            }
        }
        return units / model.Unit;
    }

    private PartFigures FreeSpins()
    {
        double begins = 0, won = 0;
        foreach (var board in Boards(model.Reels).Where(board => board.Sum(window => window.Symbols) >= model.FreeSpins.Needed))
        {
            double chance = board.Aggregate(1.0, (product, window) => product * window.Chance);
            double spins = board.Sum(window => window.Symbols) * model.FreeSpins.SpinsEach.Mean;
            begins += chance;
            won += chance * spins * model.Lines.Sum(rows => LineMean(free, reel => (board[reel].HeldRows >> rows[reel] & 1) == 1));
        }
        return new(won, 1 / begins);
    }

    private PartFigures BonusGame(double meanMultiplier)
    {
        var meter = model.Meter;
        double coins = paid.Sum(strip => model.Rows * Share(strip, id => id == meter.Symbol));
        return new(coins * meter.Coin.Mean * (1 + meter.SeedPercent / 100.0) * meanMultiplier / model.Unit, meter.Size / coins);
    }

    /// <summary>Returns all combinations of windows that this many reels, from the first, can show, also those without free-spin symbols.</summary>
    private IEnumerable<Window[]> Boards(int reels) =>
        reels == 0 ? [[]] : Boards(reels - 1).SelectMany(left => Windows(paid[reels - 1]).Select(window => (Window[])[.. left, window]));

    private IEnumerable<Window> Windows(int[] strip) =>
        from stop in Enumerable.Range(0, strip.Length)
        let shown = strip.Concat(strip).Skip(stop).Take(model.Rows)
        let heldRows = shown.Select((id, row) => id == model.FreeSpins.Sticky ? 1 << row : 0).Sum()
        group stop by (Symbols: shown.Count(model.FreeSpins.Symbols.Contains), HeldRows: heldRows) into alike
        select new Window(alike.Key.Symbols, alike.Key.HeldRows, (double)alike.Count() / strip.Length);

    private static double Share(int[] strip, Func<int, bool> matches) => (double)strip.Count(matches) / strip.Length;

    private sealed record Window(int Symbols, int HeldRows, double Chance);
}
