namespace Slot.Kit;

/// <summary>The steps that every machine takes through the server's answer. Rows are as on the wire: top one first, each from the left.</summary>
public static class AnswerReading
{
    /// <summary>Fails if it is missing, and the framework then reloads or leaves the machine.</summary>
    public static T ReadMachineData<T>(this ResponseData response) => response.Require<T>("machineData");

    /// <summary>Turns rows of symbol ids into the columns that a board takes.</summary>
    /// <param name="createCell">From a cell's symbol id and its position.</param>
    public static TCell[][] ToColumns<TCell>(this int[][] rows, Func<int, int, TCell> createCell)
    {
        int columns = rows[0].Length;
        return [.. Enumerable.Range(0, columns).Select(Column)];

        TCell[] Column(int column) => [.. rows.Select((ids, row) => createCell(ids[column], row * columns + column))];
    }

    /// <summary>Column by column, top row first: the order in which they land.</summary>
    public static int[] PositionsOf(this int[][] rows, params int[] ids) =>
    [
        .. from column in rows.ToColumns((id, position) => (id, position))
           from cell in column
           where ids.Contains(cell.id)
           select cell.position,
    ];

    public static LineWin[] ToLineWins(this IEnumerable<WinLine> lines) => [.. lines.Select(line => new LineWin(line.payLine, line.Icons))];

    /// <summary>The amounts of the features of one kind, in the server's order.</summary>
    public static CellValue[] ValuesFor(this IEnumerable<Feature>? features, string targetType) =>
        [.. from feature in features ?? [] where feature.TargetType == targetType select new CellValue(feature.TriggerId, new(feature.Value))];
}
