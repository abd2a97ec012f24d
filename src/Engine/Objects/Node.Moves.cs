namespace Engine;

/// <summary>Animations of a node. Each starts from the node's current value. Its <see cref="Duration"/> can also delay and repeat it.</summary>
public partial class Node
{
    private List<Flow>? movements;

    public Flow MoveTo(Vector2 place, Duration time, Curve? ease = null) => Move(Position, place, at => Position = at, time, ease);

    public Flow MoveXTo(float x, Duration time, Curve? ease = null) => Move(X, x, at => X = at, time, ease);

    public Flow MoveYTo(float y, Duration time, Curve? ease = null) => Move(Y, y, at => Y = at, time, ease);

    /// <summary>Moves the node to a position on the stage. Halfway, it is <paramref name="arc"/> canvas pixels above the straight line.</summary>
    public Flow FlyTo(Vector2 worldPosition, Duration time, Curve? ease = null, float arc = 0)
    {
        var start = WorldPosition;
        return Track(time.Animate(t => WorldPosition = Vector2.Lerp(start, worldPosition, t) + new Vector2(0, 4 * arc * t * (1 - t)), ease));
    }

    /// <summary>Moves the node through these positions in straight lines. The ease applies to the path as a whole.</summary>
    public Flow MoveAlong(IEnumerable<Vector2> places, Duration time, Curve? ease = null)
    {
        var route = new Route([Position, .. places]);
        return Track(time.Animate(t => Position = route.At(t), ease));
    }

    public Flow ScaleTo(float scale, Duration time, Curve? ease = null) => ScaleTo(new Vector2(scale), time, ease);

    public Flow ScaleTo(Vector2 scale, Duration time, Curve? ease = null) =>
        Move(new(ScaleX, ScaleY), scale, at => (ScaleX, ScaleY) = (at.X, at.Y), time, ease);

    /// <summary>Rotates the node to an angle in degrees. Full turns count: from 0 to -720, the node turns twice, clockwise.</summary>
    public Flow RotateTo(float degrees, Duration time, Curve? ease = null) => Move(Rotation, degrees, at => Rotation = at, time, ease);

    public Flow ResizeTo(Vector2 size, Duration time, Curve? ease = null) => Move(Size, size, at => Size = at, time, ease);

    public Flow FadeTo(float opacity, Duration time, Curve? ease = null) => Move(Opacity, opacity, at => Opacity = at, time, ease);

    /// <summary>Ends the movements that the node's own methods have started, also fades and shakes.</summary>
    /// <param name="land">Whether they first jump to their end.</param>
    public void StopMoving(bool land = false)
    {
        foreach (var movement in movements?.ToArray() ?? [])
        {
            if (land)
                movement.Skip();
            else
                movement.Cancel();
        }
    }

    /// <summary>Adds a flow to the animations that <see cref="StopMoving"/> ends, and returns the flow.</summary>
    internal Flow Track(Flow movement)
    {
        if (movement.IsOver)
            return movement;
        movement.MovedNode = this;
        (movements ??= []).Add(movement);
        return movement;
    }

    internal void ForgetMovement(Flow movement) => movements?.Remove(movement);

    private Flow Move(float from, float to, Action<float> set, Duration time, Curve? ease) => Track(time.Animate(from, to, set, ease));

    private Flow Move(Vector2 from, Vector2 to, Action<Vector2> set, Duration time, Curve? ease) =>
        Track(time.Animate(t => set(Vector2.Lerp(from, to, t)), ease));
}
