using Gallery.Machines;
using Slot.Kit;

namespace Gallery.Looks;

public class BoonhavenLookPage() : LookPage("Boonhaven")
{
    internal static readonly SymbolPictures Symbols = new("Boonhaven");

    protected override string Screen => "Boonhaven/Screen/Paid";

    protected override string[][] Reels =>
    [
        ["oak", "hare", "ivy", "fern"], ["harp", "hare", "maple", "holly"], ["fern", "wild", "pot", "pot"],
        ["maple", "holly", "hat", "oak"], ["rainbow", "ivy", "fern", "harp"],
    ];

    protected override SKRect FirstCell => SKRect.Create(250, 300, 180, 155);

    protected override float SymbolSize => 178;

    protected override Node[] Props => [Idling("Boonhaven/Scenery/Boon", middle: new(1400, 722), size: new(390, 419))];

    protected override string PuppetOf(string symbol) => Symbols.Puppet(symbol);
}

public sealed class BoonhavenFreeSpinsLookPage : BoonhavenLookPage
{
    protected override string Screen => "Boonhaven/Screen/FreeSpins";
}

public sealed class BoonhavenJackpotLookPage : BoonhavenLookPage
{
    protected override string Screen => "Boonhaven/Screen/Jackpot";
}

public sealed class BoonhavenSymbolsPage() : SymbolsPage(BoonhavenLookPage.Symbols, ground: new(0xFF78D0D8),
    "wild", "rainbow", "hare", "harp", "hat", "oak", "ivy", "fern", "maple", "holly", "pot");
