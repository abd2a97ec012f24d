using System.Text.Json.Serialization;
using Protocol.Models;

namespace Server.Machines.Rules;

public readonly record struct HeldCell(int Position, int Symbol, long Value);

/// <summary>The state of a hold-and-spin game.</summary>
/// <param name="Cells">The cells that hold a symbol, in the order in which they landed.</param>
/// <param name="NewCount">How many of the cells the last respin has filled. At the start, all of them.</param>
public sealed record HoldAndSpinGame(HeldCell[] Cells, int NewCount, int RespinsLeft)
{
    private static readonly HoldAndSpinGame Empty = new([], NewCount: 0, RespinsLeft: 0);

    [JsonIgnore] public bool HasRespinsLeft => RespinsLeft > 0;

    [JsonIgnore] public HeldCell[] NewCells => Cells[^NewCount..];

    /// <summary>The sum of the values of all held cells, in the same units as the rule's prizes.</summary>
    [JsonIgnore] public long Total => Cells.Sum(cell => cell.Value);

    /// <summary>Starts a game with these prizes in random cells.</summary>
    public static HoldAndSpinGame Begin(HoldAndSpinRule rule, IEnumerable<HeldPrize> prizes, IChance draw) =>
        Begin(rule, PlaceAtRandom(prizes, Empty.FreePositions(rule), draw));

    public static HoldAndSpinGame Begin(HoldAndSpinRule rule, IReadOnlyCollection<HeldCell> cells) => Empty.Hold(rule, [.. cells], rule.Respins);

    /// <summary>Plays a respin. For each free cell, by position, it draws whether a symbol lands there, and if so, its prize.</summary>
    /// <param name="drawPrize">Draws the prize of a symbol that lands. If null, it is drawn from the rule's prizes.</param>
    /// <param name="certain">Prizes that always land, in random cells, besides the others. Null if there are none.</param>
    public HoldAndSpinGame Respin(HoldAndSpinRule rule, IChance draw, Func<HeldPrize>? drawPrize = null, IEnumerable<HeldPrize>? certain = null)
    {
        var free = FreePositions(rule);
        var landed = certain == null ? [] : PlaceAtRandom(certain, free, draw);
        foreach (int position in free)
        {
            if (draw.Below(1000) >= rule.LandsPerMille)
                continue;
            var prize = drawPrize?.Invoke() ?? draw.Pick(rule.Prizes);
            landed.Add(new(position, prize.Symbol, prize.Value));
        }
        return Hold(rule, landed, landed.Count > 0 ? rule.Respins : RespinsLeft - 1);
    }

    public bool IsFull(HoldAndSpinRule rule) => Cells.Length == rule.Board.Positions - rule.Board.Holes.Length;

    /// <summary>Returns the game with each held cell changed by the callback.</summary>
    public HoldAndSpinGame Change(Converter<HeldCell, HeldCell> change) => this with { Cells = Array.ConvertAll(Cells, change) };

    /// <summary>Returns the symbol ids on the board, row by row.</summary>
    public int[][] Rows(HoldAndSpinRule rule)
    {
        int[] board = [.. Enumerable.Range(0, rule.Board.Positions).Select(cell => rule.Board.Holes.Contains(cell) ? rule.Board.NoCell : rule.Empty)];
        foreach (var cell in Cells)
            board[cell.Position] = cell.Symbol;
        return [.. board.Chunk(rule.Board.Reels)];
    }

    public List<int> FreePositions(HoldAndSpinRule rule)
    {
        Span<bool> isTaken = stackalloc bool[rule.Board.Positions];
        foreach (int hole in rule.Board.Holes)
            isTaken[hole] = true;
        foreach (var cell in Cells)
            isTaken[cell.Position] = true;
        var free = new List<int>(isTaken.Length);
        for (int position = 0; position < isTaken.Length; position++)
            if (!isTaken[position])
                free.Add(position);
        return free;
    }

    /// <summary>Puts each prize into a random free position, which is removed from the list. Stops when no position is left.</summary>
    private static List<HeldCell> PlaceAtRandom(IEnumerable<HeldPrize> prizes, List<int> free, IChance draw)
    {
        List<HeldCell> cells = [];
        foreach (var prize in prizes.Take(free.Count))
        {
            int index = draw.Below(free.Count);
            cells.Add(new(free[index], prize.Symbol, prize.Value));
            free.RemoveAt(index);
        }
        return cells;
    }

    private HoldAndSpinGame Hold(HoldAndSpinRule rule, List<HeldCell> landed, int respinsLeft)
    {
        var game = new HoldAndSpinGame(landed is [] ? Cells : [.. Cells, .. landed], landed.Count, respinsLeft);
        return game.IsFull(rule) ? game with { RespinsLeft = 0 } : game;
    }
}
