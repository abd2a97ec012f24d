using Gallery.Machines;
using Slot.Kit;

namespace Gallery.Looks;

public class CavernluxLookPage() : LookPage("Cavernlux")
{
    internal static readonly SymbolPictures Symbols = new("Cavernlux");

    protected override string Screen => "Cavernlux/Screen/Paid";

    protected override string[][] Reels =>
    [
        ["drop", "square", "moth", "triangle", "needle"], ["hexagon", "axolotl", "triangle", "drop", "square"],
        ["needle", "drop", "wild", "hexagon", "mushroom"], ["geode", "triangle", "square", "needle", "drop"],
        ["square", "mushroom", "hexagon", "axolotl", "triangle"], ["triangle", "needle", "drop", "moth", "hexagon"],
    ];

    protected override SKRect FirstCell => SKRect.Create(510, 200, 150, 138);

    protected override float SymbolSize => 150;

    protected override Node[] Props => [Idling("Cavernlux/Scenery/Axolotl", middle: new(262, 562), size: new(480, 567))];

    protected override string PuppetOf(string symbol) => Symbols.Puppet(symbol);
}

public sealed class CavernluxFreeSpinsLookPage : CavernluxLookPage
{
    protected override string Screen => "Cavernlux/Screen/FreeSpins";
}

public sealed class CavernluxSymbolsPage() : SymbolsPage(CavernluxLookPage.Symbols, ground: new(0xFF04101C),
    "wild", "geode", "axolotl", "moth", "mushroom", "triangle", "square", "drop", "hexagon", "needle");
