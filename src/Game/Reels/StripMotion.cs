namespace Slot.Reels;

/// <summary>Computes the motion of a reel's strip in fixed steps. Places are in symbols, counted downwards from where the cells rest.</summary>
public sealed class StripMotion(ReelProfile profile)
{
    private const float PullBackSeconds = 0.11f, PullBackDistance = 0.14f;

    /// <summary>How quickly the strip makes up for having pulled back at its start. At this value, it briefly runs at 1.4 times its speed.</summary>
    private const float Chase = 9;

    /// <summary>How far the strip is seen to swing past its stop, as a multiple of the profile's overshoot.</summary>
    private const float Swing = 1.75f;

    /// <summary>The longest time constant of the swing, in seconds. A slow reel swings less far instead of longer.</summary>
    private const float LongestSettle = 0.04f;

    /// <summary>The shortest time constant of the swing, in seconds: that of a reel without overshoot.</summary>
    private const float ShortestSettle = 0.0001f;

    /// <summary>The number of time constants after which the strip is drawn at rest.</summary>
    private const float StillAfterSettles = 10;

    private float speed, runTime, offset, lastDistance, lastLag, hitSpeed, settle;
    private float? sinceHit;
    private bool isReturning;

    /// <summary>The full speed of the strip, in symbols a second.</summary>
    public float Speed
    {
        get => speed;
        set
        {
            speed = value;
            lastLag = LagAt(runTime);
        }
    }

    /// <summary>The place of the latest stop: 0, unless the strip stopped between two symbols.</summary>
    public float Rest { get; private set; }

    /// <summary>The current speed in symbols a second. 0 once the strip has hit its stop.</summary>
    public float RunSpeed => sinceHit == null ? lastDistance / Stage.FixedStep : 0;

    /// <summary>The place at which the strip is drawn in this frame, interpolated between two fixed steps.</summary>
    public float Shown
    {
        get
        {
            float part = Stage.Current.StepPart;
            if (sinceHit is not { } passed)
                return offset - lastDistance * (1 - part);
            float time = passed + part * Stage.FixedStep;
            return time > StillAfterSettles * settle ? Rest : Rest + hitSpeed * time * MathF.Exp(-MathF.Max(time, 0) / settle);
        }
    }

    /// <summary>Whether the strip moves down and has reached this place. At 0, its lowest cell is just below the window.</summary>
    public bool HasPassed(float place) => offset >= place && lastDistance > 0;

    /// <summary>Starts the strip after a delay in seconds. If the strip still runs, only its speed changes.</summary>
    public void Start(float symbolsPerSecond, float delay)
    {
        if (RunSpeed == 0)
        {
            PlaceAt(Shown);
            runTime = -delay;
        }
        Speed = symbolsPerSecond;
    }

    /// <summary>Stops the strip at this place immediately.</summary>
    public void RestAt(float place) => PlaceAt(Rest = place);

    /// <summary>Moves the strip down by one fixed step.</summary>
    /// <param name="speedFactor">How many times as fast as usual. Limited, so that the cells above the window still fill it.</param>
    public void Scroll(float speedFactor = 1)
    {
        runTime += Stage.FixedStep;
        float lag = LagAt(runTime), usualDistance = speed * Stage.FixedStep;
        float distance = MathF.Max(usualDistance, MathF.Min(speedFactor * usualDistance, profile.HiddenCells - 1));
        lastDistance = runTime <= 0 ? 0 : distance - (lag - lastLag);
        lastLag = lag;
        offset += lastDistance;
    }

    /// <summary>Moves the strip up by one symbol. Called when its lowest cell has moved to the top, and each other cell one place down.</summary>
    public void Wrap() => offset -= 1;

    /// <summary>Starts the swing around the stop, which the strip has passed during the last step.</summary>
    public void Hit(float place)
    {
        Rest = place;
        hitSpeed = RunSpeed;
        settle = Math.Clamp(Swing * profile.Overshoot * MathF.E / hitSpeed, ShortestSettle, LongestSettle);
        sinceHit = (offset - Rest) / hitSpeed - Stage.FixedStep;
    }

    /// <summary>Advances the unseen bounce, which only decides when the reel comes to rest, by one fixed step. Returns true at its end.</summary>
    public bool Bounce()
    {
        isReturning |= offset >= Rest + profile.Overshoot;
        offset += speed * Stage.FixedStep * (isReturning ? -profile.ReturnSpeed : 1);
        return isReturning && offset <= Rest;
    }

    /// <summary>Advances the swing by one fixed step. Also called after the last <see cref="Bounce"/>, since the swing lasts longer.</summary>
    public void AdvanceSwing() => sinceHit += Stage.FixedStep;

    private void PlaceAt(float place)
    {
        offset = place;
        lastDistance = 0;
        sinceHit = null;
        isReturning = false;
    }

    /// <summary>Returns how far the strip is behind one that starts with its full speed, this many seconds after the start.</summary>
    private float LagAt(float time)
    {
        float pull = time is > 0 and < 2 * PullBackSeconds ? PullBackDistance * MathF.Pow(MathF.Sin(time / PullBackSeconds * MathF.PI / 2), 2) : 0;
        if (time <= PullBackSeconds)
            return speed * time + pull;
        float gap = speed * PullBackSeconds, chased = time - PullBackSeconds;
        return (gap + (speed + Chase * gap) * chased) * MathF.Exp(-Chase * chased) + pull;
    }
}
