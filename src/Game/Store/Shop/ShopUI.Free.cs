using Slot.Kit;

namespace Slot.Store;

/// <summary>The tab of what costs nothing. It is there without a store, too.</summary>
public sealed partial class ShopUI
{
    /// <summary>Each is 496 x 272, and looks after itself.</summary>
    private static IEnumerable<Node> FreeTiles() => [new PickYourBonusButton(), new AdRewardButton(), .. OfferWallTile.All()];

    /// <summary>A picture fills the room that a single row leaves.</summary>
    private static Node FreePage()
    {
        const int columns = 2;
        Node[] tiles = [.. FreeTiles()];
        var gifts = new Image(ShopArt.Gifts) { Active = tiles.Length <= columns, Children = [Sparkles.Glints(new(1400, 300), rate: 5)] };
        return new ColumnLayout(Gap) { Padding = new(0, 8, 0, 8), Children = [gifts, new GridLayout(columns, new(Gap)) { Children = [.. tiles] }] };
    }
}
