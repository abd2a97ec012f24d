namespace Slot.Kit;

/// <summary>Where dice are thrown, and how. The floor is y = 0, and a die's side is 1.</summary>
/// <param name="Rim">The corners of its wall as x and z, round the origin and without a dent.</param>
public sealed record DiceTray(IReadOnlyList<Vector2> Rim)
{
    /// <summary>Where the first die leaves the hand. The others lie in a row above it.</summary>
    public Vector3 Hand { get; init; } = new(0, 3, 0);

    /// <summary>The speed that the hand gives. Each throw strays from it a little.</summary>
    public Vector3 Push { get; init; }

    /// <summary>The fastest spin about each axis, in radians a second.</summary>
    public float Spin { get; init; } = 18;

    /// <summary>Whether a die may come to rest at this place. A throw that ends elsewhere is not shown.</summary>
    public Predicate<Vector3> IsInView { get; init; } = static _ => true;

    public static DiceTray Oval(float across, float deep)
    {
        const int Corners = 20;
        var angles = Enumerable.Range(0, Corners).Select(corner => corner * MathF.Tau / Corners);
        return new([.. angles.Select(angle => new Vector2(across * MathF.Cos(angle), deep * MathF.Sin(angle)))]);
    }
}
