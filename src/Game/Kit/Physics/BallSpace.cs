using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Dynamics;
using BodyVector = nkast.Aether.Physics2D.Common.Vector2;

namespace Slot.Kit;

/// <summary>
/// A flat world in which its <see cref="RollingBall"/> children fall and bounce, in game time. Places are pixels, as for any node; speeds
/// and gravity count in units.
/// </summary>
public class BallSpace(float pixelsPerUnit, float gravity = 9.81f) : Node
{
    /// <summary>With whole fixed steps, fast balls would sink visibly into each other.</summary>
    private const int PartsOfStep = 2;

    private readonly List<(Body Wall, Action<RollingBall, Vector2> Touched)> feelers = [];

    public float PixelsPerUnit => pixelsPerUnit;

    internal World World { get; } = new(new BodyVector(0, -gravity));

    /// <summary>A line that no ball passes.</summary>
    /// <param name="touched">Hears of each ball that lies on it or hits it, and where, once in every step.</param>
    public void AddWall(IReadOnlyList<Vector2> points, Action<RollingBall, Vector2>? touched = null)
    {
        var wall = World.CreateBody();
        foreach (var (from, to) in points.Zip(points.Skip(1)))
            wall.CreateFixture(new EdgeShape(ToUnits(from), ToUnits(to)));
        if (touched != null)
            feelers.Add((wall, touched));
    }

    /// <summary>Lets time pass at once, and unfelt: for balls that should be found lying in a heap.</summary>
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
            TellTouches(wall, touched);
        foreach (var child in Children)
            (child as RollingBall)?.Follow(glides: true);
    }

    private void TellTouches(Body wall, Action<RollingBall, Vector2> touched)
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
