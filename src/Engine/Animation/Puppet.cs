using Puppetry;

namespace Engine;

/// <summary>A figure in parts with its named clips, shared by every <see cref="Skeleton"/> that shows it.</summary>
public sealed class Puppet
{
    public const string DefaultSkin = Rig.DefaultSkin;

    private readonly Dictionary<string, Sprite> standing;
    private readonly (Patch Patch, SKImage Picture, Texels Texels)[] patchs;

    /// <summary>Reads a puppet as a bundle keeps it: a description, and the pictures that it names.</summary>
    public Puppet(string name, string json, Func<string, SKImage> picture)
    {
        Name = name;
        Rig = Rig.FromJson(json);
        standing = Rig.Skins.ToDictionary(skin => skin.Key, skin => new Sprite(picture(skin.Value)) { Overhang = new(Rig.Overhang) });
        patchs = [.. from patch in Rig.Patchs let image = picture(patch.File) select (patch, image, new Texels(image))];
    }

    public string Name { get; }

    public Vector2 Size => new(Rig.Width, Rig.Height);

    public IReadOnlyCollection<string> Clips => Rig.Clips.Keys;

    internal Rig Rig { get; }

    public bool HasClip(string clip) => Rig.Clips.ContainsKey(clip);

    public bool HasSkin(string skin) => skin == DefaultSkin || standing.ContainsKey(skin);

    /// <summary>How it looks at rest, as one picture.</summary>
    public Sprite? Standing(string skin = DefaultSkin) => standing.GetValueOrDefault(skin) ?? standing.GetValueOrDefault(DefaultSkin);

    internal void Draw(Painter painter, Vector2 size, string skin, Pose pose)
    {
        if (pose.IsAtRest && Standing(skin) is { } still)
        {
            painter.Draw(still, size);
            return;
        }
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Scale(size.X / Rig.Width, size.Y / Rig.Height);
        if (canvas.Context == null)
            DrawOnProcessor(canvas, painter.Brush(SKColors.White), skin, pose);
        else
            DrawOnCard(canvas, painter.Brush(SKColors.White), skin, pose);
        canvas.Restore();
    }

    internal void DrawOnCard(SKCanvas canvas, SKPaint paint, string skin, Pose pose)
    {
        foreach (var (patch, picture, _) in patchs)
            if (patch.IsIn(skin) && pose.Place(patch) is { Opacity: > 0 } placement)
                PatchBrush.Draw(canvas, paint, picture, placement);
    }

    private void DrawOnProcessor(SKCanvas canvas, SKPaint paint, string skin, Pose pose)
    {
        var easel = PuppetEasel.For(canvas);
        foreach (var (patch, _, texels) in patchs)
            if (patch.IsIn(skin) && pose.Place(patch) is { Opacity: > 0 } placement)
                easel.Add(texels, placement);
        easel.Show(canvas, paint);
    }
}
