using System.Text.Json;
using Puppetry;

namespace Engine;

/// <summary>A skeletal animation: a figure made of parts, with named clips. Several <see cref="Skeleton"/> nodes can share it.</summary>
public sealed class Puppet : IPacked
{
    public const string DefaultSkin = Rig.DefaultSkin;

    private readonly Lazy<Body> body;

    /// <summary>Creates a puppet from the JSON and the pictures of a bundle. Both are read only when the puppet is first needed.</summary>
    public Puppet(string name, string json, Func<string, Sprite> picture)
    {
        Name = name;
        body = new(() => Assemble(json, picture));
    }

    /// <summary>The placeholder for a missing or broken puppet, which looks like <see cref="Sprite.Missing"/>.</summary>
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

    /// <summary>Draws the puppet in this pose: part by part, or at rest as a single picture.</summary>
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

    /// <summary>Reads the parts, clips and pictures. If they are invalid, it logs an error and returns those of <see cref="Missing"/>.</summary>
    private Body Assemble(string json, Func<string, Sprite> picture)
    {
        try
        {
            return new(Rig.FromJson(json), picture);
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            Log.ToConsole(LogLevel.Error, $"Cannot load the puppet {Name}: {error.Message}"); // other threads have no stage for Log to write to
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
