using System.Text.Json.Serialization;

namespace Protocol.Models;

/// <summary>A board with its reel strips. A cell's position is row x reels + reel.</summary>
public record BoardModel
{
    public required int Reels { get; init; }

    /// <summary>The number of rows of the tallest reel.</summary>
    public required int Rows { get; init; }

    /// <summary>The positions that have no cell, for example where a reel is shorter than the others.</summary>
    public int[] Holes { get; init; } = [];

    /// <summary>The symbol id that responses contain for a position without a cell.</summary>
    public int NoCell { get; init; }

    /// <summary>The paylines. Each one lists its row on every reel, from the left. Row 0 is the top.</summary>
    public int[][] Lines { get; init; } = [];

    /// <summary>Whether the board pays ways instead of lines: equal symbols on neighbouring reels from the left, in any rows.</summary>
    public bool PaysWays { get; init; }

    /// <summary>The reel strips by their name, such as "base" for paid spins. For each reel, they list the symbol ids from top to bottom.</summary>
    public Dictionary<string, int[][]> Strips { get; init; } = [];

    /// <summary>The number of positions on the board, including those without a cell.</summary>
    [JsonIgnore] public int Positions => Reels * Rows;

    /// <summary>The number of ways, or 0 if the board pays lines.</summary>
    [JsonIgnore] public int Ways => PaysWays ? Enumerable.Range(0, Reels).Aggregate(1, (ways, reel) => ways * CellsOf(reel).Length) : 0;

    /// <summary>Returns the positions of a reel's cells, from the top.</summary>
    public int[] CellsOf(int reel) => [.. Enumerable.Range(0, Rows).Select(row => row * Reels + reel).Except(Holes)];

    /// <summary>Returns a description of each error in this board.</summary>
    public IEnumerable<string> FindBoardErrors(SymbolModel[] symbols)
    {
        if (Reels < 1 || Rows < 1)
            yield return "reels and rows must be above 0";
        if (Holes.Any(hole => hole < 0 || hole >= Positions))
            yield return "a hole is outside the board";
        if (Holes.Length > 0 && Array.Find(symbols, symbol => symbol.Id == NoCell) is not { Wild: false, Pays: [] })
            yield return "the symbol for holes must exist, and neither be wild nor pay";
        if (PaysWays && Lines.Length > 0)
            yield return "a board cannot pay both lines and ways";
        if (Lines.DistinctBy(line => string.Join(',', line)).Count() < Lines.Length)
            yield return "a line is listed twice";
        if (Lines.Any(line => line.Length != Reels || line.Where((row, reel) => !CellsOf(reel).Contains(row * Reels + reel)).Any()))
            yield return "a line must list one existing row for each reel";

        foreach (var (mode, strips) in Strips)
        {
            if (strips.Length != Reels || strips.Any(strip => strip.Length < Rows))
                yield return $"strips '{mode}': there must be {Reels}, each with at least {Rows} symbols";
            else if (strips.SelectMany(strip => strip).Except(symbols.Select(symbol => symbol.Id)).Any())
                yield return $"strips '{mode}': unknown symbol";
        }
    }
}
