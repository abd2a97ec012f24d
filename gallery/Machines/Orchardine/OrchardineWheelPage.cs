using Slot.Kit;
using Slot.Machines.Orchardine;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

/// <summary>The wheel spins up into a smear, and comes to rest on a slice.</summary>
public sealed class OrchardineWheelPage : OrchardinePopupPage
{
    private const float LabelRadius = 268, LampRadius = 381, Slice = 360 / Wheel.Slices;
    private const float SmearsFrom = 330, SmearsWithin = 160; // degrees a second

    private static readonly int[] Shuffled = [7, 2, 10, 5, 1, 8, 3, 6, 9, 4];

    public override void Pose(Film film)
    {
        foreach (float after in new[] { 0.5f, 3.4f, 2.2f, 1.2f })
            film.Take(after);
    }

    protected override void Build()
    {
        Dim(Daytime.Day);
        var labels = Shuffled.Select((times, k) => Around(new(Wheel.Multiplier(times)), k * Slice, LabelRadius));
        var disc = new Image(Wheel.Disc) { Children = [.. labels] };
        var smear = new Image(Wheel.Smear) { Opacity = 0 };
        var pointer = new Image(Wheel.Pointer) { Y = 412, Pivot = new(0.5f, 0.64f) };
        Image[] lamps = [.. Enumerable.Range(0, Wheel.Lamps)
            .Select(i => Around(new(Wheel.Lamp) { IsAdditive = true }, i * 360 / Wheel.Lamps, LampRadius))];
        Add(new Node { Position = new(-390, -20), Children = [disc, smear, new Image(Wheel.Rim), .. lamps, new Image(Wheel.Hub), pointer] });
        Add(Title(Popups.LetsSpin, new(490, 220), scale: 0.7f));
        var pool = new SpriteText(Skin.Digits.Gold, "1,875,000") { Y = -24, FontSize = 76, MaxWidth = 500 };
        Add(new Image(Wheel.PrizeBoard) { Position = new(490, 0), Children = [pool] });
        Add(GreenButton("SPIN", new(490, -220)));
        Run(Blink(lamps));
        Run(Spin(disc, smear, pointer));
    }

    private static Image Around(Image part, float degreesClockwise, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degreesClockwise));
        (part.Position, part.Rotation) = (radius * new Vector2(sin, cos), -degreesClockwise);
        return part;
    }

    private async Flow Blink(Image[] lamps)
    {
        for (int beat = 0; ; beat++)
        {
            foreach (var (i, lamp) in lamps.Index())
                lamp.Active = (i + beat) % 2 == 0;
            await RealSeconds(0.2f);
        }
    }

    private async Flow Spin(Image disc, Image smear, Image pointer)
    {
        while (true)
        {
            await RealSeconds(1);
            await RealSeconds(3).Animate(0, 1080, Turn, Ease.InSine);
            await RealSeconds(3).Animate(0, 1080, Turn, Ease.OutSine);
        }

        void Turn(float degrees)
        {
            if (Stage.RealTime.Delta > 0)
                smear.Opacity = (MathF.Abs(MathF.IEEERemainder(degrees - disc.Rotation, 360)) / Stage.RealTime.Delta - SmearsFrom) / SmearsWithin;
            smear.Rotation = disc.Rotation = degrees;
            pointer.Rotation = -3 * MathF.Max(0, 6 - MathF.Abs(degrees % Slice - Slice / 2));
        }
    }
}
