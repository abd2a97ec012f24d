namespace Slot.Machines.Herdrush;

/// <summary>How one runner covers the course, which is cut into stages of equal length. Distances are canvas pixels, times seconds.</summary>
/// <param name="RunTimes">The time that it spends in each stage.</param>
public sealed record BuffaloControl(float[] RunTimes)
{
    /// <summary>The winner comes to a halt so far behind the line, and each place a step before that, so that they stand in their order.</summary>
    private const float LongestRunOut = 700, RunOutPerPlace = 100;

    public int Rank { get; init; } = 1;

    public float TotalTime => ReachStageTime(RunTimes.Length);

    public float StopTime => TotalTime + BrakingTime;

    private float RunOut => LongestRunOut - RunOutPerPlace * (Rank - 1);

    /// <summary>The runner brakes evenly from the speed of its last stage.</summary>
    private float BrakingTime => 2 * RunOut / RacePlanner.StageLength * RunTimes[^1];

    public float ReachStageTime(int stage)
    {
        float time = 0;
        foreach (float runTime in RunTimes.AsSpan(0, stage))
            time += runTime;
        return time;
    }

    public float DistanceAt(float time)
    {
        for (int stage = 0; stage < RunTimes.Length; time -= RunTimes[stage++])
            if (time < RunTimes[stage])
                return (stage + time / RunTimes[stage]) * RacePlanner.StageLength;
        return RacePlanner.RaceDistance + RunOut * Ease.OutQuad(MathF.Min(1, time / BrakingTime));
    }

    /// <summary>The same runner, who reaches that stage so much later, and makes up for it from there, so that its place stays the same.</summary>
    public BuffaloControl DelayedAt(int stage, float seconds) => this with
    {
        RunTimes = [.. RunTimes.Select((runTime, index) => runTime + (index < stage ? seconds / stage : -seconds / (RunTimes.Length - stage)))],
    };
}

/// <summary>A jackpot's horseshoe on the track.</summary>
/// <param name="Stage">It lies at the beginning of this one.</param>
/// <param name="Runner">The index of the runner that gets there first.</param>
public sealed record RaceItem(string Tier, int Stage, int Runner)
{
    public float Distance => Stage * RacePlanner.StageLength;
}

/// <summary>A whole race. Both lists go by the runners' indices.</summary>
/// <param name="Lanes">0 is the farthest.</param>
public sealed record RacePlan(BuffaloControl[] Runners, int[] Lanes, RaceItem? Item);
