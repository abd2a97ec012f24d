using Gallery.Framework;
using Slot.Kit;

namespace Gallery.Looks;

/// <summary>A machine that cannot be played yet, at rest under the house's bars: the finish that every machine must reach.</summary>
public abstract class LookPage(string machine) : ViewPage
{
    protected override string[] MoreLabels => [machine.ToLowerInvariant()];

    /// <summary>The symbols of each reel, from the top.</summary>
    protected abstract string[][] Reels { get; }

    /// <summary>The upper left cell, counted like the picture: from its upper left corner.</summary>
    protected abstract SKRect FirstCell { get; }

    protected abstract float SymbolSize { get; }

    protected virtual Node[] BehindSymbols => [];

    protected virtual Node[] Props => [];

    protected virtual string Screen => $"{machine}/Screen";

    protected virtual string PuppetOf(string symbol) => $"{machine}/Symbols/{symbol}";

    protected static Skeleton Idling(string address, Vector2 middle, Vector2 size)
    {
        var figure = new Skeleton(address) { Position = new(middle.X - 960, 540 - middle.Y), Size = size };
        if (Content.Get<Puppet>(address).HasClip("Idle"))
            figure.Loop("Idle").Time = middle.X % 7 / 7;
        return figure;
    }

    protected override void Build()
    {
        var symbols = Reels.SelectMany((reel, column) => reel.Select((symbol, row) => Symbol(symbol, column, row)));
        Add(new Node { Children = [new Image(Screen), .. BehindSymbols, .. symbols, .. Props, new PosedMachine(EGameModeState.ReadyToSpin, bet: 0)] });
    }

    private Skeleton Symbol(string name, int column, int row)
    {
        var middle = new Vector2(FirstCell.MidX + column * FirstCell.Width, FirstCell.MidY + row * FirstCell.Height);
        var drawn = new Skeleton(PuppetOf(name)).Size;
        return Idling(PuppetOf(name), middle, drawn * SymbolSize / drawn.X);
    }
}

public sealed class FjordhelmLookPage() : LookPage("Fjordhelm")
{
    protected override string[][] Reels =>
    [
        ["rune-blue", "chieftain", "rune-amber"], ["axe", "rune-green", "maiden"], ["rune-violet", "wild-fire", "dragon"],
        ["maiden", "egg", "rune-blue"], ["rune-amber", "wild", "rune-green"],
    ];

    protected override SKRect FirstCell => SKRect.Create(422.5f, 262, 215, 200);

    protected override float SymbolSize => 200;

    protected override string Screen => "Fjordhelm/Scenery/Land/Night";

    protected override Node[] BehindSymbols => [Piece("Reels/Sail/Night", 960, 562)];

    protected override Node[] Props =>
    [
        Piece("Ship/Prow/Night", 208, 522), Piece("Ship/Stern/Night", 1712, 522), Piece("Ship/Lantern", 1690, 517),
        Piece("Ship/Mast", 401, 560), Piece("Ship/Mast", 1519, 560), Piece("Ship/Yard", 960, 238), Piece("Ship/Hull/Night", 960, 940),
        Piece("Ship/Wave/Night", 70, 905), Idling("Fjordhelm/Ship/Head", middle: new(208, 352), size: new(440, 520)),
        Piece("Top/Logo", 960, 134), Piece("Top/Mini", 1364, 136), Piece("Top/Minor", 556, 136),
        Piece("Top/Major", 1336, 224), Piece("Top/Maxi", 584, 224), Piece("Top/Mega", 960, 222),
    ];

    protected override string PuppetOf(string symbol) => $"Fjordhelm/Puppets/{symbol}";

    private static Image Piece(string name, float x, float y) => new($"Fjordhelm/{name}") { Position = new(x - 960, 540 - y) };
}

public sealed class NeonvistaLookPage() : LookPage("Neonvista")
{
    protected override string[][] Reels =>
    [
        ["cherries", "cat", "arrow"], ["bolt", "seven", "palm"], ["flamingo", "wild", "cherries"],
        ["die", "wave", "star"], ["palm", "cocktail", "flamingo"],
    ];

    protected override SKRect FirstCell => SKRect.Create(530, 279, 206, 204);

    protected override float SymbolSize => 204;

    protected override Node[] Props =>
    [
        Idling("Neonvista/Scenery/Traffic", middle: new(250, 810), size: new(500, 300)),
        Idling("Neonvista/Scenery/HotelSign", middle: new(1773, 380), size: new(100, 400)),
    ];
}
