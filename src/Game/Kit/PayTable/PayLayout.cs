namespace Slot.Kit;

/// <summary>How pay-table pages share their room: equal cells above a note.</summary>
internal static class PayLayout
{
    public const float Gap = 12;

    private const float NoteHeight = 56;

    public static readonly Vector2 Room = GameRulesPopup.PageSize - new Vector2(0, NoteHeight);

    /// <summary>As few pages as hold all items, about equally full.</summary>
    public static IEnumerable<(string, Node)> Paged<T>(string title, IEnumerable<T> items, int mostPerPage, Func<T[], Node> createPage)
    {
        T[] all = [.. items];
        int pages = DivideUp(all.Length, mostPerPage);
        return pages == 0 ? [] : all.Chunk(DivideUp(all.Length, pages)).Select(chunk => (title, createPage(chunk)));
    }

    public static Node Page(Node body, string note)
    {
        body.Y = NoteHeight / 2;
        return new() { Children = [body, new Label(TextStyles.Soft, note) { Anchor = new(0.5f, 0), Y = 16, MaxWidth = Room.X }] };
    }

    /// <param name="leastRows">Keeps the cells of a page with few items from growing.</param>
    public static GridLayout Cells<T>(T[] items, int perRow, string panel, Func<T, Node[]> fill, int leastRows = 1, Vector2? room = null)
    {
        var counts = new Vector2(perRow, Math.Max(leastRows, DivideUp(items.Length, perRow)));
        var size = Vector2.Truncate(((room ?? Room) - Gap * (counts - Vector2.One)) / counts);
        return new(perRow, new(Gap)) { Children = [.. items.Select(item => new PayCard(panel) { Size = size, Children = [.. fill(item)] })] };
    }

    public static Image Picture(string address, float side, Vector2 place) => new(address) { Size = new(side), Position = place };

    public static int DivideUp(int count, int by) => (count + by - 1) / by;
}
