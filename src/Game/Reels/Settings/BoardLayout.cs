namespace Slot.Reels;

/// <summary>Whether a reel is a whole column, or every cell is a reel of its own.</summary>
public enum TableType { Column, Table }

/// <summary>How a column with fewer rows than the longest one is aligned.</summary>
public enum TableAlignment { Top, Center, Bottom }

/// <summary>A reel's size and place, in canvas pixels from the board's middle. Row and column are only used if every cell is a reel.</summary>
public sealed record TableTransform(int RowIndex, int ColumnIndex, Vector2 Size, Vector2 Position)
{
    public TableTransform(Vector2 size, Vector2 position) : this(0, 0, size, position) { }
}

/// <summary>The rectangle of a reel, and the cells of the board that it shows.</summary>
public sealed record ReelPlace(int Column, int FirstRow, int Rows, Vector2 Size, Vector2 Position);

/// <summary>Computes the places of a board's reels.</summary>
internal static class BoardLayout
{
    /// <summary>Returns the reels' rectangles on a board filled by cells of one size. Reels of a single cell are listed row by row.</summary>
    public static TableTransform[] Even(BoardSettings settings, Vector2 boardSize, TableAlignment alignment)
    {
        var cell = boardSize / new Vector2(settings.SlotColumn, settings.SlotRow);
        var columns = Enumerable.Range(0, settings.SlotColumn);
        return settings.TableType == TableType.Column
            ? [.. columns.Select(column => Rectangle(0, column, settings.RowsOf(column)))]
            : [.. settings.Positions.Select(position => Rectangle(position / settings.SlotColumn, position % settings.SlotColumn, 1))];

        TableTransform Rectangle(int row, int column, int rows)
        {
            int missing = settings.SlotRow - settings.RowsOf(column);
            float above = alignment switch { TableAlignment.Top => 0, TableAlignment.Center => missing / 2f, _ => missing };
            var fromTopLeft = new Vector2(column + 0.5f, above + row + rows / 2f) * cell;
            return new(row, column, cell * new Vector2(1, rows), (fromTopLeft - boardSize / 2) * new Vector2(1, -1));
        }
    }

    /// <summary>Returns the place of each reel. Throws if a cell of the board has no reel, or two.</summary>
    public static ReelPlace[] Places(BoardSettings settings, IReadOnlyList<TableTransform> tables)
    {
        ReelPlace[] places = [.. tables.Select(PlaceOf)];
        var shown =
            from place in places
            from row in Enumerable.Range(place.FirstRow, place.Rows)
            orderby row, place.Column
            select place.Column < settings.SlotColumn ? row * settings.SlotColumn + place.Column : -1;
        if (places.Length == 0 || places.Any(place => place.Rows < 1) || !shown.SequenceEqual(settings.Positions))
            throw new InvalidOperationException("The reels of a board must show each of its cells once");
        return places;

        ReelPlace PlaceOf(TableTransform table, int index) => settings.TableType switch
        {
            TableType.Column => new(index, 0, settings.RowsOf(index), table.Size, table.Position),
            TableType.Table => new(table.ColumnIndex, table.RowIndex, 1, table.Size, table.Position),
            _ => throw new ArgumentOutOfRangeException(nameof(settings), settings.TableType, "Unknown table type"),
        };
    }
}
