using Slot.Kit;

namespace Gallery.Basics;

public sealed class TimelinePage() : Sheet("Timeline", "Movements, calls and markers by time. It waits at \"hold\"; a tap jumps to \"leave\".")
{
    private const float HoldAt = 2, LeaveAt = 2.5f, EndAt = 3, RulerWidth = 1500;

    private readonly Timeline timeline = new(Stage.RealTime);
    private readonly Box head = new(Gold, corner: 5) { Size = new(10, 64) };

    public override void Pose(Film film)
    {
        film.Take(after: 0.35f);
        film.Take(after: 0.85f);
        film.Take(after: 2, "Held");
        film.Headless.Tap(this);
        film.Take(after: 0.42f, "After the tap");
    }

    protected override void Build()
    {
        var coin = new Image(Skin.Coin) { Size = new(150) };
        var amount = new SpriteText(Skin.Digits.Gold) { Y = -110 };
        var plate = new PopupWindow("YOU WON", new(900, 460)) { Y = 30, Children = [coin, amount] };
        timeline
            .Move(start: 0, seconds: 0.5f, from: 0, to: 1, scale => plate.Scale = scale, Ease.OutBack)
            .Move(start: 0.5f, seconds: 0.3f, from: 0, to: 60, y => coin.Y = y)
            .Move(start: 0.7f, seconds: 0.2f, from: 0, to: 1, opacity => amount.Opacity = opacity)
            .Move(start: 0.7f, seconds: 1.2f, from: 0, to: 250_000, coins => amount.SetAmount((long)coins, AmountFormat.Full))
            .Call(HoldAt, timeline.Pause)
            .Mark(LeaveAt, "leave")
            .Move(LeaveAt, EndAt - LeaveAt, from: 1, to: 0, scale => plate.Scale = scale, Ease.InBack);
        Add(timeline);
        Add(plate);
        Add(new Box(Faint, corner: 6)
        {
            Size = new(RulerWidth, 12), Y = -320,
            Children = [Flag(0, "start"), Flag(HoldAt, "hold"), Flag(LeaveAt, "leave"), head],
        });
        Add(new Button(Continue));
        Run(PlayRepeatedly());
    }

    protected override void OnUpdate() => head.X = PlaceOf(timeline.Time);

    private static float PlaceOf(float time) => (time / EndAt - 0.5f) * RulerWidth;

    private static Box Flag(float time, string name) =>
        new(Sky, corner: 14) { Size = new(28), X = PlaceOf(time), Children = [new Label(Small.At(34), name) { Y = -64 }] };

    private void Continue()
    {
        timeline.JumpTo("leave");
        timeline.Resume();
    }

    private async Flow PlayRepeatedly()
    {
        while (true)
        {
            await timeline.Play();
            await RealSeconds(0.5f);
        }
    }
}
