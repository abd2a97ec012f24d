using Gallery.Framework;
using Gallery.Machines;
using Slot.Kit;

namespace Gallery.Looks;

/// <summary>The cave, put together from its pieces, after a number of cascades.</summary>
public abstract class CavernPage(string place, int cascades) : ViewPage
{
    internal static readonly SymbolPictures Symbols = new("Cavernlux");

    private const float Waterline = 882;

    private static readonly Vector2[] Lights = [new(320, 440), new(1600, 440), new(960, 210), new(960, 885)];

    private static readonly string[][] Reels =
    [
        ["drop", "square", "moth", "triangle", "needle"], ["hexagon", "axolotl", "triangle", "drop", "square"],
        ["needle", "drop", "wild", "hexagon", "mushroom"], ["geode", "triangle", "square", "needle", "drop"],
        ["square", "mushroom", "hexagon", "axolotl", "triangle"], ["triangle", "needle", "drop", "moth", "hexagon"],
    ];

    protected override string[] MoreLabels => ["cavernlux"];

    protected virtual Node[] Extras => [];

    protected static Image Piece(string name, Vector2 middle) => new($"Cavernlux/{name}") { Position = OnBoard(middle) };

    protected override void Build()
    {
        var land = new Backdrop(new Vector2(1920, 1080)) { Children = [new Image($"Cavernlux/Scenery/Land/{place}"), .. Lights.Take(cascades).Select(Light)] };
        var axolotl = new Skeleton("Cavernlux/Scenery/Axolotl") { Position = OnBoard(new(262, 562)) };
        axolotl.Loop("Idle");
        Add(new Node
        {
            Children =
            [
                land,
                Piece($"Reels/Ground/{place}", new(960, 545)),
                Piece($"Scenery/Perch/{place}", new(250, 830)),
                Piece($"Scenery/Spire/{place}", new(1690, 600)),
                Added(Piece("Scenery/LampLight", new(430, 660))),
                axolotl,
                .. Reels.Select(Reflection),
                .. Reels.SelectMany(Faces),
                Piece($"Reels/Vault/{place}", new(960, -10)),
                .. Enumerable.Range(0, 5).Select(Mark),
                Piece("Reels/Sign", new(256, 190)),
                .. Extras,
                new PosedMachine(EGameModeState.ReadyToSpin, bet: 0),
            ],
        });
    }

    private static Vector2 OnBoard(Vector2 middle) => new(middle.X - 960, 540 - middle.Y);

    private static Image Added(Image light)
    {
        light.IsAdditive = true;
        return light;
    }

    private static IEnumerable<Image> Faces(string[] reel, int column) =>
        reel.Select((symbol, row) => Piece($"Faces/{symbol}", new(585 + column * 150, 269 + row * 138)));

    private static Image Reflection(string[] reel, int column)
    {
        var face = Piece($"Faces/{reel[^1]}", new(585 + column * 150, Waterline + 34));
        face.ScaleY = -0.5f;
        face.Opacity = 0.4f;
        return face;
    }

    private Image Light(Vector2 middle, int index) => Added(Piece($"Scenery/Light/{place}-{index + 1}", middle));

    private Image Mark(int step) => Piece($"Reels/Mark/{place}-{step}-{(step <= cascades ? "Lit" : "Dark")}", new(600 + step * 180, 146));
}

public sealed class CavernluxLookPage() : CavernPage("Cave", cascades: 0);

public sealed class CavernluxChainLookPage() : CavernPage("Cave", cascades: 4);

public sealed class CavernluxFreeSpinsLookPage() : CavernPage("Geode", cascades: 1)
{
    protected override Node[] Extras => [Piece("Reels/FreeSpinBoard", new(1690, 200))];
}

public sealed class CavernluxSymbolsPage() : SymbolsPage(CavernPage.Symbols, ground: new(0xFF04101C),
    "wild", "geode", "axolotl", "moth", "mushroom", "triangle", "square", "drop", "hexagon", "needle");
