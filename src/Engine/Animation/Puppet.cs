using System.Text.Json;
using Puppetry;

namespace Engine;

/// <summary>A figure in parts with its named clips, shared by every <see cref="Skeleton"/> that shows it.</summary>
public sealed class Puppet : IPacked
{
    public const string DefaultSkin = Rig.DefaultSkin;

    private readonly Lazy<Body> body;

    /// <summary>A puppet as a bundle keeps it: a description, and the pictures that it names. They are read when it is first needed.</summary>
    public Puppet(string name, string json, Func<string, Sprite> picture)
    {
        Name = name;
        body = new(() => Assemble(json, picture));
    }

    /// <summary>Stands in for a puppet that is not there, and is meant to be noticed.</summary>
    public static Puppet Missing { get; } = new("missing", """{"width":96,"height":96,"skins":{"default":""}}""", _ => Sprite.Missing);

    public string Name { get; }

    public Vector2 Size => new(Rig.Width, Rig.Height);

    public IReadOnlyCollection<string> Clips => Rig.Clips.Keys;

    internal Rig Rig => body.Value.Rig;

    public bool HasClip(string clip) => Rig.Clips.ContainsKey(clip);

    public bool HasSkin(string skin) => skin == DefaultSkin || body.Value.Standing.ContainsKey(skin);

    void IPacked.Unpack()
    {
        foreach (IPacked picture in body.Value.Standing.Values.Concat(body.Value.Patches.Select(it => it.Sprite)))
            picture.Unpack();
    }

    /// <summary>Draws its parts in this pose; at rest it is one plain picture.</summary>
    internal void Draw(Painter painter, Vector2 size, string skin, Pose pose)
    {
        skin = HasSkin(skin) ? skin : DefaultSkin;
        if (pose.IsAtRest && body.Value.Standing.TryGetValue(skin, out var still))
        {
            painter.Draw(still, size);
            return;
        }
        var toPaper = Matrix3x2.CreateScale(size / Size);
        foreach (var (patch, sprite) in body.Value.Patches)
            if (patch.IsIn(skin) && pose.Place(patch) is { Opacity: > 0 } placed)
                Draw(painter.Faded(placed.Opacity), sprite, placed, toPaper);
    }

    /// <summary>Damage is found by the bundle's checksums. What was packed wrongly to begin with must not end a frame.</summary>
    private Body Assemble(string json, Func<string, Sprite> picture)
    {
        try
        {
            return new(Rig.FromJson(json), picture);
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            Log.ToConsole(LogLevel.Error, $"The puppet {Name} cannot be shown: {error.Message}"); // no stage is at hand beside the game's thread
            return Missing.body.Value;
        }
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

    private sealed class Body(Rig rig, Func<string, Sprite> picture)
    {
        public Rig Rig { get; } = rig;

        public Dictionary<string, Sprite> Standing { get; } =
            rig.Skins.ToDictionary(skin => skin.Key, skin => picture(skin.Value).WithOverhang(new(rig.Overhang)));

        public (Patch Patch, Sprite Sprite)[] Patches { get; } = [.. rig.Patches.Select(patch => (patch, picture(patch.File)))];
    }
}
