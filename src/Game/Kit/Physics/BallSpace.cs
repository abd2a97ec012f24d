using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using BodyVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Slot.Kit;

/// <summary>The 2D physics of its <see cref="RollingBall"/> children. Positions are in canvas pixels, speeds and gravity in physics units.</summary>
public class BallSpace(float pixelsPerUnit, float gravity = 9.81f) : Node
{
    /// <summary>The number of physics steps in each fixed step. With only one, fast balls would visibly sink into each other.</summary>
    private const int PartsOfStep = 2;

    private readonly List<(Body Wall, Action<RollingBall, Vector2> Touched)> feelers = [];

    public float PixelsPerUnit => pixelsPerUnit;

    internal World World { get; } = new(new BodyVector(0, -gravity));

    /// <summary>Adds a wall along a line through these points.</summary>
    /// <param name="touched">Called in every fixed step for each ball that touches the wall, with the point of contact in canvas pixels.</param>
    public void AddWall(IReadOnlyList<Vector2> points, Action<RollingBall, Vector2>? touched = null)
    {
        var wall = World.CreateBody();
        foreach (var (from, to) in points.Zip(points.Skip(1)))
            wall.CreateFixture(new EdgeShape(ToUnits(from), ToUnits(to)));
        if (touched != null)
            feelers.Add((wall, touched));
    }

    /// <summary>Simulates this many seconds immediately, without reporting touches, so that the balls already lie still when first seen.</summary>
    public void Settle(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += Stage.FixedStep)
            World.Step(Stage.FixedStep);
        foreach (var child in Children)
            (child as RollingBall)?.Follow(glides: false);
    }

    internal BodyVector ToUnits(Vector2 place) => new(place.X / pixelsPerUnit, place.Y / pixelsPerUnit);

    internal Vector2 ToPixels(BodyVector place) => new Vector2(place.X, place.Y) * pixelsPerUnit;

    protected override void OnFixedStep()
    {
        for (int part = 0; part < PartsOfStep; part++)
            World.Step(Stage.FixedStep / PartsOfStep);
        foreach (var (wall, touched) in feelers)
            ReportTouches(wall, touched);
        foreach (var child in Children)
            (child as RollingBall)?.Follow(glides: true);
    }

    private void ReportTouches(Body wall, Action<RollingBall, Vector2> touched)
    {
        for (var edge = wall.ContactList; edge != null; edge = edge.Next)
        {
            if (!edge.Contact.IsTouching)
                continue;
            edge.Contact.GetWorldManifold(out _, out var points);
            touched((RollingBall)edge.Other.Tag, ToPixels(points[0]));
        }
    }
}
