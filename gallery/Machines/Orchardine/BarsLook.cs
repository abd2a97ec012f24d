using Slot.Kit;

namespace Gallery.Machines.Orchardine;

/// <summary>The bars that every machine stands between, as mere pictures.</summary>
internal sealed class BarsLook : Node
{
    private static readonly TextStyle Words = TextStyle.Outlined(40);

    private readonly Image top, bottom;

    public BarsLook() => Children =
    [
        top = new Image(Skin.Panel.TopBar)
        {
            Anchor = new(0.5f, 1), Pivot = new(0.5f, 1),
            Children =
            [
                Key(Skin.Round.Red, Skin.Sign.Back, side: 0, x: 50, across: 66),
                Field(Skin.Panel.Capsule, "24,860,500", side: 0, x: 326, new(388, 56)),
                new Image(Skin.Coin) { Anchor = new(0, 0.5f), X = 138, Size = new(68) },
                Key(Skin.Round.Blue, Skin.Sign.Menu, side: 1, x: -50, across: 66),
            ],
        },
        bottom = new Image(Skin.Panel.BottomBar)
        {
            Anchor = new(0.5f, 0), Pivot = new(0.5f, 0),
            Children =
            [
                Field(Skin.Panel.Field, "50,000", side: 0, x: 326, new(468, 78)),
                Key(Skin.Round.Orange, Skin.Sign.Minus, side: 0, x: 92, across: 86),
                Key(Skin.Round.Orange, Skin.Sign.Plus, side: 0, x: 560, across: 86),
                Field(Skin.Panel.Message, "GOOD LUCK!", side: 0.5f, x: 0, new(600, 98)),
                new Image(Skin.Spin.Ready) { Anchor = new(1, 0.5f), Position = new(-230, 51), Children = [new Label(Words.At(32), "SPIN")] },
            ],
        },
    ];

    protected override void OnLateUpdate() => (top.Size, bottom.Size) = (new(Size.X, 84), new(Size.X, 142));

    private static Image Key(string body, string sign, float side, float x, float across) =>
        new(body) { Anchor = new(side, 0.5f), X = x, Scale = across / 96, Children = [new Image(sign)] };

    private static Image Field(string panel, string text, float side, float x, Vector2 size) =>
        new(panel) { Anchor = new(side, 0.5f), X = x, Size = size, Children = [new Label(Words, text)] };
}
