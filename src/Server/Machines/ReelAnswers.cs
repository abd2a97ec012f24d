namespace Server.Machines;

/// <summary>Boards and lines in the form in which every machine with lines sends them.</summary>
internal static class ReelAnswers
{
    /// <summary>Bright on a dark board, and each far from its neighbours.</summary>
    private static readonly string[] Colours =
        ["#FFD83D", "#3DDCFF", "#FF5C8A", "#7CFF5C", "#C58CFF", "#FF9A3D", "#4DFFD2", "#FF6BF0", "#7FA8FF", "#FF6250"];

    public static int[][] Rows(this Reels reels, int[] board) => [.. board.Chunk(reels.Model.Reels)];

    public static PayLine[] PayLines(this Reels reels) =>
        [.. reels.Lines.Select((positions, line) => new PayLine { Id = line + 1, PayLinePos = positions, Color = Colours[line % Colours.Length] })];

    public static WinLine[] WinLines(this Reels reels, LineWin[] wins, long bet) => Array.ConvertAll(wins, win => new WinLine
    {
        payLine = win.Line + 1,
        Icons = reels.Lines[win.Line][..win.Count],
        WinAmount = reels.Model.Coins(win.Units, bet),
    });
}
