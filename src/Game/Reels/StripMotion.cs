namespace Slot.Reels;

/// <summary>
/// The weight of a reel: it draws back, lets go, catches up with its speed, and swings into its rest. The strip moves in
/// fixed steps and decides when the reel rests; <see cref="Shown"/> is where the eye sees it in between. Lengths are
/// symbols, counted downwards from the places at which the cells rest.
/// </summary>
public sealed class StripMotion(ReelProfile profile)
{
    private const float DrawSeconds = 0.11f, Lift = 0.14f;

    /// <summary>How quickly the time of drawing back is made up for. More would be over one and a half times the speed.</summary>
    private const float Chase = 9;

    /// <summary>How much further than the strip's overshoot the picture swings.</summary>
    private const float Swing = 1.75f;

    /// <summary>A slow reel swings less far rather than longer: that would look like rubber.</summary>
    private const float LongestSettle = 0.04f;

    /// <summary>How long a reel without overshoot settles.</summary>
    private const float ShortestSettle = 0.0001f;

    private const float StillAfterSettles = 10;

    private float speed, runTime, offset, lastWay, lastLag, hitSpeed, settle;
    private float? sinceHit;
    private bool isReturning;

    /// <summary>Symbols a second, once it has caught up.</summary>
    public float Speed
    {
        get => speed;
        set
        {
            speed = value;
            lastLag = LagAt(runTime);
        }
    }

    /// <summary>Where it came to rest last: 0, unless it stopped between two symbols.</summary>
    public float Rest { get; private set; }

    /// <summary>Symbols a second, until the strip has hit its stop.</summary>
    public float RunSpeed => sinceHit == null ? lastWay / Stage.FixedStep : 0;

    public float Shown
    {
        get
        {
            float part = Stage.Current.StepPart;
            if (sinceHit is not { } passed)
                return offset - lastWay * (1 - part);
            float time = passed + part * Stage.FixedStep;
            return time > StillAfterSettles * settle ? Rest : Rest + hitSpeed * time * MathF.Exp(-MathF.Max(time, 0) / settle);
        }
    }

    /// <summary>The strip is on its way down, and has come to this place or beyond. At 0 the lowest cell is out of sight.</summary>
    public bool HasPassed(float place) => offset >= place && lastWay > 0;

    /// <summary>A strip that still runs goes on from where it is.</summary>
    public void Start(float symbolsPerSecond, float delay)
    {
        if (RunSpeed == 0)
        {
            StandAt(Shown);
            runTime = -delay;
        }
        Speed = symbolsPerSecond;
    }

    /// <summary>Stands still there at once.</summary>
    public void RestAt(float place) => StandAt(Rest = place);

    /// <param name="haste">So many times as far as at its own speed, but no further than the cells above the window reach.</param>
    public void Scroll(float haste = 1)
    {
        runTime += Stage.FixedStep;
        float lag = LagAt(runTime), usualWay = speed * Stage.FixedStep;
        float way = MathF.Max(usualWay, MathF.Min(haste * usualWay, profile.HiddenCells - 1));
        lastWay = runTime <= 0 ? 0 : way - (lag - lastLag);
        lastLag = lag;
        offset += lastWay;
    }

    /// <summary>The lowest cell has gone to the top, and each of the others has taken the place below its own.</summary>
    public void Wrap() => offset -= 1;

    /// <summary>The last step has brought the strip to its stop. The swing begins at the very moment at which it passed there.</summary>
    public void Hit(float place)
    {
        Rest = place;
        hitSpeed = RunSpeed;
        settle = Math.Clamp(Swing * profile.Overshoot * MathF.E / hitSpeed, ShortestSettle, LongestSettle);
        sinceHit = (offset - Rest) / hitSpeed - Stage.FixedStep;
    }

    /// <summary>One step past the stop, or back to it. True when the strip is there.</summary>
    public bool Bounce()
    {
        isReturning |= offset >= Rest + profile.Overshoot;
        offset += speed * Stage.FixedStep * (isReturning ? -profile.ReturnSpeed : 1);
        return isReturning && offset <= Rest;
    }

    /// <summary>For every fixed step: the swing outlasts the bounce.</summary>
    public void Settle() => sinceHit += Stage.FixedStep;

    private void StandAt(float place)
    {
        offset = place;
        lastWay = 0;
        sinceHit = null;
        isReturning = false;
    }

    /// <summary>How far the strip is behind one that had its full speed at once.</summary>
    private float LagAt(float time)
    {
        float pull = time is > 0 and < 2 * DrawSeconds ? Lift * MathF.Pow(MathF.Sin(time / DrawSeconds * MathF.PI / 2), 2) : 0;
        if (time <= DrawSeconds)
            return speed * time + pull;
        float gap = speed * DrawSeconds, chased = time - DrawSeconds;
        return (gap + (speed + Chase * gap) * chased) * MathF.Exp(-Chase * chased) + pull;
    }
}
