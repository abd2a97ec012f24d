namespace Art;

/// <summary>Pictures and fonts, written in *.pic files. The guide in the content folder tells how.</summary>
public sealed class PictureKind : ISourceKind
{
    private const float Room = 64, BytesPerPixel = 1.2f;

    private static readonly string Code = Fingerprint.OfCode("Format", "Kit", "Pictures", "Scenery", "../Typefaces");

    public IEnumerable<Source> Read(SourceFolder folder)
    {
        var book = new PictureBook(folder);
        var sources = new List<Source>();

        // Painting waits for all of them, and a rich backdrop takes a while to write out. Sources and mistakes keep the order of the files.
        Task<Source[]>[] readings = [.. book.Works.Select(work => Task.Run(() => ReadVariants(book, work)))];
        foreach (var reading in readings)
            folder.Try(() => sources.AddRange(reading.GetAwaiter().GetResult()));
        return sources;
    }

    private static Source[] ReadVariants(PictureBook book, Block work) => [.. Variants(book, work.Line).Select(names => Read(book, work, names))];

    /// <summary>Several tables give every combination of their rows.</summary>
    private static IEnumerable<Names> Variants(PictureBook book, Line head) => (head.Text("for")?.Split(',') ?? [])
        .Aggregate<string, IEnumerable<Names>>([book.Globals], (all, table) => all.SelectMany(names => book.Rows(table, "i", names, head)));

    private static Source Read(PictureBook book, Block work, Names names)
    {
        var head = work.Line.Map(word => Formula.FillIn(word, names, work.Line));
        var script = new Script(book);
        var (pixels, make) = head.First == "font" ? ReadFont(head, script, work, names) : ReadPicture(head, script, work, names);
        _ = head.Text("for"); // Variants has dealt with it.
        head.RefuseUnread();
        string text = script.Text;
        return new(head.Word(1), head.Place, Fingerprint.Of(Code, head.Written, text, book.Look.UsedBy(text)), (long)(pixels * BytesPerPixel), make);
    }

    private static (float Pixels, Func<Asset> Make) ReadPicture(Line head, Script script, Block work, Names names)
    {
        var size = Notation.Size(head.Word(2), head);
        float density = (float)head.Number("density", 1, least: 0.01), room = (float)head.Number("room", Room, least: 0);
        double[] frame = Frame(head, size);
        var orders = script.Write(work.Children, names, size);
        return (size.Width * size.Height * density * density, Make);

        Asset Make()
        {
            var flaws = new List<string>();
            using var sheet = new Sheet(orders, script, size, room, density, flaws);
            string file = head.Word(1) + ".webp";
            var description = new JsonObject
            {
                ["kind"] = "picture",
                ["file"] = file,
                ["overhang"] = new JsonArray([.. sheet.Overhang]),
                ["opaque"] = sheet.IsOpaque,
                ["density"] = density,
            };
            if (frame.Length > 0)
                description["frame"] = new JsonArray([.. frame]);
            return new(description, new Dictionary<string, byte[]> { [file] = sheet.BodyAndOverhang() }) { Flaws = flaws };
        }
    }

    private static (float Pixels, Func<Asset> Make) ReadFont(Line head, Script script, Block work, Names names)
    {
        var font = new PictureFont(head, script, work.Children, names);
        return (font.Pixels, font.Make);
    }

    private static double[] Frame(Line head, SKSize size)
    {
        if (head.Text("frame") == "no")
            return [];
        double[] frame = head.Numbers("frame") switch
        {
            [var all] => [all, all, all, all],
            [var sides, var ends] => [sides, ends, sides, ends],
            var given => given,
        };
        bool fits = frame is [>= 0 and var left, >= 0 and var top, >= 0 and var right, >= 0 and var bottom]
            && left + right < size.Width && top + bottom < size.Height;
        return fits || frame is [] ? frame : throw head.Error("frame: write one, two or four margins that leave a middle to stretch");
    }
}
