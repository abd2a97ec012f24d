using Slot.Kit;
using Slot.Machines.Orchardine;
using static Slot.Machines.Orchardine.OrchardineArt;

namespace Gallery.Machines.Orchardine;

/// <summary>A popup of the machine: its wooden panel under a title, with one green button on the lower beam.</summary>
public abstract class OrchardinePopupPage : OrchardineArtPage
{
    private protected static readonly TextStyle Words = TextStyle.Outlined(52, line: new(0xFF04240C));

    private protected static Image Field(string amount, float y) =>
        new(Popups.Field) { Y = y, Children = [new SpriteText(Skin.Digits.Gold, amount) { FontSize = 92, MaxWidth = 700 }] };

    private protected static Skeleton Guest(string symbol, Vector2 place, string clip = "Win", float late = 0)
    {
        var guest = new Skeleton(Symbols.Puppet(symbol)) { Position = place, Clock = Stage.RealTime };
        guest.Loop(clip).Time = late;
        return guest;
    }

    private protected static Image GreenButton(string words, Vector2 place) =>
        new(Skin.Pill.Green) { Position = place, Size = new(420, 104), Children = [new Label(TextStyle.Outlined(54), words)] };

    private protected void Veil(Daytime time)
    {
        Stand(time);
        Add(new Image(Skin.Panel.Veil) { Size = Stage.Size });
    }

    private protected void Show(Daytime time, string title, string button, params Node[] parts)
    {
        Veil(time);
        Add(new Image(Popups.Panel) { Y = -20, Children = [new Image(title) { Y = 320 }, .. parts, GreenButton(button, new(0, -306))] });
    }
}

public sealed class OrchardineFreeSpinsPage : OrchardinePopupPage
{
    protected override void Build() => Show(Daytime.Day, Popups.FreeSpins, "START",
        new Label(Words, "YOU WON") { Y = 176 },
        Guest("leaf", new(-310, 10)),
        Guest("bar", new(310, 10), late: 0.3f),
        new SpriteText(Digits.Count, "15") { Y = 6 },
        new Label(Words.At(40), "The leaves stay wild for every spin") { Y = -180 });
}

public sealed class OrchardineTotalWinPage : OrchardinePopupPage
{
    protected override void Build() => Show(Daytime.Dusk, Popups.TotalWin, "COLLECT",
        Field("1,345,000", y: 110),
        Guest("basket", new(-330, -130)),
        Guest("leaf", new(330, -130), late: 0.3f),
        new SpriteText(Digits.Spins, "15") { Y = -64 },
        new Label(Words, "FREE SPINS") { Y = -164 });
}

public sealed class OrchardineBonusWinPage : OrchardinePopupPage
{
    protected override void Build() => Show(Daytime.Day, Popups.BonusWin, "COLLECT",
        Guest("bonus", new(-300, 100)),
        Guest("bonus", new(300, 100), late: 0.2f),
        new SpriteText(Skin.Digits.Gold, "x7") { Y = 110, FontSize = 140 },
        Field("13,125,000", y: -80),
        new Label(Words.At(38), "1,875,000 x 7 = 13,125,000") { Y = -196 });
}

/// <summary>The wheel drifts, spins up into a smear, and comes to rest on a slice.</summary>
public sealed class OrchardineWheelPage : OrchardinePopupPage
{
    private const float LabelRadius = 246, LampRadius = 381, Slice = 360 / Wheel.Slices;

    private static readonly int[] Shuffled = [7, 2, 10, 5, 1, 8, 3, 6, 9, 4];

    public override void Pose(Film film)
    {
        foreach (float after in new[] { 0.5f, 3.4f, 2.2f, 1.2f })
            film.Take(after);
    }

    protected override void Build()
    {
        Veil(Daytime.Day);
        var disc = new Image(Wheel.Disc) { Children = [.. Shuffled.Select((times, k) => Around(new(Wheel.Multiplier(times)), k * Slice, LabelRadius))] };
        var smear = new Image(Wheel.Smear) { Opacity = 0 };
        var pointer = new Image(Wheel.Pointer) { Y = 412, Pivot = new(0.5f, 0.64f) };
        Image[] lamps = [.. Enumerable.Range(0, Wheel.Lamps).Select(i => Around(new(Wheel.Lamp) { IsAdditive = true }, i * 360 / Wheel.Lamps, LampRadius))];
        Add(new Node { Position = new(-390, -20), Children = [disc, smear, new Image(Wheel.Rim), .. lamps, new Image(Wheel.Hub), pointer] });
        Add(new Image(Popups.LetsSpin) { Position = new(490, 250), Scale = 0.72f });
        Add(new Image(Wheel.PrizeBoard) { Position = new(490, 0), Children = [new SpriteText(Skin.Digits.Gold, "1,875,000") { Y = -24, FontSize = 76, MaxWidth = 500 }] });
        Add(GreenButton("SPIN", new(490, -220)));
        Run(Blink(lamps));
        Run(Spin(disc, smear, pointer));
    }

    private static Image Around(Image part, float degreesClockwise, float radius)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degreesClockwise));
        (part.Position, part.Rotation) = (radius * new Vector2(sin, cos), 90 - degreesClockwise);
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
            float speed = MathF.Abs(MathF.IEEERemainder(degrees - disc.Rotation, 360)) / MathF.Max(Stage.RealTime.Delta, 0.001f);
            smear.Rotation = disc.Rotation = degrees;
            smear.Opacity = (speed - 330) / 160;
            pointer.Rotation = -3 * MathF.Max(0, 6 - MathF.Abs(degrees % Slice - Slice / 2));
        }
    }
}

public sealed class OrchardineLoadingPage : OrchardineArtPage
{
    protected override void Build() => Add(new Node
    {
        Children =
        [
            new OrchardineBackdrop(),
            new Image(Loading.Cast) { Y = -110 },
            new Image(Loading.Logo) { Y = 320 },
            new Label(TextStyle.Outlined(38), "60 coins turn the wheel: up to ten times the pool") { Y = -378 },
            new Image(Skin.Bar.Track)
            {
                Y = -448, Size = new(1000, 52),
                Children = [new Image(Skin.Bar.Gold) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), X = 8, Size = new(760, 36) }],
            },
        ],
    });
}
