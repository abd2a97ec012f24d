namespace Slot.Kit;

/// <summary>The addresses of a wheel's pictures, and where they stand. Slices and lamps count clockwise from the top.</summary>
/// <param name="Smear">The disc as it looks at speed.</param>
/// <param name="Labels">By the server's number for the slice.</param>
public sealed record WheelArt(string Disc, string Smear, string Rim, string Hub, string Pointer, string Lamp, string[] Labels)
{
    public int Lamps { get; init; } = 20;

    public float LabelRadius { get; init; } = 268;

    public float LampRadius { get; init; } = 381;

    public float PointerRadius { get; init; } = 412;
}

/// <summary>A wheel of equal slices. It drifts, spins up, and comes to rest on the slice that it is told, all in real time.</summary>
public sealed class PrizeWheel : Node
{
    private const float SpinSeconds = 3, SpinDegrees = 3 * 360; // of spinning up, and again of slowing down
    private const float DriftSpeed = 20, FullSpeed = SpinDegrees * MathF.PI / 2 / SpinSeconds; // degrees a second
    private const float SmearsFrom = 330, SmearsWithin = 160;
    private const float KnockDegrees = 18, KnockReach = 6;

    private readonly WheelArt art;
    private readonly int[] values;
    private readonly Image[] labels;
    private readonly Image disc, smear, pointer;

    /// <summary>The angle is one function of time, so that it neither jumps nor halts where one movement gives way to the next.</summary>
    private Func<double, float> angleAt = static _ => 0;

    public PrizeWheel(WheelArt art)
    {
        this.art = art;
        values = [.. Enumerable.Range(0, art.Labels.Length)];
        labels = [.. values.Select(slice => Around(new(art.Labels[slice]), slice * SliceAngle, art.LabelRadius))];
        Children =
        [
            disc = new(art.Disc) { Children = [.. labels] },
            smear = new(art.Smear) { Opacity = 0 },
            new Image(art.Rim),
            Lights = new([.. Enumerable.Range(0, art.Lamps).Select(lamp => Around(new(art.Lamp), lamp * 360f / art.Lamps, art.LampRadius))]),
            new Image(art.Hub),
            pointer = new(art.Pointer) { Y = art.PointerRadius, Pivot = new(0.5f, 0.64f) },
        ];
    }

    public WheelLights Lights { get; }

    /// <summary>Counter-clockwise, with all its turns.</summary>
    public float Angle => angleAt(Stage.RealTime.Now);

    /// <summary>The label of the slice under the pointer.</summary>
    public Image Pointed => labels[(int)MathF.Round(Angle / SliceAngle) % labels.Length];

    private float SliceAngle => 360f / values.Length;

    public bool Has(int value) => values.Contains(value);

    /// <summary>Lays the slices out anew, and lets the disc drift.</summary>
    public void Shuffle()
    {
        Stage.Random.Shuffle(values);
        foreach (var (slice, value) in values.Index())
            (labels[slice].Sprite, labels[slice].Order) = (Skin.Get(art.Labels[value]), 0);
        angleAt = static _ => 0;
        Follow(static seconds => DriftSpeed * seconds);
    }

    /// <summary>Is over at full speed, which it then keeps.</summary>
    public Flow SpinUp()
    {
        Follow(static seconds => seconds < SpinSeconds
            ? SpinDegrees * Ease.InSine(seconds / SpinSeconds)
            : SpinDegrees + FullSpeed * (seconds - SpinSeconds));
        return RealSeconds(SpinSeconds);
    }

    /// <summary>Runs on until the slice passes the pointer, and slows down from there by whole turns.</summary>
    public Flow StopAt(int value)
    {
        float lead = (Array.IndexOf(values, value) * SliceAngle - Angle % 360 + 360) % 360, leadSeconds = lead / FullSpeed;
        Follow(seconds => seconds < leadSeconds
            ? FullSpeed * seconds
            : lead + SpinDegrees * Ease.OutSine(MathF.Min(1, (seconds - leadSeconds) / SpinSeconds)));
        return RealSeconds(leadSeconds + SpinSeconds);
    }

    protected override void OnLateUpdate()
    {
        float angle = Angle;
        if (Stage.RealTime.Delta > 0)
            smear.Opacity = ((angle - disc.Rotation) / Stage.RealTime.Delta - SmearsFrom) / SmearsWithin;
        smear.Rotation = disc.Rotation = angle;
        pointer.Rotation = -KnockDegrees * MathF.Max(0, 1 - MathF.Abs(angle % SliceAngle - SliceAngle / 2) / KnockReach);
    }

    private static Image Around(Image part, float degreesClockwise, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degreesClockwise));
        (part.Position, part.Rotation) = (radius * new Vector2(sin, cos), -degreesClockwise);
        return part;
    }

    /// <param name="course">From the seconds since now to the degrees that it has turned since.</param>
    private void Follow(Func<float, float> course)
    {
        var (start, since) = (Angle, Stage.RealTime.Now);
        angleAt = now => start + course((float)(now - since));
    }
}
