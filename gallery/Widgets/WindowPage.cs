using Slot.Kit;

namespace Gallery.Widgets;

/// <summary>Shows the usual popup window, with tabs, rows in a layout, switches, sliders and a list that scrolls.</summary>
public sealed class WindowPage : Page
{
    private static readonly Vector2 RowSize = new(860, 108);

    private PopupWindow window = null!;
    private SkinTab[] tabs = [];
    private ScrollView days = null!;

    protected override string[] Labels => ["common"];

    public override void Pose(Film film)
    {
        film.Take(after: 0.5f, "Switches");
        film.Headless.Tap(tabs[1]);
        film.Headless.Drag(FindAll<Slider>()[0], new(110, 0));
        film.Take(after: 0.5f, "Sliders");
        film.Headless.Tap(tabs[2]);
        film.Headless.Wheel(days, notches: -2);
        film.Take(after: 1, "Two notches of the wheel");
        film.Headless.Drag(days, new(0, -620));
        film.Take(caption: "On the rubber band");
    }

    protected override void Build()
    {
        var switches = Rows(Row(Skin.Sign.Music, "Music", new SkinSwitch(true)), Row(Skin.Sign.Sound, "Sound effects", new SkinSwitch(true)),
            Row(Skin.Sign.Shake, "Vibration", new SkinSwitch()), Row(Skin.Sign.Bell, "Notifications", new SkinSwitch(true)));
        var sliders = Rows(Volume(Skin.Sign.Music, "Music", Skin.Bar.Gold), Volume(Skin.Sign.Sound, "Reels", Skin.Bar.Blue),
            Volume(Skin.Sign.Bell, "Wins", Skin.Bar.Green), Volume(Skin.Sign.Person, "Voices", Skin.Bar.Gold));
        days = new(Axis.Vertical, Rows([.. Enumerable.Range(1, 14).Select(Day)])) { Size = new(RowSize.X + 24, 500) };
        Node[] pages = [switches, sliders, days];
        tabs = [Tab("SWITCHES"), Tab("SLIDERS"), Tab("LIST")];
        Choose(tabs[0]);
        window = new("WINDOW", new(1000, 840), Skin.Ribbon.Blue, close: new(CloseAndReopen))
        {
            Y = -20,
            Children = [new RowLayout(gap: 16) { Y = 250, Children = [.. tabs] }, new Node { Y = -70, Children = [.. pages] }],
        };
        Add(new Box(new(120, 50, 180)));
        Add(new Veil());
        Add(window);

        SkinTab Tab(string name) => new(name, new(276, 80), Choose);

        void Choose(SkinTab chosen)
        {
            foreach (var (tab, page) in tabs.Zip(pages))
                tab.IsChosen = page.Active = tab == chosen;
        }
    }

    private static ColumnLayout Rows(params Node[] rows) => new(gap: 16) { Padding = new(10), Children = [.. rows] };

    private static Image Volume(string sign, string name, string filling) => Row(sign, name, new SkinSlider(440, filling) { Value = 0.6f });

    private static Image Day(int day)
    {
        var collect = new TextButton(Look.Go, "COLLECT", new(220, 72));
        collect.Button.Clicked.Listen(collect, () => collect.Interactable = false);
        return Row(Skin.Sign.Clock, $"Day {day}", collect);
    }

    private static Image Row(string sign, string name, Node control)
    {
        control.Anchor = new(1, 0.5f);
        control.X = -32 - control.Size.X / 2;
        return new(Skin.Panel.Row)
        {
            Size = RowSize,
            Children =
            [
                new Image(sign) { Anchor = new(0, 0.5f), X = 62 },
                new Label(TextStyles.Body, name) { Anchor = new(0, 0.5f), Pivot = new(0, 0.5f), X = 118 },
                control,
            ],
        };
    }

    private async Flow CloseAndReopen()
    {
        using var locked = window.LockInput(this);
        await window.ScaleTo(0, RealSeconds(0.5f), Ease.InBack);
        await window.ScaleTo(1, RealSeconds(0.5f).After(0.3f), Ease.OutBack);
    }
}
