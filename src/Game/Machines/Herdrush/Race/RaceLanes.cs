namespace Slot.Machines.Herdrush;

/// <summary>Seen from the side, a runner hides the legs of one in the next lane. So those that run neck and neck get lanes far apart.</summary>
internal static class RaceLanes
{
    private const int Shuffles = 200;
    private const float BodyLength = 300, SecondsBetweenLooks = 0.5f;

    /// <summary>How much of a runner is hidden by one that is abreast of it, and so many lanes nearer.</summary>
    private static readonly float[] ShareHidden = [0, 1, 0.3f, 0, 0, 0];

    /// <summary>The lane of each runner: of many shuffles, the one that hides least.</summary>
    public static int[] Draw(BuffaloControl[] runners, Random random)
    {
        int[] indices = [.. Enumerable.Range(0, runners.Length)];
        float[][] abreast = [.. runners.Select(one => runners.Select(other => SecondsAbreast(one, other)).ToArray())];
        return Enumerable.Range(0, Shuffles).Select(_ => indices.Shuffled(random)).MinBy(SecondsHidden)!;

        float SecondsHidden(int[] lanes)
        {
            float seconds = 0;
            foreach (int far in indices)
                foreach (int near in indices)
                    if (lanes[near] > lanes[far])
                        seconds += abreast[far][near] * ShareHidden[lanes[near] - lanes[far]];
            return seconds;
        }
    }

    /// <summary>A moment counts by how much of their bodies overlaps.</summary>
    private static float SecondsAbreast(BuffaloControl one, BuffaloControl other)
    {
        float seconds = 0;
        for (float time = 0; time < one.StopTime; time += SecondsBetweenLooks)
            seconds += SecondsBetweenLooks * MathF.Max(0, 1 - MathF.Abs(one.DistanceAt(time) - other.DistanceAt(time)) / BodyLength);
        return seconds;
    }
}
