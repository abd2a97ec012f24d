using Protocol.Models;

namespace Server.Machines;

/// <summary>A winning line: its index in the model, how many cells from the left form the win, and what that pays.</summary>
public readonly record struct LineWin(int Line, int Count, int Units);

/// <summary>Turns strips into boards and finds their winning lines. A board is symbol ids by position: row x reels + reel.</summary>
public sealed class Reels(MachineModel model)
{
    private readonly int[][] lines = [.. model.Lines.Select(rows => rows.Select((row, reel) => row * model.Reels + reel).ToArray())];
    private readonly bool[] isWild = [.. model.Symbols.Select(symbol => symbol.Wild)];

    public MachineModel Model => model;

    /// <summary>For each line, its position on each reel.</summary>
    public IReadOnlyList<int[]> Lines => lines;

    /// <summary>One draw for each reel, from the left: the place on its strip that stops in the top row.</summary>
    public int[] Spin(int[][] strips, IChance draw)
    {
        var board = new int[model.Reels * model.Rows];
        for (int reel = 0; reel < strips.Length; reel++)
        {
            int[] strip = strips[reel];
            int place = draw.Below(strip.Length);
            for (int position = reel; position < board.Length; position += strips.Length)
            {
                board[position] = strip[place];
                place = place + 1 == strip.Length ? 0 : place + 1;
            }
        }
        return board;
    }

    /// <summary>A line pays for the run of its first symbol from the left, in which wilds stand for that symbol.</summary>
    public LineWin[] Wins(int[] board)
    {
        Span<LineWin> wins = stackalloc LineWin[lines.Length];
        int found = 0;
        for (int line = 0; line < lines.Length; line++)
        {
            int[] positions = lines[line];
            int first = board[positions[0]], count = 1;
            while (count < positions.Length && board[positions[count]] is var next && (next == first || isWild[next]))
                count++;
            if (model.Symbols[first].Pay(count) is > 0 and var units)
                wins[found++] = new(line, count, units);
        }
        return wins[..found].ToArray();
    }

    public long Coins(LineWin[] wins, long bet)
    {
        long units = 0;
        foreach (var win in wins)
            units += win.Units;
        return model.Coins(units, bet);
    }
}
