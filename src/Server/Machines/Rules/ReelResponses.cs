namespace Server.Machines.Rules;

/// <summary>Converts lines and wins to the form in which the machines send them.</summary>
public static class ReelResponses
{
    /// <summary>The colours of the lines. Neighbours differ clearly.</summary>
    private static readonly string[] Colours =
        ["#FFD83D", "#3DDCFF", "#FF5C8A", "#7CFF5C", "#C58CFF", "#FF9A3D", "#4DFFD2", "#FF6BF0", "#7FA8FF", "#FF6250"];

    public static PayLine[] PayLines(this Reels reels) =>
        [.. reels.Lines.Select((positions, line) => new PayLine { Id = line + 1, PayLinePos = positions, Color = Colours[line % Colours.Length] })];

    /// <summary>Converts wins to the form in which they are sent. A win by ways gets the line number 0.</summary>
    public static WinLine[] WinLines(this Reels reels, SymbolWin[] wins, int[] board, long bet) => Array.ConvertAll(wins, win => new WinLine
    {
        payLine = win.Line + 1,
        Icons = reels.CellsOf(win, board),
        WinAmount = reels.Model.Coins(win.Units, bet),
    });
}
