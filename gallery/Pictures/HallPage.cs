using Slot.Kit;

namespace Gallery.Pictures;

/// <summary>The hall with the banner and the tiles in all their sizes. The row can be dragged.</summary>
public sealed class HallPage : Page
{
    private const float BarHeight = 84, Gap = 24;

    protected override string[] Labels => ["common", "slot_icon", "banner"];

    protected override void Build()
    {
        Margins = new(0);
        string[] icons = [.. Shipped.Machines.Select(machine => machine.iconName)];
        var columns = icons.Index().Chunk(2).Select(pair => new ColumnLayout(Gap) { Children = [.. pair.Select(Tile)] });
        var row = new RowLayout(Gap) { Padding = new(96, 0, 96, 0), Children = [Banner(), Shelf(icons), .. columns] };
        Add(new Node
        {
            Margins = new(0),
            Children =
            [
                new HallBackdrop(),
                new ScrollView(Axis.Horizontal, row) { Margins = new(0, BarHeight + 50, 0, HallBackdrop.FloorHeight - 20) },
                new HallDrapes(below: BarHeight),
                new Image(Skin.Panel.TopBar) { Anchor = new(0.5f, 1), Pivot = new(0.5f, 1), Size = new(4000, BarHeight) },
            ],
        });
    }

    private static Image Tile((int Index, string Icon) machine) => new(Skin.Tile.Of(machine.Icon, comingSoon: machine.Index is 3 or 4));

    private static Image Banner() => new(Skin.Banner.Orchardine)
    {
        Children = [new Image(Skin.Pill.Green) { Size = new(270, 96), Y = -256, Children = [new Image(Skin.Banner.Play)] }],
    };

    private static Image Shelf(string[] icons) => new(Skin.Panel.Shelf)
    {
        Size = new(480, 776),
        Children =
        [
            new Label(TextStyles.Amount.At(32), "RECENTLY PLAYED") { Y = 352 },
            new Image(Skin.Tile.Of(icons[0], wide: true)) { Y = 94 },
            new Image(Skin.Tile.Of(icons[^2], wide: true)) { Size = new(210, 216), Position = new(-115, -260) },
            new Image(Skin.Tile.Of(icons[^1], wide: true)) { Size = new(210, 216), Position = new(115, -260) },
        ],
    };
}
