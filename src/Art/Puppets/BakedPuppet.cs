using Puppetry;

namespace Art;

/// <summary>A figure whose parts are lit and painted, each once: from here on pictures only move, scale, turn, fade and shine.</summary>
internal sealed class BakedPuppet
{
    private readonly Dictionary<string, SKBitmap> pictures = [];
    private readonly string name;

    /// <param name="width">In canvas pixels.</param>
    public BakedPuppet(string name, Figure figure, ClipFile clips, int width)
    {
        this.name = name;
        float scale = width / figure.Art.Size.Width;
        string[] skins = [Rig.DefaultSkin, .. figure.Parts.Select(part => part.Skin).OfType<string>()];
        Rig = new()
        {
            Width = width,
            Height = MathF.Round(figure.Art.Size.Height * scale),
            Overhang = MathF.Ceiling(Cutout.Reach / 2 * scale),
            Parts = [.. clips.Parts.Select(part => InPixels(part, scale))],
            Patches = [.. CutOut(figure, clips, scale)],
            Skins = skins.Distinct().ToDictionary(skin => skin, skin => $"{name}/{skin}.webp"),
            Clips = clips.Clips.ToDictionary(clip => clip.Key, clip => InPixels(clip.Value, scale)),
        };
        foreach (var (skin, file) in Rig.Skins)
            pictures[file] = Bitmaps.Paint(SKRect.Create(Rig.Width, Rig.Height).Grown(Rig.Overhang), 1, canvas => Draw(canvas, skin));
    }

    public Rig Rig { get; }

    /// <summary>By the names that the rig gives them.</summary>
    public IReadOnlyDictionary<string, SKBitmap> Pictures => pictures;

    /// <summary>With the rig's overhang all round.</summary>
    public SKBitmap Standing => pictures[Rig.Skins[Rig.DefaultSkin]];

    /// <summary>Draws it at rest, or at a moment of a clip.</summary>
    public void Draw(SKCanvas canvas, string skin = Rig.DefaultSkin, Clip? clip = null, float time = 0)
    {
        var pose = new Pose(Rig, new float[Pose.LengthFor(Rig)]);
        clip?.Apply(time, pose);
        foreach (var patch in Rig.Patches.Where(patch => patch.IsIn(skin)))
        {
            var placed = pose.Place(patch);
            for (int strip = 0; strip < placed.Bend.Strips; strip++)
                DrawStrip(canvas, pictures[patch.File], placed, strip);
        }
    }

    private static void DrawStrip(SKCanvas canvas, SKBitmap picture, Placement placed, int strip)
    {
        var (area, shear) = placed.Bend.Strip(strip);
        var m = shear * placed.Matrix;
        using var restore = new SKAutoCanvasRestore(canvas);
        using var paint = new SKPaint { Color = SKColors.White.Faded(placed.Opacity) };
        canvas.Concat(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        canvas.ClipRect(area);
        canvas.SaveLayer(picture.Info.Rect, paint);
        canvas.Put(picture, picture.Info.Rect);
        placed.Shine.Paint(canvas, paint);
    }

    private static Part InPixels(Part part, float scale) =>
        part with { JointX = part.JointX * scale, JointY = part.JointY * scale, ReachX = part.ReachX * scale, ReachY = part.ReachY * scale };

    private static Clip InPixels(Clip clip, float scale) => clip with { Channels = Array.ConvertAll(clip.Channels, it => InPixels(it, scale)) };

    private static Channel InPixels(Channel channel, float scale) =>
        channel with { Values = Array.ConvertAll(channel.Values, value => MathF.Round(channel.Property <= Property.Y ? value * scale : value, 3)) };

    /// <summary>A shadow stays on the part that it falls on. So none falls on a loose part, or from one that is not always seen with it.</summary>
    private static bool ThrowsShadow(Figure figure, ClipFile clips, int above, int below) =>
        above > below && !figure.Parts[below].IsLoose
        && clips.Parts[above + 1].IsHidden == clips.Parts[below + 1].IsHidden
        && (figure.Parts[above].Skin ?? figure.Parts[below].Skin) == figure.Parts[below].Skin;

    /// <summary>Every part, and once more with its eyes shut if it blinks.</summary>
    private static Dictionary<(int Part, bool IsShut), Cutout> PaintParts(Figure figure, ClipFile clips, float scale)
    {
        var crew = new Crew(figure.Art.Size.Width * scale);
        var parts = Enumerable.Range(0, figure.Parts.Count);
        var asleep = figure.Parts.Exists(part => part.Blinks) ? figure.WithEyesShut() : figure;
        (int Part, bool IsShut)[] wanted =
            [.. parts.Select(part => (part, false)), .. parts.Where(part => figure.Parts[part].Blinks).Select(part => (part, true))];
        var painted = wanted.Zip(crew.Map(wanted, it => new PaintedPart(it.IsShut ? asleep : figure, it.Part, scale))).ToDictionary();
        var cutouts = crew.Map(wanted, below => painted[below].CutOut(
            from above in parts
            where ThrowsShadow(figure, clips, above, below.Part)
            select painted[(above, below.IsShut && figure.Parts[above].Blinks)]));
        foreach (var part in painted.Values)
            part.Dispose();
        return wanted.Zip(cutouts).ToDictionary();
    }

    /// <summary>First all dark lines and then all faces, so that no line runs between the parts of one thing.</summary>
    private List<Patch> CutOut(Figure figure, ClipFile clips, float scale)
    {
        var cutouts = PaintParts(figure, clips, scale);
        List<Patch> patches = [];
        int firstFace = 0;
        foreach (var (index, part) in figure.Parts.Index())
        {
            using var cutout = cutouts[(index, IsShut: false)];
            if (part.IsApart)
                firstFace = patches.Count;
            var patch = new Patch($"{name}/{part.Name}", index + 1, cutout.Corner.X, cutout.Corner.Y, Skin: part.Skin);
            patches.Insert(firstFace++, Keep(cutout.Edge, patch with { File = $"{patch.File}.edge.webp" }));
            var face = patch with { File = $"{patch.File}.face.webp", Shines = true, Eyes = part.Blinks ? Eyes.Open : Eyes.None };
            patches.Add(Keep(cutout.Face, face));
            if (!part.Blinks)
                continue;
            using var shut = cutouts[(index, IsShut: true)];
            patches.Add(Keep(shut.Face, face with { File = $"{patch.File}.shut.webp", X = shut.Corner.X, Y = shut.Corner.Y, Eyes = Eyes.Shut }));
        }
        return patches;
    }

    /// <summary>Only what is painted, within a clear pixel that keeps a turned edge smooth.</summary>
    private Patch Keep(SKBitmap picture, Patch patch)
    {
        var extent = SKRectI.Inflate(picture.Extent(faint: 2), 1, 1);
        pictures[patch.File] = Bitmaps.Paint(extent, 1, canvas => canvas.Put(picture, picture.Info.Rect));
        return patch with { X = patch.X + extent.Left, Y = patch.Y + extent.Top };
    }
}
