using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Pictures;

public sealed class IconsPage() : Sheet("Icons", "One for each feature of the lobby, large and as small as it gets")
{
    protected override void Build() => AddCards(columns: 5, AddressesAttribute.ConstantsOf(typeof(Skin.Icon)).Select(address =>
        Card(CaptionOf(address), new(350, 280),
            new Image(address) { Size = new(192), X = -46 }, new Image(address) { Size = new(64), Position = new(112, -60) })));
}
