using SkiaSharp;
using static Slot.Machines.Neonvista.NeonvistaArt;

namespace Slot.Machines.Neonvista;

internal static class Neon
{
    private const float StepSeconds = 0.05f;

    private static readonly float[] Stutter = [1, 0, 1, 0.3f, 1];

    public static float StartSeconds => StepSeconds * Stutter.Length;

    /// <summary>Switches a neon tube on: it flickers for a quarter of a second, and then stays lit.</summary>
    public static Flow BuzzOn(this Node tube) => tube.RealSeconds(StartSeconds).Animate(t => tube.Opacity = LightAt(t), Ease.Linear);

    /// <summary>Returns the light of a tube that starts, from 0 (dark) to 1. The time goes from 0 (the start) to 1 (steady light).</summary>
    public static float LightAt(float time) => Stutter[Math.Min((int)(time * Stutter.Length), Stutter.Length - 1)];
}

/// <summary>A tube of a sign. Without current, its glass is dark violet.</summary>
internal sealed class NeonTube : Image
{
    private static readonly SKColor Dead = new(0xFF4C3478);

    /// <summary>How bright the tube is, from 0 (without current) to 1.</summary>
    public float Light
    {
        get;
        set
        {
            field = value;
            Tint = Colours.Mix(Dead, SKColors.White, value);
        }
    }

    public Flow GoOn() => GameSeconds(Neon.StartSeconds).Animate(t => Light = Neon.LightAt(t), Ease.Linear);

    public Flow GoOut(float after) => GameSeconds(Neon.StartSeconds).After(after).Animate(t => Light = 1 - Neon.LightAt(t), Ease.Linear);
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
