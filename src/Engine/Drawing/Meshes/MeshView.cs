namespace Engine;

/// <summary>Shows meshes in perspective, under one light, with their shadows on the floor at y = 0. Moving them is up to others.</summary>
public class MeshView : Graphic
{
    private const float DarkestSide = 0.45f, Near = 0.1f, Far = 1000;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private static readonly Sprite Shadow = Sprite.Paint(64, 64, canvas =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
        using var dark = new SKPaint { Color = new(0, 0, 0, 130), MaskFilter = blur };
        canvas.DrawCircle(32, 32, 20, dark);
    });

    private readonly List<Mesh> farthestFirst = [];
    private readonly Comparison<Mesh> byDistance;

    public MeshView() => byDistance = (a, b) => Vector3.DistanceSquared(b.Position, Eye).CompareTo(Vector3.DistanceSquared(a.Position, Eye));

    public List<Mesh> Meshes { get; } = [];

    public Vector3 Eye { get; set; } = new(0, 9, 8.5f);

    public Vector3 LookAt { get; set; }

    /// <summary>Degrees from the node's upper edge to its lower one.</summary>
    public float FieldOfView { get; set; } = 40;

    /// <summary>The direction in which the light stands.</summary>
    public Vector3 Light { get; set; } = new(-0.45f, 1, 0.5f);

    private Matrix4x4 ToPaper =>
        Matrix4x4.CreateLookAt(Eye, LookAt, Vector3.UnitY)
        * Matrix4x4.CreatePerspectiveFieldOfView(float.DegreesToRadians(FieldOfView), Size.X / Size.Y, Near, Far)
        * Matrix4x4.CreateViewport(0, 0, Size.X, Size.Y, 0, 1);

    protected internal override void OnDraw(Painter painter)
    {
        var toPaper = ToPaper;
        farthestFirst.Clear();
        farthestFirst.AddRange(Meshes);
        farthestFirst.Sort(byDistance);
        foreach (var mesh in farthestFirst)
            Draw(painter, new(Shadow, ShadowOf(mesh) * toPaper), brightness: 1);
        foreach (var mesh in farthestFirst)
            foreach (var face in mesh.Faces)
                DrawIfSeen(painter, face with { Place = face.Place * mesh.ToSpace }, toPaper);
    }

    private static void Draw(Painter painter, MeshFace face, float brightness)
    {
        var canvas = painter.Canvas;
        var square = new SKRect(-0.5f, -0.5f, 0.5f, 0.5f);
        canvas.Save();
        canvas.Concat((SKMatrix44)(Matrix4x4.CreateScale(1, -1, 1) * face.Place));
        canvas.DrawImage(face.Sprite.Image, square, Smooth, painter.Brush(SKColors.White));
        if (brightness < 1)
            canvas.DrawRect(square, painter.Brush(Colours.Fade(SKColors.Black, 1 - brightness)));
        canvas.Restore();
    }

    private void DrawIfSeen(Painter painter, MeshFace face, in Matrix4x4 toPaper)
    {
        var outwards = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, face.Place));
        if (Vector3.Dot(outwards, Eye - face.Place.Translation) <= 0)
            return;
        float light = MathF.Max(0, Vector3.Dot(outwards, Vector3.Normalize(Light)));
        Draw(painter, face with { Place = face.Place * toPaper }, float.Lerp(DarkestSide, 1, MathF.Sqrt(light)));
    }

    private Matrix4x4 ShadowOf(Mesh mesh)
    {
        const float Width = 2.3f;
        var onFloor = mesh.Position - Light * (mesh.Position.Y / Light.Y);
        return Matrix4x4.CreateScale(mesh.Scale * Width) * Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(onFloor);
    }
}
