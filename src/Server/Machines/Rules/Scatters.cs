using Protocol.Models;

namespace Server.Machines.Rules;

/// <summary>The prize of the symbol in one cell, such as coins or free spins.</summary>
public readonly record struct CellPrize(int Position, long Value);

/// <summary>Finds and counts scatters: symbols that count anywhere on a board.</summary>
public static class Scatters
{
    public static int CountOf(this int[] board, params ReadOnlySpan<int> symbols)
    {
        int count = 0;
        foreach (int symbol in symbols)
            count += board.AsSpan().Count(symbol);
        return count;
    }

    public static int[] PositionsOf(this int[] board, params ReadOnlySpan<int> symbols)
    {
        int count = board.CountOf(symbols);
        if (count == 0)
            return [];

        var positions = new int[count];
        for (int position = 0, found = 0; found < count; position++)
            if (symbols.Contains(board[position]))
                positions[found++] = position;
        return positions;
    }

    /// <summary>Draws a prize for each position, in the given order.</summary>
    /// <param name="unitValue">What a drawn value of 1 is worth, for example in coins.</param>
    public static CellPrize[] Prizes(this IChance draw, int[] positions, Odds odds, long unitValue = 1) =>
        positions is [] ? [] : Array.ConvertAll(positions, position => new CellPrize(position, draw.Pick(odds) * unitValue));

    public static long Total(this CellPrize[] prizes)
    {
        long total = 0;
        foreach (var prize in prizes)
            total += prize.Value;
        return total;
    }
}
