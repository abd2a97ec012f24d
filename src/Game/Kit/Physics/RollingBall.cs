using nkast.Aether.Physics2D.Dynamics;

namespace Slot.Kit;

/// <summary>A ball in a <see cref="BallSpace"/>. Only its <see cref="Face"/> turns, so that the light on it stays where it is.</summary>
public class RollingBall(float radius) : Node
{
    private Body? body;

    /// <summary>The share of its speed that it keeps in a bump. It counts from when the ball is let loose.</summary>
    public float Bounce { get; set; } = 0.3f;

    /// <summary>For what is printed on it. Whoever uses it adds it to the children.</summary>
    public Node Face { get; } = new();

    /// <summary>A loose ball is moved by its space. Any other is moved by hand, and touches nothing.</summary>
    public bool IsLoose
    {
        get => body != null;
        set
        {
            if (body != null)
                body.World.Remove(body);
            body = value ? CreateBody() : null;
        }
    }

    /// <summary>Units a second. Only a loose ball has any.</summary>
    public Vector2 Velocity
    {
        get => body == null ? default : new(body.LinearVelocity.X, body.LinearVelocity.Y);
        set => body?.LinearVelocity = new(value.X, value.Y);
    }

    private BallSpace Space => (BallSpace)Parent!;

    internal void Follow(bool glides)
    {
        if (body == null)
            return;
        var place = Space.ToPixels(body.Position);
        if (glides)
            Glide(place - Position);
        else
            Position = place;
        Face.Rotation = float.RadiansToDegrees(body.Rotation);
    }

    protected override void OnDisabled() => IsLoose = false;

    private Body CreateBody()
    {
        var made = Space.World.CreateBody(Space.ToUnits(Position), float.DegreesToRadians(Face.Rotation), BodyType.Dynamic);
        made.CreateCircle(radius / Space.PixelsPerUnit, density: 1).Restitution = Bounce;
        made.AngularDamping = 0.6f;
        made.Tag = this;
        return made;
    }
}
