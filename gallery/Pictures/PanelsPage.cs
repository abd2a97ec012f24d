using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Pictures;

public sealed class PanelsPage() : Sheet("Panels", "Windows, boards, fields and ribbons. All of them stretch by their frames.")
{
    protected override void Build()
    {
        var ribbons = AddressesAttribute.ConstantsOf(typeof(Skin.Ribbon)).Select(Ribbon);
        var window = new Image(Skin.Panel.Window)
        {
            Size = new(700, 480),
            Children = [Column(Panel(Skin.Panel.Well, 580, 150), Panel(Skin.Panel.Row, 580, 88), Panel(Skin.Panel.StrongRow, 580, 88))],
        };
        Add(new RowLayout(gap: 48)
        {
            Y = 100,
            Children =
            [
                window,
                Column(Panel(Skin.Panel.Board, 480, 200), Panel(Skin.Panel.Tooltip, 480, 134), Panel(Skin.Panel.LevelUp, 480, 96)),
                Column(Panel(Skin.Panel.Message, 480, 98), Panel(Skin.Panel.Field, 480, 78), Panel(Skin.Panel.Note, 480, 92),
                    Panel(Skin.Panel.Capsule, 480, 56), Panel(Skin.Panel.Blue, 480, 66)),
            ],
        });
        Add(new GridLayout(columns: 3, gap: new(230, 60)) { Y = -330, Children = [.. ribbons] });
    }

    private static ColumnLayout Column(params Node[] panels) => new(gap: 20) { Children = [.. panels] };

    private static Image Panel(string address, float width, float height) =>
        new(address) { Size = new(width, height), Children = [new Label(TextStyles.Label.At(32), CaptionOf(address))] };

    private static Image Ribbon(string address) =>
        new(address) { Size = new(380, 100), Children = [new Label(TextStyles.Title, CaptionOf(address).ToUpperInvariant()) { Y = 10 }] };
}
