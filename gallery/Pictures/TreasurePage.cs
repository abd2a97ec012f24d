using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Pictures;

public sealed class TreasurePage() : Sheet("Treasure", "Coins from all sides, light, the letters of amounts, and an icon for each feature")
{
    private const float Width = 1816;

    private static readonly SKColor Amber = new(255, 190, 0);

    protected override void Build()
    {
        var turning = new Image(Skin.TurningCoin[0]);
        int side = 0;
        Run(RealSeconds(0.06f).Repeat(() => turning.Sprite = Content.Get<Sprite>(Skin.TurningCoin[++side % Skin.TurningCoin.Count])));
        var icons = AddressesAttribute.ConstantsOf(typeof(Skin.Icon)).Select(address => new Image(address) { Size = new(116) });
        Add(new ColumnLayout(gap: 14)
        {
            Y = -76,
            Children =
            [
                Card("Features", new(Width, 184), Line(icons)),
                Card("Coins", new(Width, 184), Line([turning, .. Skin.TurningCoin.Select(address => new Image(address))])),
                Card("Light", new(Width, 250), Line([Light(Skin.Light.Rays, 12), Light(Skin.Light.FineRays, -12), Light(Skin.Light.Glow, 0),
                    Light(Skin.Win.Wave, 0), new Image(Skin.Light.Glint),
                    new Image(Skin.Star) { Size = new(150) }, new Image(Skin.Coin) { Size = new(150) }], gap: 60)),
                Card("Amounts", new(Width, 210), Line([new SpriteText(Skin.Digits.Gold, "1,234,567"), new SpriteText(Skin.Digits.Gold, "8.9Qa"),
                    new SpriteText(Skin.Digits.White, "+98.7M x10")], gap: 90)),
            ],
        });
    }

    private static RowLayout Line(IEnumerable<Node> things, float gap = 3) => new(gap) { Children = [.. things] };

    private Image Light(string address, float degreesPerSecond) =>
        new(address) { Size = new(200), Tint = Amber, IsAdditive = true, With = [new Turning(Stage.RealTime, degreesPerSecond)] };
}
