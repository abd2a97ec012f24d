using Slot.Kit;

namespace Gallery.Drawing;

public sealed class PicturesPage() : DrawingSheet("Pictures", "Each is kept at the size at which the window shows it, and rests on whole pixels.")
{
    protected override void Build() => AddCards(4,
    [
        Show("Stretched by the frame", Framed(Skin.Panel.Board, new(190, 170), -104, 0), Framed(Skin.Pill.Green, new(190, 84), 104, 48),
            Framed(Skin.Pill.Orange, new(190, 56), 104, -56)),
        Show("In any size", Sized("basket", 200, -105), Sized("basket", 120, 58), Sized("basket", 64, 158)),
        Show("Mirrored", new Image(Symbol("pear")) { X = -100 }, new Image(Symbol("pear")) { X = 100, FlipX = true }),
        Show("Keeping its shape, covering", Fitted(ImageFit.KeepAspect, -104), Fitted(ImageFit.Cover, 104)),
        Show("Tinted", Tinted(SKColors.White, -135), Tinted(new(255, 130, 150), 0), Tinted(new(120, 255, 140), 135)),
        Show("Shaded, grey", new Image(Symbol("apple")) { X = -100, Shade = new(110, 100, 140) },
            new Image(Symbol("apple")) { X = 100, IsGrey = true }),
        Show("Added as light", Light(Skin.Light.Rays, Gold, 240), Light(Skin.Light.Glow, new(255, 120, 40), 240),
            new Image(Skin.Star) { Size = new(96) }),
        Show("Turning", new Image(Symbol("wild")) { Size = new(180), With = [new Turning(Stage.RealTime, 20)] }),
        Show("Filled from the left, the right", Filled(ImageFill.FromLeft, -100), Filled(ImageFill.FromRight, 100)),
        Show("From the bottom, the top", Filled(ImageFill.FromBottom, -100), Filled(ImageFill.FromTop, 100)),
        Show("Round, either way", Filled(ImageFill.Clockwise, -100), Filled(ImageFill.CounterClockwise, 100)),
        Show("A picture taken of nodes", Snapshots()),
    ]);

    private static Box Show(string caption, params Node[] things) => Card(caption, new(444, 276), things);

    private static Image Framed(string address, Vector2 size, float x, float y) => new(address) { Size = size, Position = new(x, y) };

    private static Image Sized(string symbol, float size, float x) => new(Symbol(symbol)) { Size = new(size), X = x };

    private static Image Tinted(SKColor tint, float x) => new(Skin.Coin) { Size = new(120), Tint = tint, X = x };

    private static Box Fitted(ImageFit fit, float x) =>
        new(Faint) { Size = new(190, 120), X = x, Children = [new Image(Symbol("grapes")) { Fit = fit, Size = new(190, 120) }] };

    private static Node[] Snapshots()
    {
        var prize = new Node
        {
            Size = new(210), Children = [new Image(Symbol("apple")), new Label(TextStyles.Title, "x5") { Position = new(52, -58) }],
        }.TakePicture();
        return [new Image(prize) { X = -90, Rotation = 10 }, new Image(prize) { X = 115, Scale = 0.7f, Rotation = -14 }];
    }

    private Image Light(string address, SKColor tint, float size) =>
        new(address) { Size = new(size), Tint = tint, IsAdditive = true, With = [new Turning(Stage.RealTime, 20)] };

    private Image Filled(ImageFill fill, float x)
    {
        var coin = new Image(Skin.Coin) { Size = new(160), Fill = fill };
        Run(Swing.Animate(t => coin.FillAmount = t, Ease.OutSine));
        return new(Skin.Coin) { Size = coin.Size, X = x, Tint = new(20, 8, 40, 170), Children = [coin] };
    }
}
