namespace Slot.Kit;

// How the pages share their room: equal cards above a note.
public sealed partial class PayPages
{
    private const float Gap = 12;

    private const float NoteHeight = 56;

    private static readonly Vector2 Room = GameRulesPopup.PageSize - new Vector2(0, NoteHeight);

    /// <summary>As few pages as hold all items, about equally full.</summary>
    private static IEnumerable<(string, Node)> Paged<T>(string title, IEnumerable<T> items, int mostPerPage, Func<T[], Node> createPage)
    {
        T[] all = [.. items];
        int pages = DivideUp(all.Length, mostPerPage);
        return pages == 0 ? [] : all.Chunk(DivideUp(all.Length, pages)).Select(chunk => (title, createPage(chunk)));
    }

    private Node Page(Node body, string note)
    {
        body.Y = NoteHeight / 2;
        return new() { Children = [body, new Label(look.Soft, note) { Anchor = new(0.5f, 0), Y = 16, MaxWidth = Room.X }] };
    }

    /// <param name="leastRows">Keeps the cells of a page with few items from growing.</param>
    private GridLayout Cells<T>(T[] items, int perRow, Func<T, Node[]> fill, int leastRows = 1, Vector2? room = null)
    {
        var counts = new Vector2(perRow, Math.Max(leastRows, DivideUp(items.Length, perRow)));
        var size = Vector2.Truncate(((room ?? Room) - Gap * (counts - Vector2.One)) / counts);
        return new(perRow, new(Gap)) { Children = [.. items.Select(item => look.NewCard(size, fill(item)))] };
    }

    private static Image Picture(string address, float side, Vector2 place) =>
        new(address) { Size = new(side), Fit = ImageFit.KeepAspect, Position = place };

    private static int DivideUp(int count, int by) => (count + by - 1) / by;
}
