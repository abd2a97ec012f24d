using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

internal static class Neon
{
    private const float StepSeconds = 0.05f;

    private static readonly float[] Stutter = [1, 0, 1, 0.3f, 1];

    /// <summary>Switches a neon tube on: it flickers for a quarter of a second, and then stays lit.</summary>
    public static Flow BuzzOn(this Node tube) => tube.RealSeconds(StepSeconds * Stutter.Length)
        .Animate(t => tube.Opacity = Stutter[Math.Min((int)(t * Stutter.Length), Stutter.Length - 1)], Ease.Linear);
}

/// <summary>Makes a node flicker like a neon tube whenever it becomes active.</summary>
internal sealed class Buzzing : Behaviour
{
    protected override void OnEnabled() => Run(Node.BuzzOn());
}

/// <summary>Makes a sign flicker every 6 to 11 seconds, as if it had a loose contact.</summary>
internal sealed class Flickering : Behaviour
{
    private const float MinRest = 6, MaxRest = 11;

    private double nextStutter = MinRest;

    protected override void OnUpdate()
    {
        if (Stage.RealTime.Now < nextStutter)
            return;
        nextStutter = Stage.RealTime.Now + float.Lerp(MinRest, MaxRest, Stage.Random.NextSingle());
        Run(Node.BuzzOn());
    }
}

/// <summary>A flash that spreads and fades each time it becomes active.</summary>
internal sealed class NeonBurst : Image
{
    private readonly float seconds, reach;

    /// <param name="reach">The scale at which the flash has faded out.</param>
    public NeonBurst(float seconds, float reach = 1.5f) : base(Meter.Burst)
    {
        this.seconds = seconds;
        this.reach = reach;
        IsAdditive = true;
    }

    protected override void OnEnabled() => Run(RealSeconds(seconds).Animate(t =>
    {
        Scale = reach * float.Lerp(0.3f, 1, Ease.OutCubic(t));
        Opacity = 1 - Ease.InQuad(t);
    }, Ease.Linear));
}
