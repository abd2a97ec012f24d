namespace Engine;

/// <summary>A flat side of a mesh. Its place leads from a square of side 1 around the origin, which looks along z, into the mesh.</summary>
public readonly record struct MeshFace(Sprite Sprite, Matrix4x4 Place);

/// <summary>A body without hollows, made of pictures, and where it is in the space of a <see cref="MeshView"/>.</summary>
public sealed class Mesh(params MeshFace[] faces)
{
    private const float Quarter = MathF.PI / 2;

    private static readonly Matrix4x4[] CubeSides =
    [
        Matrix4x4.CreateRotationY(Quarter), Matrix4x4.CreateRotationY(-Quarter), Matrix4x4.CreateRotationX(-Quarter),
        Matrix4x4.CreateRotationX(Quarter), Matrix4x4.Identity, Matrix4x4.CreateRotationY(2 * Quarter),
    ];

    public MeshFace[] Faces { get; set; } = faces;

    public Vector3 Position { get; set; }

    public Quaternion Orientation { get; set; } = Quaternion.Identity;

    public float Scale { get; set; } = 1;

    internal Matrix4x4 ToSpace => Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Orientation) * Matrix4x4.CreateTranslation(Position);

    /// <summary>The faces of a cube of side 1, from six pictures in the order +x, -x, +y (up), -y, +z, -z.</summary>
    public static MeshFace[] Cube(IReadOnlyList<Sprite> sides) =>
        [.. CubeSides.Select((turn, side) => new MeshFace(sides[side], Matrix4x4.CreateTranslation(0, 0, 0.5f) * turn))];
}
