using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Widgets;

public sealed class ProgressPage() : Sheet("Progress", "A filling keeps its round ends, however little there is of it.")
{
    private static readonly Vector2 CardSize = new(890, 420);

    public override void Pose(Film film) => film.Take(after: 1.7f);

    protected override void Build()
    {
        var bar = new SkinBar(new(720, 52), Skin.Bar.Blue);
        bar.Filling.Add(new Image(Skin.Star) { Anchor = new(1, 0.5f), X = -18, Y = 2 });
        var ring = new ProgressRing(220);
        var slider = new SkinSlider(720, Skin.Bar.Green) { Y = -50, Value = 0.35f };
        var share = new Label(TextStyles.Amount.At(72), Percent(slider.Value)) { Y = 50 };
        slider.Changed.Listen(this, value => share.Text = Percent(value));
        Run(bar.FillTo(1, RealSeconds(3).ThereAndBack().Forever(), Ease.InOutSine));
        Run(RealSeconds(4).Forever().Animate(t =>
        {
            ring.Value = t;
            ring.Label.Text = Percent(t);
        }));
        AddCards(2,
        [
            Card("Empty, begun, half and full", CardSize, new ColumnLayout(gap: 26) { Children = [Bar(0), Bar(0.01f), Bar(0.5f), Bar(1)] }),
            Card("Something rides on its end", CardSize, bar),
            Card("As a ring, and when nobody knows how long", CardSize, new RowLayout(gap: 90) { Children = [ring, new WaitingArc(200)] }),
            Card("A slider", CardSize, share, slider),
        ]);
    }

    private static SkinBar Bar(float value) => new(new(720, 52)) { Value = value };

    private static string Percent(float share) => $"{share * 100:0}%";
}
