namespace Libs.NExtensions.NTools.NHelpers;

public class TimeCountup(float countUpTime)
{
    public float elapsedTime { get; private set; }

    /// <summary>True once the time is over.</summary>
    public bool Update(float deltaTime) => (elapsedTime = MathF.Min(elapsedTime + deltaTime, countUpTime)) >= countUpTime;

    public string GetFormattedTime(string format = NStringExtensions.MinutesAndSeconds) => elapsedTime.GetFormattedTime(format);
}

public class TimeCountdown(float countdownTime)
{
    private float overshoot;

    public float elapsedTime { get; private set; }

    /// <summary>Below zero by as much as the last step went too far.</summary>
    public float remainingTime => countdownTime - elapsedTime - overshoot;

    /// <summary>True once the time is over.</summary>
    public bool Update(float deltaTime)
    {
        float passed = elapsedTime + deltaTime;
        elapsedTime = MathF.Min(passed, countdownTime);
        overshoot = passed - elapsedTime;
        return remainingTime <= 0;
    }

    public string GetFormattedTime(string format = NStringExtensions.MinutesAndSeconds) => MathF.Max(remainingTime, 0).GetFormattedTime(format);
}

/// <summary>Asked once in each frame, it says yes so many times a second.</summary>
public class NFPSActionInterval(float detectionIntervalPerSecond, float targetFrameRate = 60)
{
    private int frameCount;

    public bool Update()
    {
        if (++frameCount < targetFrameRate / detectionIntervalPerSecond)
            return false;
        frameCount = 0;
        return true;
    }
}
