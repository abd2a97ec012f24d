namespace Engine;

/// <summary>A length of time on a clock. Await it, or give it to a movement: <c>star.ScaleTo(1.2f, RealSeconds(0.4f).ThereAndBack())</c>.</summary>
public readonly struct Duration(Actor owner, Clock clock, float seconds)
{
    public float Seconds => seconds;

    private float Delay { get; init; }

    private float Rounds { get; init; } = 1;

    private bool IsPingPong { get; init; }

    private float Legs => IsPingPong ? 2 * Rounds : Rounds;

    private Wait NextFrame => new(owner, static () => true) { IsSkippable = true };

    public static implicit operator Flow(Duration time) => time.ToFlow();

    /// <summary>Adds a delay in seconds before the start. A movement still starts from the value that its node has before the delay.</summary>
    public Duration After(float delay) => this with { Delay = delay };

    /// <summary>Lets each round of a movement also go back to its start (ping-pong), which takes as long again.</summary>
    public Duration ThereAndBack() => this with { IsPingPong = true };

    public Duration Times(int rounds) => this with { Rounds = rounds };

    public Duration Forever() => this with { Rounds = float.PositiveInfinity };

    public Wait GetAwaiter() => NextFrame with { Clock = clock, Earliest = clock.Now + Delay + seconds * Legs };

    /// <summary>Calls <paramref name="at"/> in each frame after the delay, with the eased progress from 0 to 1.</summary>
    public async Flow Animate(Action<float> at, Curve? ease = null)
    {
        ease ??= Ease.Usual;
        double start = clock.Now + Delay;
        bool isRunning = Delay <= 0 || await new Duration(owner, clock, Delay);
        for (double legs = Delay > 0 ? LegsSince(start) : 0; isRunning && legs < Legs; legs = LegsSince(start))
        {
            at(ease((float)(IsPingPong ? 1 - Math.Abs(legs % 2 - 1) : legs % 1)));
            isRunning = await NextFrame;
        }
        at(ease(IsPingPong ? 0 : 1));
    }

    /// <summary>Calls <paramref name="set"/> in each frame with a value that moves from one number to the other.</summary>
    public Flow Animate(float from, float to, Action<float> set, Curve? ease = null) => Animate(t => set(float.Lerp(from, to, t)), ease);

    /// <summary>Waits for this duration, then calls an action.</summary>
    public async Flow Then(Action call)
    {
        await this;
        call();
    }

    /// <summary>Calls an action immediately or after the delay, then once per duration, at most once a frame, until the flow is cancelled.</summary>
    public async Flow Repeat(Action tick)
    {
        for (double next = clock.Now + Delay; ; await NextFrame)
        {
            if (clock.Now < next)
                continue;
            next = seconds > 0 ? next + seconds * Math.Floor(LegsSince(next) + 1) : next;
            tick();
        }
    }

    private double LegsSince(double start) => seconds > 0 ? (clock.Now - start) / seconds : double.PositiveInfinity;

    private async Flow ToFlow() => await this;
}
