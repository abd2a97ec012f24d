using Gallery.Machines;
using Slot.Kit;

namespace Gallery.Looks;

public class SnowgladeLookPage() : LookPage("Snowglade")
{
    internal static readonly SymbolPictures Symbols = new("Snowglade");

    private static readonly string[] TiersFromTheTop = ["Grand", "Major", "Minor", "Mini"];

    protected override string Screen => "Snowglade/Screen/Paid";

    protected override string[][] Reels =>
    [
        ["star", "santa", "heart", "tree"], ["robin", "santa", "bell", "mitten"], ["tree", "wild", "star", "gift"],
        ["heart", "mitten", "reindeer", "bell"], ["sleigh", "star", "tree", "robin"],
    ];

    protected override SKRect FirstCell => SKRect.Create(470, 310, 185, 150);

    protected override float SymbolSize => 176;

    protected override Node[] Props =>
    [
        Prop("Scenery/Bough", middle: new(1765, 290)),
        Prop("Scenery/Santa", middle: new(1792, 662)),
        Prop("Scenery/Fire", middle: new(1550, 822)),
        .. TiersFromTheTop.Select((tier, row) => Prop($"Jackpot/Stocking/{tier}", middle: new(76, 260 + row * 172))),
    ];

    protected static Skeleton Prop(string name, Vector2 middle) => Idling($"Snowglade/{name}", middle, new Skeleton($"Snowglade/{name}").Size);

    protected override string PuppetOf(string symbol) => Symbols.Puppet(symbol);
}

public sealed class SnowgladeFreeSpinsLookPage : SnowgladeLookPage
{
    protected override string Screen => "Snowglade/Screen/FreeSpins";

    protected override Node[] Props => [.. base.Props, SleighOnTheRoof()];

    private static Skeleton SleighOnTheRoof()
    {
        var sleigh = Prop("Scenery/Sleigh", middle: new(600, 152));
        sleigh.Rotation = 12;
        return sleigh;
    }
}

public sealed class SnowgladeJackpotLookPage : SnowgladeLookPage
{
    protected override string Screen => "Snowglade/Screen/Jackpot";
}

public sealed class SnowgladeSymbolsPage() : SymbolsPage(SnowgladeLookPage.Symbols, ground: new(0xFFFFBC50),
    "wild", "sleigh", "santa", "reindeer", "robin", "star", "tree", "heart", "bell", "mitten", "gift");
