using Gallery.Machines;
using Slot.Kit;

namespace Gallery.Looks;

public class LockmereLookPage() : LookPage("Lockmere")
{
    internal static readonly SymbolPictures Symbols = new("Lockmere");

    protected override string Screen => "Lockmere/Screen/Paid";

    protected override string[][] Reels =>
    [
        ["cheque", "bag", "fox"], ["diamond", "coins", "wallet"], ["watch", "key", "cheque"], ["bars", "wallet", "notes"], ["coins", "ticket", "bag"],
    ];

    protected override SKRect FirstCell => SKRect.Create(372, 282, 196, 198);

    protected override float SymbolSize => 188;

    protected override Node[] Props => [Prop("Jackpot/Safe", middle: new(1650, 584)), Prop("Scenery/Thief", middle: new(180, 578))];

    protected static Skeleton Prop(string name, Vector2 middle) => Idling($"Lockmere/{name}", middle, new Skeleton($"Lockmere/{name}").Size);

    protected override string PuppetOf(string symbol) => Symbols.Puppet(symbol);
}

public sealed class LockmereFreeSpinsLookPage : LockmereLookPage
{
    protected override string Screen => "Lockmere/Screen/FreeSpins";

    protected override Node[] Props => [.. base.Props, Prop("Scenery/Beacon", middle: new(343, 196)), Prop("Scenery/Beacon", middle: new(1381, 196))];
}

public sealed class LockmereSymbolsPage() : SymbolsPage(LockmereLookPage.Symbols, ground: new(0xFF0A5A42),
    "key", "ticket", "fox", "diamond", "bars", "watch", "cheque", "bag", "coins", "wallet", "notes");
