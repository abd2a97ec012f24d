namespace Slot.Kit;

/// <summary>A wheel of equal slices, each labelled with a prize. Call <see cref="SpinUp"/>, and then <see cref="StopAt"/>.</summary>
public sealed class PrizeWheel<TPrize> : Node
{
    /// <summary>The distance that the wheel covers while it speeds up or slows down, as a share of that at full speed in the same time.</summary>
    private const float EasedShare = 2 / MathF.PI;

    private const float BlursFrom = 330, BlursWithin = 160;
    private const float KnockDegrees = 18, KnockReach = 6;

    private readonly WheelArt art;
    private readonly WheelMotion motion;
    private readonly Func<TPrize, Node> createLabel;
    private readonly Node disc;
    private readonly Image? blurred, pointer;
    private TPrize[] prizes = [];
    private Node[] labels = [];
    private double lastAngle;
    private int lastSlice;

    /// <summary>Returns how many degrees the wheel has turned at a time of its clock.</summary>
    private Func<double, double> degreesTurnedAt = static _ => 0;

    public PrizeWheel(WheelArt art, Func<TPrize, Node> createLabel, WheelMotion? motion = null)
    {
        this.art = art;
        this.createLabel = createLabel;
        this.motion = motion ?? new();
        Add(disc = art.Disc == null ? new() : new Image(art.Disc));
        blurred = AddPicture(art.Blurred);
        blurred?.Opacity = 0;
        AddPicture(art.Rim);
        Add(Lights = new(art.Lamp is { } lamp ? [.. Enumerable.Range(0, art.Lamps).Select(place => CreateLamp(lamp, place))] : []));
        AddPicture(art.Hub);
        pointer = AddPicture(art.Pointer);
        pointer?.Y = art.PointerRadius;
        pointer?.Pivot = new(0.5f, 0.64f);
    }

    public WheelLights Lights { get; }

    /// <summary>Raised when another slice comes under the pointer, such as to play a tick.</summary>
    public Signal SlicePassed { get; } = new();

    /// <summary>The prizes of the slices, clockwise.</summary>
    public IReadOnlyList<TPrize> Prizes => prizes;

    /// <summary>How many degrees the wheel has turned counter-clockwise, with all full turns.</summary>
    public double Angle => Direction * DegreesTurned;

    public int PointedSlice => (int)Wrap(Math.Round(Angle / SliceAngle), prizes.Length);

    /// <summary>The label of the slice under the pointer.</summary>
    public Node Pointed => labels[PointedSlice];

    private Clock Clock => motion.RunsOnGameTime ? Stage.GameTime : Stage.SeenTime;

    private int Direction => motion.IsClockwise ? -1 : 1;

    private double DegreesTurned => degreesTurnedAt(Clock.Now);

    private float SliceAngle => 360f / prizes.Length;

    /// <summary>Labels the slices, and starts the idle movement with the first slice under the pointer.</summary>
    public void SetPrizes(IEnumerable<TPrize> newPrizes, bool shuffles = false)
    {
        prizes = [.. newPrizes];
        if (shuffles)
            Stage.Random.Shuffle(prizes);
        disc.DestroyChildren();
        labels = [.. prizes.Select(createLabel)];
        foreach (var (slice, label) in labels.Index())
        {
            label.Position = WheelArt.OnCircle(slice * SliceAngle, art.LabelRadius);
            label.Rotation = (art.LabelAngle ?? 0) - slice * SliceAngle;
            disc.Add(label);
        }
        degreesTurnedAt = static _ => 0;
        lastSlice = 0;
        Follow(motion.Idle);
    }

    /// <summary>Speeds the wheel up. Ends when it has reached its full speed, which it then keeps.</summary>
    public Flow SpinUp()
    {
        float time = motion.SpinUpSeconds, degrees = motion.FullSpeed * time * EasedShare;
        Follow(seconds => seconds < time ? degrees * Ease.InSine((float)seconds / time) : degrees + motion.FullSpeed * (seconds - time));
        return Seconds(time, Clock);
    }

    /// <summary>Stops the wheel at the first slice with this prize. Throws if the prize is not among <see cref="Prizes"/>.</summary>
    /// <param name="turns">The number of full turns at the end. Null for <see cref="WheelMotion.StopTurns"/>.</param>
    public Flow StopAt(TPrize prize, int? turns = null) => Array.IndexOf(prizes, prize) is var slice and >= 0
        ? StopAtSlice(slice, turns)
        : throw new ArgumentOutOfRangeException(nameof(prize), prize, "The wheel has no slice with this prize");

    /// <summary>Stops the wheel at a slice, with this many full turns at the end. Null for <see cref="WheelMotion.StopTurns"/>.</summary>
    public Flow StopAtSlice(int slice, int? turns = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(slice);
        double catchUp = 360 - Wrap(DegreesTurned, 360) + Wrap(Direction * slice * SliceAngle, 360);
        double catchUpSeconds = catchUp / motion.FullSpeed;
        float stop = 360 * (turns ?? motion.StopTurns);
        float stopSeconds = stop / motion.FullSpeed / (motion.SlowsDown ? EasedShare : 1);
        Curve ease = motion.SlowsDown ? Ease.OutSine : Ease.Linear;
        Follow(seconds => seconds < catchUpSeconds
            ? motion.FullSpeed * seconds
            : catchUp + (seconds < catchUpSeconds + stopSeconds ? stop * ease((float)(seconds - catchUpSeconds) / stopSeconds) : stop));
        return Seconds((float)catchUpSeconds + stopSeconds, Clock);
    }

    protected override void OnLateUpdate()
    {
        if (prizes.Length == 0)
            return;
        double angle = Angle;
        if (Clock.Delta > 0)
            blurred?.Opacity = ((float)Math.Abs(angle - lastAngle) / Clock.Delta - BlursFrom) / BlursWithin;
        lastAngle = angle;
        disc.Rotation = (float)(angle % 360);
        blurred?.Rotation = disc.Rotation;
        float fromEdge = MathF.Abs((float)Wrap(angle, SliceAngle) - SliceAngle / 2);
        pointer?.Rotation = -Direction * KnockDegrees * MathF.Max(0, 1 - fromEdge / KnockReach);
        if (art.LabelAngle == null)
            foreach (var label in labels)
                label.Rotation = -disc.Rotation;
        if (lastSlice == PointedSlice)
            return;
        lastSlice = PointedSlice;
        SlicePassed.Raise();
    }

    private static double Wrap(double value, double length) => (value % length + length) % length;

    private Image CreateLamp(string picture, int place) => new(picture) { Position = WheelArt.OnCircle(place * 360f / art.Lamps, art.LampRadius) };

    private Image? AddPicture(string? address)
    {
        if (address == null)
            return null;
        var picture = new Image(address);
        Add(picture);
        return picture;
    }

    /// <summary>Starts a movement from the current angle.</summary>
    /// <param name="course">Returns how many degrees the wheel has turned, this many seconds after the start of the movement.</param>
    private void Follow(Func<double, double> course)
    {
        double start = DegreesTurned, since = Clock.Now;
        degreesTurnedAt = now => start + course(now - since);
    }
}
