using Slot.Kit;

namespace Slot.Store;

/// <summary>The tab of what costs nothing. It is there without a store, too.</summary>
public sealed partial class ShopUI
{
    /// <summary>Each is 496 x 272, and looks after itself.</summary>
    private static IEnumerable<Node> FreeTiles() => [new PickYourBonusButton(), new AdRewardButton()];

    private static Node FreePage() => new ColumnLayout(Gap)
    {
        Padding = new(0, 8, 0, 8),
        Children =
        [
            new Image(ShopArt.Gifts) { Children = [Sparkles.Glints(new(1400, 300), rate: 5, scale: 0.8f)] },
            new GridLayout(columns: 3, new(Gap)) { Children = [.. FreeTiles()] },
        ],
    };
}
