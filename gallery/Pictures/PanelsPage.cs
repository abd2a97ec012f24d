using Slot.Kit;

namespace Gallery.Pictures;

/// <summary>Bars, boards, ribbons and the faces of the spin button, stretched to the sizes in which the game shows them.</summary>
public sealed class PanelsPage : Page
{
    protected override string[] Labels => ["common"];

    protected override void Build() => Add(new Node { Children = [.. Pieces()] });

    private static Node[] Pieces() =>
    [
        new Image(Skin.Hall.Wall) { Y = 240 },
        Panel(Skin.Panel.TopBar, new(1920, 84), new(0, 498)),
        Panel(Skin.Panel.Capsule, new(380, 56), new(-700, 500), "24,860,500"),
        new Image(Skin.Coin) { Size = new(78), Position = new(-880, 500) },
        new SkinBar(new(304, 42), Skin.Bar.Blue) { Position = new(-280, 500), Value = 0.62f },
        new Image(Skin.Star) { Position = new(-430, 498) },
        Panel(Skin.Panel.Window, new(860, 500), new(-470, 120)),
        Panel(Skin.Panel.Well, new(740, 350), new(-470, 96)),
        new Image(Skin.Icon.Coins) { Position = new(-470, 100) },
        Ribbon(Skin.Ribbon.Red, width: 480, new(-470, 366), "WINDOW"),
        Panel(Skin.Panel.Board, new(350, 250), new(200, 290), "BOARD"),
        Panel(Skin.Panel.LevelUp, new(500, 96), new(670, 368), "LEVEL UP!"),
        Panel(Skin.Panel.Tooltip, new(500, 134), new(670, 232), "Tooltip"),
        Ribbon(Skin.Ribbon.Green, width: 250, new(230, 70), "GO"),
        Ribbon(Skin.Ribbon.Blue, width: 250, new(700, 70), "INFO"),
        Panel(Skin.Panel.Note, new(420, 92), new(236, -80), "Coming Soon"),
        Panel(Skin.Panel.Blue, new(440, 66), new(700, -80), "FREE SPINS 3/7"),
        new RowLayout(gap: 56)
        {
            Y = -272,
            Children =
            [
                Spin(Skin.Spin.Ready, "SPIN", 36, 0),
                Spin(Skin.InState(Skin.Spin.Ready, ButtonState.Disabled), "SPIN", 36, 0),
                Spin(Skin.Spin.Stop, "STOP", 36, -40, new Image(Skin.Sign.Stop) { Size = new(72), Y = 20 }),
                Spin(Skin.Spin.Auto, "STOP", 30, -42, new SpriteText(Skin.Digits.White, "25") { Y = 16 }),
                Spin(Skin.Spin.Auto, "STOP", 30, -42, new Image(Skin.Sign.Endless) { Size = new(100), Y = 16 }),
                Spin(Skin.Spin.Coins, "GET COINS", 26, -36),
            ],
        },
        Panel(Skin.Panel.BottomBar, new(1920, 142), new(0, -469)),
        Panel(Skin.Panel.Field, new(468, 78), new(-634, -472), "50,000"),
        Panel(Skin.Panel.Message, new(600, 98), new(0, -472), "LET'S SPIN!", 46),
        Panel(Skin.Block.Orange, new(210, 84), new(450, -472), "MAX BET"),
        Panel(Skin.Panel.Purple, new(196, 42), new(730, -472), "HOLD: AUTO", 24),
    ];

    private static Image Panel(string address, Vector2 size, Vector2 position, string words = "", float letters = 36) =>
        new(address) { Size = size, Position = position, Children = [new Label(TextStyles.Label.At(letters), words)] };

    private static Image Ribbon(string address, float width, Vector2 position, string title) =>
        new(address) { Size = new(width, 100), Position = position, Children = [new Label(TextStyles.Title, title) { Y = 10 }] };

    private static Image Spin(string face, string word, float letters, float y, params Node[] above) =>
        new(face) { Children = [.. above, new Label(TextStyles.Label.At(letters), word) { Y = y }] };
}
