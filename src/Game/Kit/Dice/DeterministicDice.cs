namespace Slot.Kit;

/// <summary>A die of six faces. Its model can be turned within its body, so that any throw ends on any face.</summary>
public class DeterministicDice
{
    /// <summary>The face on each side of a <see cref="Mesh.Cube"/>. Opposite ones add up to seven.</summary>
    private static readonly int[] FaceOnSide = [3, 4, 1, 6, 2, 5];

    /// <summary>The direction in which each face looks, from 1 to 6.</summary>
    private static readonly Vector3[] Markers = [Vector3.UnitY, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY];

    private Quaternion correction = Quaternion.Identity;

    /// <param name="faces">The pictures of 1 to 6.</param>
    public DeterministicDice(IReadOnlyList<Sprite> faces, RoundEdges? edges = null) =>
        Model = new(Mesh.Cube([.. FaceOnSide.Select(face => faces[face - 1])], inset: (edges?.Radius ?? 0) / 2)) { Edges = edges };

    public Mesh Model { get; }

    /// <summary>The face that is seen on top.</summary>
    public int diceRoll => TopFace(Model.Orientation);

    protected static int SideOf(int face) => Array.IndexOf(FaceOnSide, face);

    /// <summary>Turns the model so that the wanted face is on top when the body comes to lie like this.</summary>
    public void Aim(int wantedFace, Quaternion restingBody)
    {
        var from = Markers[wantedFace - 1];
        var to = Markers[TopFace(restingBody) - 1];

        // Any axis would swap opposite faces, but only one of the cube's own leaves the model within the body.
        var axis = from == to || from == -to ? new(from.Y, from.Z, from.X) : Vector3.Cross(from, to);
        correction = Quaternion.CreateFromAxisAngle(axis, MathF.Acos(Vector3.Dot(from, to)));
    }

    public virtual void Place(Vector3 position, Quaternion body)
    {
        Model.Position = position;
        Model.Orientation = body * correction;
    }

    /// <summary>Comes in each frame in which it lies still after a throw.</summary>
    public virtual void Sleep(float seconds) { }

    private static int TopFace(Quaternion turn) => 1 + Markers.Index().MaxBy(marker => Vector3.Transform(marker.Item, turn).Y).Index;
}

/// <summary>A die whose top face pulses with light while it rests.</summary>
public sealed class DeterministicDiceSkull(IReadOnlyList<Sprite> faces, RoundEdges? edges = null) : DeterministicDice(faces, edges)
{
    private const float MaxIntensity = 0.55f, PulsateSpeed = 6;

    private int? litSide;

    public override void Place(Vector3 position, Quaternion body)
    {
        base.Place(position, body);
        Light(0);
        litSide = null;
    }

    public override void Sleep(float seconds)
    {
        litSide ??= SideOf(diceRoll);
        Light(MaxIntensity * (1 - MathF.Cos(seconds * PulsateSpeed)) / 2);
    }

    private void Light(float glow)
    {
        if (litSide is { } side)
            Model.Faces[side] = Model.Faces[side] with { Glow = glow };
    }
}
