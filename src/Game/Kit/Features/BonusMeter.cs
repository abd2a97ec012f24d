using Slot.Reels;

namespace Slot.Kit;

/// <summary>Counts the symbols that lead to the bonus game, and shows the pool that it will pay. A machine lays out the parts.</summary>
public abstract class BonusMeter : Node
{
    private const float WheelTurn = -720, ArrivalGrowth = 1.3f, ArrivalSeconds = 0.3f;

    private MeterState state = new(0, 0, 0);
    private Flow? moving, arriving, flashing;

    protected BonusMeter() => Order = BoardOrder.Meter;

    /// <summary>Where the symbols fly to.</summary>
    public Node FlyerTarget { get; protected init; } = null!;

    /// <summary>The filling. It grows away from its pivot, and the size that it is given is that of a full meter.</summary>
    public Node ProgressBar
    {
        get;
        protected init
        {
            field = value;
            MaxProgressWidth = value.Size.X;
        }
    } = null!;

    public float MaxProgressWidth { get; private init; }

    public Writing? ScoreText { get; protected init; }

    protected AmountFormat ScoreFormat { get; init; } = AmountFormat.Full;

    /// <summary>Marks the end of the bar, beside which it stands in the tree.</summary>
    protected Node? ProgressFx { get; init; }

    /// <summary>Turns twice at each change.</summary>
    protected Node? Wheel { get; init; }

    /// <summary>Switched on by the first change.</summary>
    protected Node? WheelFx { get; init; }

    /// <summary>After so much game time <see cref="WheelFx"/> goes out again. Without it, it stays on.</summary>
    protected float? WheelFxSeconds { get; init; }

    protected float AnimDuration { get; init; } = 0.5f;

    private float Width => state.Size > 0 ? Math.Clamp(MaxProgressWidth * state.Progress / state.Size, 0, MaxProgressWidth) : 0;

    /// <summary>Shows the values at once.</summary>
    public void Init(MeterState newState)
    {
        moving?.Skip();
        state = newState;
        ScoreText?.SetAmount(state.PrizePool, ScoreFormat);
        UpdateProgress(Width);
    }

    /// <summary>Moves to the values, unless the progress is the same.</summary>
    public void SetData(MeterState newState)
    {
        if (newState.Progress != state.Progress)
            MoveFrom(state.PrizePool, newState);
    }

    /// <summary>Called in every frame of a move. A meter of lamps or phases lights them here.</summary>
    public virtual void UpdateProgress(float width)
    {
        ProgressBar.Size = ProgressBar.Size with { X = width };
        ProgressBar.Active = width > 0;
        ProgressFx?.X = ProgressBar.X + width;
        ProgressFx?.Active = width > 0;
    }

    /// <summary>A symbol has arrived.</summary>
    public virtual void ShowArrival() =>
        Restart(ref arriving, () => GameSeconds(ArrivalSeconds).Animate(ArrivalGrowth, 1, scale => FlyerTarget.Scale = scale, Ease.OutBack));

    private void MoveFrom(LargeNumber oldPrizePool, MeterState newState)
    {
        state = newState;
        WheelFx?.Active = true;
        if (WheelFxSeconds is { } seconds)
            Restart(ref flashing, () => GameSeconds(seconds).Then(() => WheelFx?.Active = false));
        Restart(ref moving, () => Flow.All(
            ScoreText?.Count(oldPrizePool, state.PrizePool, GameSeconds(AnimDuration), ScoreFormat) ?? Flow.Done,
            GameSeconds(AnimDuration).Animate(ProgressBar.Size.X, Width, UpdateProgress),
            GameSeconds(AnimDuration).Animate(0, WheelTurn, degrees => Wheel?.Rotation = degrees)));
    }
}
