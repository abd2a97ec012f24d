using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Widgets;

public sealed class ListPage() : Sheet("Lists and carousels", "Drag, throw or turn the wheel. A thousand cells share a few views."), ICellSource
{
    private const int Cells = 1000;
    private const float Height = 560, BannerWidth = 560, TileWidth = 300, TurnSeconds = 3;

    private RecyclingList list = null!;
    private Banner banner = null!;

    public override void Pose(Film film)
    {
        film.Take(after: 0.2f, "At the start");
        film.Headless.Drag(banner, new(-220, 0), seconds: 0.2f);
        film.Take(caption: "The carousel takes its own drag");
        film.Headless.Drag(list, new(-700, 0), seconds: 0.15f);
        film.Take(after: 0.5f, "Thrown");
        list.JumpTo(776);
        film.Take(after: 0.1f, "After a jump");
    }

    public int GetNumberOfCells() => Cells;

    public float GetCellViewSize(int dataIndex) => dataIndex == 0 ? BannerWidth : TileWidth;

    public Node GetCellView(RecyclingList list, int dataIndex)
    {
        if (dataIndex == 0)
            return banner = list.TakeCell(() => new Banner());
        var tile = list.TakeCell(() => new Tile());
        tile.Show(dataIndex + 1);
        return tile;
    }

    protected override void Build()
    {
        Add(list = new(Axis.Horizontal, this) { Margins = new(0, 190, 0, 230), Gap = 28, Lead = 48, Trail = 48 });
        list.Reload();
        Add(new RowLayout(gap: 28) { Y = -410, Children = [Leader("FIRST", 0), Leader("TENTH", 9), Leader("LAST", Cells - 1)] });
    }

    private TextButton Leader(string name, int index) =>
        new(Look.Info, name, new(280, 92), new(() => Run(list.ScrollTo(list.OffsetOf(index), RealSeconds(0.8f), Ease.InOutCubic))));

    private sealed class Tile : Image
    {
        private readonly Label number = new(TextStyles.Amount.At(72)) { Y = -30 };
        private readonly TextButton play = new(Look.Go, "PLAY", new(220, 84)) { Y = -180 };

        public Tile() : base(Skin.Panel.Board)
        {
            Size = new(TileWidth, Height);
            Children = [new Image(Skin.Coin) { Size = new(170), Y = 140 }, number, play];
        }

        public void Show(int place)
        {
            number.Text = $"{place}";
            play.Look = (Look)(place % Enum.GetValues<Look>().Length);
        }
    }

    private sealed class Banner : Image
    {
        private readonly Carousel carousel = new(Panel(Skin.Star, "LEVEL UP"), Panel(Skin.Coin, "DAILY COINS"), Panel(Skin.Star, "NEW GAMES"));
        private Flow? turning;

        public Banner() : base(Skin.Panel.Well)
        {
            Size = new(BannerWidth, Height);
            carousel.Margins = new(8);
            Children = [carousel, new SkinDots(carousel) { Y = -226 }];
        }

        protected override void OnEnabled() => Restart(ref turning, () => RealSeconds(TurnSeconds).After(TurnSeconds).Repeat(carousel.Next));

        private static Node Panel(string picture, string words) =>
            new() { Children = [new Image(picture) { Size = new(190), Y = 80 }, new Label(TextStyles.Title, words) { Y = -110 }] };
    }
}
