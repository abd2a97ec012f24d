namespace Slot.Kit;

/// <summary>Converts parts of the server's response to what a board shows. Rows are listed from the top, and their cells from the left.</summary>
public static class MachineResponseReading
{
    /// <summary>Returns the machine's own data in the response. Throws if it is missing; the framework then reloads or leaves the machine.</summary>
    public static T ReadMachineData<T>(this ResponseData response) => response.Require<T>("machineData");

    /// <summary>Converts rows of symbol ids to the columns that a board takes.</summary>
    /// <param name="createCell">Creates the result of a cell from its symbol id and its position, counted row by row from 0.</param>
    public static TCell[][] ToColumns<TCell>(this int[][] rows, Func<int, int, TCell> createCell)
    {
        int columns = rows[0].Length;
        return [.. Enumerable.Range(0, columns).Select(Column)];

        TCell[] Column(int column) => [.. rows.Select((ids, row) => createCell(ids[column], row * columns + column))];
    }

    /// <summary>Returns the positions of all cells with these symbols, in the order in which they land: column by column, from the top.</summary>
    public static int[] PositionsOf(this int[][] rows, params int[] ids) =>
    [
        .. from column in rows.ToColumns((id, position) => (id, position))
           from cell in column
           where ids.Contains(cell.id)
           select cell.position,
    ];

    public static LineWin[] ToLineWins(this IEnumerable<WinLine> lines) => [.. lines.Select(line => new LineWin(line.payLine, line.Icons))];

    /// <summary>Returns the position and the value of each feature of this type, in the server's order.</summary>
    public static CellValue[] ValuesFor(this IEnumerable<Feature>? features, string targetType) =>
        [.. from feature in features ?? [] where feature.TargetType == targetType select new CellValue(feature.TriggerId, new(feature.Value))];
}
