using System.Runtime.CompilerServices;

namespace Art.Sound;

internal enum FilterKind { Low, High, Band }

/// <summary>A resonant two-pole filter that stays stable while its cutoff moves.</summary>
internal sealed class Filter(FilterKind kind, double resonance)
{
    private readonly float damping = (float)(1 / Math.Max(resonance, .5));
    private float first, second, a1, a2, a3;

    public void Tune(double cutoff)
    {
        double g = Math.Tan(Math.PI * Math.Clamp(cutoff, 20, 20000) / Stereo.Rate);
        a1 = (float)(1 / (1 + g * (g + damping)));
        a2 = (float)(g * a1);
        a3 = (float)(g * a2);
    }

    [MethodImpl(Hot.Loop)]
    public void Process(Span<float> block)
    {
        var (one, two) = (first, second);
        for (int i = 0; i < block.Length; i++)
        {
            float input = block[i];
            float difference = input - two;
            float band = a1 * one + a2 * difference;
            float low = two + a2 * one + a3 * difference;
            one = 2 * band - one;
            two = 2 * low - two;
            block[i] = kind switch
            {
                FilterKind.Low => low,
                FilterKind.Band => damping * band,
                _ => input - damping * band - low,
            };
        }
        (first, second) = (one, two);
    }
}
