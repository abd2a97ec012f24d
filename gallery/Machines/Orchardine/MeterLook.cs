using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

/// <summary>The meter on the frame's upper beam. Bonus coins fly to the coin at its left end.</summary>
internal sealed class MeterLook : Node
{
    private const float BarWidth = 640, BarHeight = 30;

    private readonly Image fill, spark, wheel;
    private readonly SpriteText pool;

    public MeterLook() => Children =
    [
        new Image(Meter.PoolPlate) { Y = 66, Children = [pool = new SpriteText(Digits.Pool) { Y = -10, MaxWidth = 380 }] },
        new Image(Meter.Track),
        fill = new Image(Meter.Fill) { X = -BarWidth / 2, Pivot = new(0, 0.5f) },
        new Image(Meter.Coin) { X = -356, Y = 10 },
        new Image(Meter.WheelGlow) { X = 366, Y = 18, With = [new Turning(Stage.GameTime, 20)] },
        wheel = new Image(Meter.Wheel) { X = 366, Y = 18 },
        new Image(Meter.WheelRim) { X = 366, Y = 18 },
        spark = new Image(Meter.Spark) { IsAdditive = true },
    ];

    public void Show(float share)
    {
        fill.Size = new(BarWidth * share, BarHeight);
        spark.X = BarWidth * (share - 0.5f) - 6;
        pool.Text = $"{(long)(share * 150) * 12_500:N0}";
    }

    public Flow Grow(float from, float to) =>
        Flow.All(GameSeconds(0.5f).Animate(from, to, Show), wheel.RotateTo(wheel.Rotation - 720, GameSeconds(0.5f)));
}
