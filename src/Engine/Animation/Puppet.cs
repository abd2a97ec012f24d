using Puppetry;

namespace Engine;

/// <summary>A figure in parts with its named clips, shared by every <see cref="Skeleton"/> that shows it.</summary>
public sealed class Puppet
{
    public const string DefaultSkin = Rig.DefaultSkin;

    private readonly Dictionary<string, Sprite> standing;
    private readonly (Patch Patch, Sprite Sprite)[] patches;

    /// <summary>Reads a puppet as a bundle keeps it: a description, and the pictures that it names.</summary>
    public Puppet(string name, string json, Func<string, SKImage> picture)
    {
        Name = name;
        Rig = Rig.FromJson(json);
        standing = Rig.Skins.ToDictionary(skin => skin.Key, skin => new Sprite(picture(skin.Value)) { Overhang = new(Rig.Overhang) });
        patches = Array.ConvertAll(Rig.Patches, patch => (patch, new Sprite(picture(patch.File))));
    }

    public string Name { get; }

    public Vector2 Size => new(Rig.Width, Rig.Height);

    public IReadOnlyCollection<string> Clips => Rig.Clips.Keys;

    internal Rig Rig { get; }

    public bool HasClip(string clip) => Rig.Clips.ContainsKey(clip);

    public bool HasSkin(string skin) => skin == DefaultSkin || standing.ContainsKey(skin);

    /// <summary>At rest it is one plain picture.</summary>
    internal void Draw(Painter painter, Vector2 size, string skin, Pose pose)
    {
        skin = HasSkin(skin) ? skin : DefaultSkin;
        if (pose.IsAtRest && standing.TryGetValue(skin, out var still))
        {
            painter.Draw(still, size);
            return;
        }
        var toPaper = Matrix3x2.CreateScale(size / Size);
        foreach (var (patch, sprite) in patches)
            if (patch.IsIn(skin) && pose.Place(patch) is { Opacity: > 0 } placed)
                Draw(painter.Faded(placed.Opacity), sprite, placed, toPaper);
    }

    private static void Draw(Painter painter, Sprite sprite, in Placement placed, in Matrix3x2 toPaper)
    {
        var place = placed.Matrix * toPaper;
        for (int i = 0; i < placed.Bend.Strips; i++)
        {
            var (area, shear) = placed.Bend.Strip(i);
            painter.Draw(sprite, area, shear * place, placed.Shine);
        }
    }
}
