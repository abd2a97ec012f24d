using System.Runtime.CompilerServices;

namespace Art.Sound;

/// <summary>A plucked string (Karplus-Strong). The length of its delay line fixes the pitch, which bends and vibrato cannot change.</summary>
internal sealed class PluckWave : Oscillator
{
    private readonly float[] line;
    private readonly float damping, feedback, allpass;
    private float lastLine, lastIn, lastOut;
    private int index;

    public PluckWave(double frequency, double decay, double bright)
    {
        damping = (float)(.5 * (1 - bright));
        double period = AudioBuffer.SampleRate / frequency - damping;
        int whole = (int)(period - .2);
        double rest = period - whole;
        allpass = (float)((1 - rest) / (1 + rest));
        feedback = (float)Math.Pow(10, -3 / (frequency * decay));
        line = new float[whole];
        Pull((float)bright);
    }

    /// <summary>Fills the delay line with the shape of the string just before its release: a slanted peak, squarer for a brighter note.</summary>
    private void Pull(float bright)
    {
        const float Finger = .2f;
        for (int i = 0; i < line.Length; i++)
        {
            float x = (i + .5f) / line.Length;
            float peak = 2 * (x < Finger ? x / Finger : (1 - x) / (1 - Finger)) - 1;
            float edge = x < Finger ? 1 : -Finger / (1 - Finger);
            line[i] = peak + bright * (edge - peak);
        }
    }

    [MethodImpl(HotPath.Loop)]
    public override void Fill(Span<float> block, float step, double time)
    {
        // Local variables can stay in registers, but fields would be read and written in memory for every sample.
        float before = lastLine, input = lastIn, output = lastOut;
        int at = index;
        for (int i = 0; i < block.Length; i++)
        {
            float now = line[at];
            float damped = feedback * (now + damping * (before - now));
            output = allpass * damped + input - allpass * output;
            before = now;
            input = damped;
            line[at] = output;
            if (++at == line.Length)
                at = 0;
            block[i] = now;
        }
        lastLine = before;
        lastIn = input;
        lastOut = output;
        index = at;
    }
}
