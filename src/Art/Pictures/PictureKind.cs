namespace Art;

/// <summary>Reads pictures and fonts from *.pic files. The guide in the content folder describes their language.</summary>
public sealed class PictureKind : ISourceKind
{
    private const float Room = 64, BytesPerPixel = 1.2f;

    private static readonly string Code = Fingerprint.OfCode("Format", "Kit", "Pictures", "Scenery", "../Typefaces");

    public IEnumerable<Source> Read(SourceFolder folder)
    {
        var book = new PictureBook(folder);
        var sources = new List<Source>();
        foreach (var work in book.Works)
            folder.Try(() => sources.AddRange(Sketch(book, work)));
        return sources;
    }

    /// <summary>
    /// Returns the sources of a picture or font from its first line, which is fast. Until the rest is read, the fingerprint covers everything that
    /// the picture might use.
    /// </summary>
    private static List<Source> Sketch(PictureBook book, Block work)
    {
        string fingerprint = Fingerprint.Of(Code, book.Fingerprint, work.Text);
        List<Source> variants = [];
        foreach (var names in Variants(book, work.Line))
        {
            var head = work.Line.Map(word => Formula.FillIn(word, names, work.Line));
            long size = (long)(PixelsOf(head, work) * BytesPerPixel);
            var exact = new Lazy<Source>(() => WriteOut(book, head, work, names, size));
            variants.Add(new(head.Word(1), head.Place, fingerprint, size, () => exact.Value.Make()) { WrittenOut = exact });
        }
        return variants;
    }

    private static float PixelsOf(RecipeLine head, Block work)
    {
        var size = Notation.Size(head.Word(2), head);
        if (head.First == "font")
            return head.Word(3).Length * work.Children.Count * size.Height * size.Height / 2;
        float density = DensityOf(head);
        return size.Width * size.Height * density * density;
    }

    private static float DensityOf(RecipeLine head) => (float)head.Number("density", 1, least: 0.01);

    /// <summary>Returns a copy of the names for each variant: each row of the picture's table, or combination of rows of several tables.</summary>
    private static IEnumerable<Names> Variants(PictureBook book, RecipeLine head) => (head.Text("for")?.Split(',') ?? [])
        .Aggregate<string, IEnumerable<Names>>([book.Globals], (all, table) => all.SelectMany(names => book.Rows(table, "i", names, head)));

    private static Source WriteOut(PictureBook book, RecipeLine head, Block work, Names names, long estimatedSize)
    {
        var script = new Script(book);
        Func<Asset>? make = head.First == "font" ? new PictureFont(head, script, work.Children, names).Make : ReadPicture(head, script, work, names);
        _ = head.Text("for"); // already used by Variants, and not to be reported as unknown
        head.RefuseUnread();
        string text = script.Text;
        return new(head.Word(1), head.Place, Fingerprint.Of(Code, head.Written, text, book.Look.UsedBy(text)), estimatedSize, MakeAndRelease);

        // A plan lives until its whole bundle is made, so the draw commands are released here. If they are needed again, they are written again.
        Asset MakeAndRelease() => (Interlocked.Exchange(ref make, null) ?? WriteOut(book, head, work, names, estimatedSize).Make)();
    }

    private static Func<Asset> ReadPicture(RecipeLine head, Script script, Block work, Names names)
    {
        var size = Notation.Size(head.Word(2), head);
        float density = DensityOf(head), room = (float)head.Number("room", Room, least: 0);
        double[] frame = Frame(head, size);
        var commands = script.Write(work.Children, names, size);
        return Make;

        Asset Make()
        {
            var flaws = new List<string>();
            using var sheet = new Sheet(commands, script, size, room, density, flaws);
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

    private static double[] Frame(RecipeLine head, SKSize size)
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
        return fits || frame is [] ? frame : throw head.Error("frame: expected one, two or four margins, with room between them to stretch");
    }
}
