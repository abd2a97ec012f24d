using Packing;

namespace Art;

/// <summary>Writes the pictures and sounds that a content file defines, and one sheet with all pictures side by side.</summary>
internal static class Preview
{
    private const int SheetWidth = 1920, Gap = 6;

    private static readonly SKColor Ground = Paints.Hex(0x461C74);
    private static readonly SKSize PortraitSize = new(512, 512);

    /// <param name="names">Only sources whose name contains one of these texts are written. If no text is given, all sources are written.</param>
    public static async Task<IReadOnlyList<Finding>> Write(string file, string[] names, string folder)
    {
        string content = ContentFolder.Find(), path = Path.GetRelativePath(content, file).Replace('\\', '/'), label = path.Split('/')[0];
        if (!File.Exists(file))
            return [new(new(file), "file not found")];
        if (!ArtLibrary.Shared.Labels.Contains(label))
            return [new(new(file), $"the file does not belong to a label in {content}")];
        var plan = ArtLibrary.Shared.Plan(label);
        var all = SourcesOf(path, plan);
        var sources = all.FindAll(source => names is [] || names.Any(source.Name.Contains));
        if (all is [])
            return [.. plan.Findings, new(new(path), "the file defines no pictures or sounds of its own")];
        if (sources is [])
        {
            string known = string.Join(", ", all.Select(source => source.Name));
            return [.. plan.Findings, new(new(path), $"no source has '{string.Join("' or '", names)}' in its name; the sources are: {known}")];
        }
        var assets = await JobScheduler.Run(sources, ArtLibrary.Shared.Make);
        var files = assets.SelectMany(asset => asset.Files).Select(ForAnyViewer).ToList();
        Directory.CreateDirectory(folder);
        files.ForEach(made => Save(folder, made.Key, made.Value));
        if (files.FindAll(made => made.Key.EndsWith(".png", StringComparison.Ordinal)) is [_, ..] pictures)
            Save(folder, "sheet.png", Sheet(pictures.ConvertAll(picture => SKBitmap.Decode(picture.Value))));
        return [.. plan.Findings, .. assets.Zip(sources).SelectMany(pair => pair.First.FindingsAt(pair.Second))];
    }

    /// <summary>Returns the sources that a content file defines. An SVG file without animations gives a single picture of the drawing.</summary>
    private static List<Source> SourcesOf(string path, BundlePlan plan)
    {
        var folder = ArtLibrary.Shared.FolderOf(plan.Label);
        var drawing = folder.Files("*.svg").FirstOrDefault(file => file.Path == path);
        string figure = Path.ChangeExtension(path[(plan.Label.Length + 1)..], ".");
        var sources = plan.Sources.Values.Where(drawing == null ? IsWrittenThere : IsMadeOfDrawing).ToList();
        return sources is [] && drawing != null ? [Portrait(drawing, folder)] : sources;

        bool IsWrittenThere(Source source) => source.Place.File == path;

        bool IsMadeOfDrawing(Source source) => source.Name.StartsWith(figure, StringComparison.Ordinal);
    }

    private static Source Portrait(SourceFile drawing, SourceFolder folder)
    {
        string fingerprint = Fingerprint.Of(Fingerprint.OfAllCode(), folder.Fingerprint), file = drawing.Name + ".webp";
        return new(drawing.Name, new(drawing.Path), fingerprint, EstimatedSize: 0, () =>
        {
            var script = new Script(new(folder));
            var commands = script.Write(Block.AllOf(new(drawing.Path, $"symbol \"{drawing.Name}.svg\"")), Names.Empty, PortraitSize);
            var flaws = new List<string>();
            using var sheet = new Sheet(commands, script, PortraitSize, room: 0, density: 1, flaws);
            return new([], new Dictionary<string, byte[]> { [file] = sheet.BodyAndOverhang() }) { Flaws = flaws };
        });
    }

    private static KeyValuePair<string, byte[]> ForAnyViewer(KeyValuePair<string, byte[]> file)
    {
        switch (Path.GetExtension(file.Key))
        {
            case PackedSound.Extension:
                return new(Path.ChangeExtension(file.Key, "wav"), Sound.WaveFile.Of(PackedSound.Unpack(file.Value)));
            case ".webp":
                using (var picture = SKBitmap.Decode(file.Value))
                    return new(Path.ChangeExtension(file.Key, "png"), ToPng(picture));
            default:
                return file;
        }
    }

    public static byte[] ToPng(SKBitmap picture)
    {
        using var pixels = picture.PeekPixels();
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, zLibLevel: 2))!;
        return png.ToArray();
    }

    private static void Save(string folder, string name, byte[] bytes)
    {
        string path = Path.Combine(folder, name.Replace('/', '-'));
        File.WriteAllBytes(path, bytes);
        Console.WriteLine(path);
    }

    private static byte[] Sheet(List<SKBitmap> pictures)
    {
        var places = new List<SKRect>();
        foreach (var picture in pictures)
        {
            var next = places is [.., var last] && last.Right + Gap + picture.Width <= SheetWidth
                ? new SKPoint(last.Right + Gap, last.Top)
                : new SKPoint(0, places.Select(place => place.Bottom + Gap).DefaultIfEmpty().Max());
            places.Add(SKRect.Create(next, picture.Info.Size));
        }
        using var sheet = Bitmaps.Paint((int)places.Max(place => place.Right), (int)places.Max(place => place.Bottom), canvas =>
        {
            canvas.Clear(Ground);
            foreach (var (picture, place) in pictures.Zip(places))
                using (picture)
                    canvas.Put(picture, place);
        });
        return ToPng(sheet);
    }
}
