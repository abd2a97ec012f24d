using Slot.Kit;

namespace Gallery.Drawing;

public sealed class LinesPage() : DrawingSheet("Lines", "Through any points, with an outline and round joints. They fade as one.")
{
    private static readonly Vector2 Cell = new(250, 230);
    private static readonly SKColor Dark = new(42, 14, 18);

    private static readonly string[] Symbols =
    [
        "apple", "k", "grapes", "q", "apple",
        "pear", "apple", "a", "wild", "j",
        "grapes", "pear", "apple", "pear", "basket",
    ];

    protected override void Build()
    {
        var blinking = Through([2, 2, 0, 0, 1], new(new(255, 120, 200), 12, Dark, 4));
        Add(new Image(Skin.Panel.Window)
        {
            Size = new(1440, 820), Y = -70,
            Children =
            [
                .. Symbols.Select((name, i) => new Image(Symbol(name)) { Position = MiddleOf(i % 5, i / 5) }),
                blinking,
                Through([1, 2, 1, 2, 2], new(new(60, 230, 255), 12, Dark, 4, EndColour: new(150, 255, 70))),
                Through([0, 1, 2, 1, 0], new(Gold, 16, Dark, 5)),
            ],
        });
        Run(blinking.FadeTo(0.2f, Swing, Ease.InOutQuad));
    }

    private static Vector2 MiddleOf(float reel, int row) => new Vector2(reel - 2, 1 - row) * Cell;

    private static Polyline Through(int[] rows, LineStyle style) =>
        new(style, [MiddleOf(-0.55f, rows[0]), .. rows.Select((row, reel) => MiddleOf(reel, row)), MiddleOf(4.55f, rows[^1])]);
}
