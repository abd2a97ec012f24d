using Gallery.Basics;
using Slot.Kit;

namespace Gallery.Pictures;

public sealed class TreasurePage() : Sheet("Treasure", "Coins from all sides, light, and the letters of amounts")
{
    private const float Width = 1816;

    private static readonly SKColor Amber = new(255, 190, 0);

    protected override string[] Labels => ["common", "common_wins"];

    protected override void Build()
    {
        var turning = new Image(Skin.TurningCoin[0]);
        int side = 0;
        Run(RealSeconds(0.06f).Repeat(() => turning.Sprite = Content.Get<Sprite>(Skin.TurningCoin[++side % Skin.TurningCoin.Count])));
        Add(new ColumnLayout(gap: 14)
        {
            Y = -76,
            Children =
            [
                Card("Coins", new(Width, 240), Line([turning, .. Skin.TurningCoin.Select(address => new Image(address))])),
                Card("Light", new(Width, 330), Line([Light(Skin.Light.Rays, 12), Light(Skin.Light.FineRays, -12), Light(Skin.Light.Glow, 0),
                    Light(Skin.Win.Wave, 0), new Image(Skin.Light.Glint),
                    new Image(Skin.Star) { Size = new(150) }, new Image(Skin.Coin) { Size = new(150) }], gap: 40)),
                Card("Amounts", new(Width, 270), Line([new SpriteText(Skin.Digits.Gold, "1,234,567"), new SpriteText(Skin.Digits.Gold, "8.9Qa"),
                    new SpriteText(Skin.Digits.White, "+98.7M x10")], gap: 90)),
            ],
        });
    }

    private static RowLayout Line(IEnumerable<Node> things, float gap = 8) => new(gap) { Children = [.. things] };

    private Image Light(string address, float degreesPerSecond) =>
        new(address) { Size = new(250), Tint = Amber, IsAdditive = true, With = [new Turning(Stage.RealTime, degreesPerSecond)] };
}
