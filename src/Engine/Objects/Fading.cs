namespace Engine;

/// <summary>Fades its node like <see cref="Node.FadeTo"/>, but allocates no memory, to avoid garbage collection while the reels turn.</summary>
public sealed class Fading(Clock clock) : Behaviour
{
    private Curve ease = Ease.Usual;
    private float from, to, seconds;
    private double start;
    private bool isOver = true;

    public void To(float opacity, float time, Curve? curve = null)
    {
        (from, to, seconds, start, ease) = (Node.Opacity, opacity, time, clock.Now, curve ?? Ease.Usual);
        isOver = false;
    }

    public void Stop() => isOver = true;

    protected internal override void OnUpdate()
    {
        if (isOver)
            return;
        float progress = (float)((clock.Now - start) / seconds);
        isOver = progress >= 1;
        Node.Opacity = isOver ? to : float.Lerp(from, to, ease(progress));
    }
}
